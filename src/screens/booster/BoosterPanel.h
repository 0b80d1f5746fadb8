#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "presentation/common/PanelWithBackground.h"

namespace Screens {

// The last word before a level.
class BoosterPanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  Engine::Ref<Engine::Label> levelIndexText;
  Engine::Ref<Engine::Button> playButton, closeButton;

  void OnCreate() override;
  // One of the two callbacks always runs: behind the panel there may be a paused level, or no screen at all.
  void Show(int nextLevelIndex, bool isWinningStreakActive, int currentWinningStreak,
            Engine::Callback<> onBoostersSelected, Engine::Callback<> onClosedWithoutPlaying);

 private:
  Engine::Callback<> _onBoostersSelected, _onClosedWithoutPlaying;
};

}  // namespace Screens
