/*
 * Brings the reminder up once, with a provider for the platform, and queues its popup as a
 * distraction. Initialize either calls ComeUp directly or leaves it to a change of the tracking
 * status. From then on the provider decides whether something is due, and the view handler shows
 * it. The existence of the provider is what marks the manager as initialized.
 */
#include "ads/reminder/PersonalizedAdsReminderManager.h"

#include "ads/tracking/IAttManager.h"
#include "engine/base/Run.h"
#include "engine/objects/Templates.h"
#include "framework/AppDeclination.h"
#include "framework/EventManager.h"
#include "framework/native/Native.h"

namespace Ads::Reminder {

PersonalizedAdsReminderManager& PersonalizedAdsReminderManager::Instance() {
  static Engine::RunLocal<PersonalizedAdsReminderManager> instance;
  return *instance;
}

void PersonalizedAdsReminderManager::Initialize(Services services, Engine::Callback<> sendClickedEvent) {
  _services = std::move(services);
  _sendClickedEvent = std::move(sendClickedEvent);
  if (_services.attManager->CurrentAttStatus() != AttStatus::Disabled || !Quillon::Native::IsIos())
    return ComeUp();
  // On iOS with the status still Disabled, the provider is created only after the status changes.
  _services.attManager->OnAttStatusChanged.Add(this, [this](AttStatus) { ComeUp(); });
}

void PersonalizedAdsReminderManager::ComeUp() {
  // The status can change more than once; a second pass would replace the provider and queue the
  // popup again.
  if (IsInitialized()) return;
  if (Quillon::Native::IsIos()) {
    _provider = std::make_unique<IosProvider>(_services);
  } else {
    _provider = std::make_unique<AndroidProvider>();
  }

  // The view handler has to exist before the popup is queued, since TryPopupShow uses it without a
  // check.
  if (_provider->ShouldInstantiatePopup()) {
    _viewHandler.emplace(Engine::Templates::Get(_services.declination->ReminderPrefab),
                         Engine::Image::Load(_services.appIcon), _services.declination->AppName,
                         _sendClickedEvent,
                         Engine::Callback<>(this, &PersonalizedAdsReminderManager::OpenOsSettings));
    Quillon::EventManager::Instance().EnqueueDistraction(
        {this, &PersonalizedAdsReminderManager::TryPopupShow, "TryPopupShow"}, 0);
  }
  // Comes last, so that actions held back by ExecuteWhenReady find the provider in place.
  OnInitialized();
}

// Returns false when nothing is due. The popup is noted before OnPopupShown goes out, so listeners
// that ask for the indicator already see today's popup counted.
bool PersonalizedAdsReminderManager::TryPopupShow() {
  if (!_provider->ShouldShowPopup()) return false;
  _viewHandler->ShowPopup();
  _provider->NotePopupShown();
  OnPopupShown();
  return true;
}

void PersonalizedAdsReminderManager::ExecuteWhenReady(Engine::Callback<> action) {
  IsInitialized() ? action() : OnInitialized.AddOnce(action);
}

void PersonalizedAdsReminderManager::OpenOsSettings() {
  if (_provider) _provider->OpenOsSettings();
}

}  // namespace Ads::Reminder
