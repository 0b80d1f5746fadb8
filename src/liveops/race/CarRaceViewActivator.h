#pragma once

#include "liveops/race/RaceText.h"
#include "liveops/views/ChallengeActivatorPanel.h"

namespace LiveOps {

// Presents the next race and starts it; below the event's level it says when that will be.
class CarRaceViewActivator final : public ChallengeActivatorPanel {
 public:
  Engine::Ref<RaceText> levelLabel, levelLabelUnder, startLabel;

  void Initialise(BaseChallengeController& controller) override;
  void Show() override;
  void SetUp() override;
  void SetUpLocked();

 protected:
  void OnBeforeShow() override;
};

}  // namespace LiveOps
