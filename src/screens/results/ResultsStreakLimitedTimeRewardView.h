#pragma once

#include "engine/ui/Button.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "screens/results/ResultsLimitedTimeRewardView.h"

namespace Screens {

// The streak's badge, which leads to its popup. While tiers are filled it stays, without a countdown.
class ResultsStreakLimitedTimeRewardView final : public ResultsLimitedTimeRewardView {
 public:
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::SceneObject> timeRemainingView;
  Engine::Ref<Engine::Picture> crownFront;  // the icon is only the back of the crown

  void Initialize() override;
  void UpdateState(bool state) override;
  void ShowWinningStreakPopup();

 private:
  Engine::Ref<Metagame::WinningStreakTierAndTimeBehaviour> _streakBehaviour;  // absent under another rule
};

}  // namespace Screens
