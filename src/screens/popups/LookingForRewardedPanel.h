#pragma once

#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"

namespace Screens {

// Keeps the player company until a video has loaded, or tells them that there is no connection.
class LookingForRewardedPanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  Engine::Ref<Engine::Button> closeButton, okButton;
  Engine::Ref<Engine::SceneObject> lookingForVideoParent, noInternetParent;
  Engine::Ref<Engine::Picture> spinner;

  void OnCreate() override;
  void OnBackButtonPressed() override { GiveUp(); }

  void ShowLookingForRewardedVideoPopup(Engine::Callback<> showRewardedVideoAction,
                                        Engine::Callback<> resumeLevelTimerAction);
  void DisablePanel(Engine::Callback<> callback = {});  // the level goes on

 private:
  Engine::Routine WaitForRewarded();
  void GiveUp();

  Engine::Callback<> _showRewardedVideo, _resumeLevelTimer;
  Engine::Tween _spin;
  bool _isWaiting = false;  // from the showing until the level goes on
};

}  // namespace Screens
