#pragma once

#include "engine/ui/Button.h"
#include "liveops/race/CarRaceController.h"
#include "liveops/views/RewardBox.h"

namespace LiveOps {

// The chest beside the track: a tap shows what it holds.
class CarRaceRewardButton final : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> myButton;
  Engine::Ref<RewardBox> tooltip;

  void OnCreate() override {
    myButton->onClick.Add(
        this, [this] { tooltip->Show(CarRaceController::Get()->GetNextRewards(), myButton->Box()); });
  }
};

}  // namespace LiveOps
