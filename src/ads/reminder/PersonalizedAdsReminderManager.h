#pragma once

#include <memory>
#include <optional>

#include "ads/reminder/Providers.h"
#include "ads/reminder/ViewHandler.h"

namespace Ads::Reminder {

// Invites a player who has refused tracking to turn it on: a popup on scheduled days, and a dot on the way to
// the settings. On Android it comes up and does nothing.
class PersonalizedAdsReminderManager final : public Engine::Mortal {
 public:
  static PersonalizedAdsReminderManager& Instance();

  Engine::CallbackList<> OnInitialized, OnPopupShown;

  void Initialize(Services services,
                  Engine::Callback<> sendClickedEvent);  // on iOS, once tracking is answered
  bool IsInitialized() const { return _provider != nullptr; }
  void ExecuteWhenReady(Engine::Callback<> action);

  bool ShouldShowIndicator() const { return _provider && _provider->ShouldShowIndicator(); }
  void OpenOsSettings();
  const IPlatformProvider* Provider() const { return _provider.get(); }

 private:
  void ComeUp();
  bool TryPopupShow();

  Services _services;
  Engine::Callback<> _sendClickedEvent;
  std::unique_ptr<IPlatformProvider> _provider;
  std::optional<ViewHandler> _viewHandler;
};

}  // namespace Ads::Reminder
