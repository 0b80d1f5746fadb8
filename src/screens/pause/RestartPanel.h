/*
 * Declares the panel that confirms a restart. The builder sets the public references before
 * OnCreate wires the buttons, and each Show brings a fresh pair of callbacks, of which at most one
 * is run.
 */
#pragma once

#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"

namespace Metagame {
class LevelRuntimeData;
}

namespace Screens {

class LevelBadgeView;
class WhatYouWillLoseBox;

// Asks before the level begins anew, and shows what that costs.
class RestartPanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  Engine::Ref<Engine::Button> restartButton, closeButton;
  Engine::Ref<WhatYouWillLoseBox> whatYouWillLoseBox;
  Engine::Ref<Engine::SceneObject> restartIcon;  // the first page, in place of the box
  Engine::Ref<LevelBadgeView> levelBadge;

  void OnCreate() override;
  void OnBackButtonPressed() override { closeButton->Click(); }

  void Show(const Metagame::LevelRuntimeData& levelData, Engine::Callback<> onContinueLevel,
            Engine::Callback<> onRestartLevel, bool skipFirstPage);

 private:
  void SwitchData(bool showWhatWillLose);
  void RestartButton();
  // Leave takes its callback by value. That copy outlives ResetActions, which clears both members
  // before the panel hides; a reference would be emptied with them.
  void RestartLevel() { Leave(_onRestartLevel); }
  void ContinueLevel() { Leave(_onContinueLevel); }
  void Leave(Engine::Callback<> then);
  void ResetActions() { _onContinueLevel = _onRestartLevel = {}; }

  Engine::Callback<> _onContinueLevel, _onRestartLevel;
};

}  // namespace Screens
