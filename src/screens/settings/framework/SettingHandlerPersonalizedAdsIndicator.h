/*
 * Passes a reminder's visibility on to the indicator of a settings row, after giving that row its
 * picture.
 */
#pragma once

#include "ads/reminder/ReminderIndicator.h"
#include "screens/settings/views/SettingsActionEntryGO.h"

namespace Screens {

// The reminder's dot on the settings' entry for personalised advertisements.
class SettingHandlerPersonalizedAdsIndicator final : public Ads::Reminder::ReminderIndicator {
 public:
  Engine::Ref<SettingsActionWithIndicatorEntryGO> settingsActionWithIndicatorEntryGo;
  Engine::Image indicatorSprite;

  // Follows the reference unchecked, so the row must be assigned by then.
  void OnCreate() override { settingsActionWithIndicatorEntryGo->SetIndicatorSprite(indicatorSprite); }

 private:
  void SetVisibility(bool isVisible) override {
    // A change may arrive while there is no row to show it.
    if (settingsActionWithIndicatorEntryGo)
      settingsActionWithIndicatorEntryGo->SetIndicatorVisibility(isVisible);
  }
};

}  // namespace Screens
