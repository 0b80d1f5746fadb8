/*
 * Puts the tracking question through a provider and turns the outcome into an AttStatus, which is
 * stored before listeners hear of it.
 */
#include "ads/tracking/AttManager.h"

#include "ads/tracking/AndroidAttProvider.h"
#include "engine/base/Run.h"

namespace Ads {

AttManager& AttManager::Instance() {
  static Engine::RunLocal<AttManager> instance;
  return *instance;
}

AttManager::AttManager() : AttManager(AttProviderFactory::CreateIAttProvider()) {}

AttManager::AttManager(std::unique_ptr<IAttProvider> provider) : _attProvider(std::move(provider)) {
  _attProvider->Initialize();
}

void AttManager::TryShowPopup() {
  if (!_attProvider->DoesHandleAtt()) {
    NotifyInitFinished(AttStatus::Disabled);
    return;
  }
  // Subscribed before the prompt opens, so that even an immediate answer is heard.
  _attProvider->OnAttPopupClosed.Add(this, &AttManager::OnAttPopupClosedHandler);
  // Without a prompt no close event will come, so the provider's own answer goes through the same
  // handler, which also unsubscribes.
  _attProvider->ShowAttPopup() ? OnAttShown() : OnAttPopupClosedHandler(_attProvider->IsAttAccepted());
}

void AttManager::NotifyInitFinished(AttStatus status) {
  _status = status;
  OnAttStatusChanged(status);
}

void AttManager::OnAttPopupClosedHandler(bool accepted) {
  _attProvider->OnAttPopupClosed.Remove(this, &AttManager::OnAttPopupClosedHandler);
  NotifyInitFinished(accepted ? AttStatus::Accepted : AttStatus::Declined);
}

}  // namespace Ads
