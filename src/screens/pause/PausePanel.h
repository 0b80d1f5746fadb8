#pragma once

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"

namespace Metagame {
class LevelRuntimeData;
}

namespace Screens {

class WhatYouWillLoseBox;

// The level stands still: go on, change the settings, or quit after a look at what that costs. Who closes the
// game's window during a level is asked here, too.
class PausePanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  static constexpr float AnimationDuration = 0.1f;

  Engine::Ref<WhatYouWillLoseBox> whatYouWillLoseBox;
  Engine::Ref<Engine::SceneObject> pausePanel, quitLevelPanel;
  Engine::Ref<Engine::Button> pauseCloseButton, resumeGameButton, settingsButton, quitButton;
  Engine::Ref<Engine::Button> quitCloseButton, stayButton, quitLevelButton;
  Engine::Ref<Engine::Picture> settingIndicatorIcon;

  void OnCreate() override;
  void OnBackButtonPressed() override;

  void Show(const Metagame::LevelRuntimeData& levelData, Engine::Callback<> onContinue,
            Engine::Callback<> onAbandoned);
  void AddPageToWhatYouLoseBox(const Engine::ObjectTemplate& pagePrefab);

 private:
  void AskBeforeClosing(bool& closes);
  void SwitchPanel(bool showQuitPage);
  void ContinueGame();
  void OpenSettings();
  void Quit();
  void QuitLevel();
  void HandleNotificationVisibility();
  void EnableNotification();

  Engine::Callback<> _onContinue, _onAbandoned;
  bool _closesGame = false;  // "Quit" does, and not only the level
};

}  // namespace Screens
