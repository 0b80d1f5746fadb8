#pragma once

#include <vector>

#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"
#include "screens/streak/AQueuedStreakPopup.h"
#include "screens/streak/WinningStreakLevelView.h"

namespace Screens {

// Announces a streak that counts every win. Name it as the activation panel together with that rule.
class WinningStreakPanel final : public LoomwickCommon::Panels::PanelWithBackground,
                                 public AQueuedStreakPopup {
 public:
  static constexpr float AnimationDuration = 0.15f;

  Engine::Ref<Engine::Picture> winningStreakPanelFillBar;
  Engine::Ref<Engine::Button> winningStreakContinueButton, winningStreakCloseButton;
  std::vector<Engine::Ref<WinningStreakLevelView>> streakLevelViews;

  void OnCreate() override;
  void OnBackButtonPressed() override { winningStreakCloseButton->Click(); }
  Presentation::IPopup* HandlePopupToShow() override;
  void Show() override;
  void Close();
};

}  // namespace Screens
