#pragma once

#include "ads/reminder/PopupAnimation.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace Ads::Reminder {

// Shows the switch of the system's settings as it is turned on, and offers the way there.
class DefaultPopupView final : public Engine::Component {
 public:
  Engine::Ref<PopupAnimation> personalizedAdsPopupAnimation;
  Engine::Ref<Engine::Button> exitButton, turnItOnButton;
  Engine::Ref<Engine::Picture> appIconImage;
  Engine::Ref<Engine::Label> appName;

  Engine::CallbackList<> OnExitClicked, OnGoToSettingsClicked;  // the first once it has left

  void OnStart() override;
  void SetAppInfo(const Engine::Image& icon, const std::string& name);
};

}  // namespace Ads::Reminder
