#pragma once

#include <vector>

#include "engine/ui/Group.h"
#include "liveops/contest/ContestFooter.h"
#include "liveops/race/CarRaceController.h"
#include "liveops/race/RaceCar.h"
#include "liveops/race/RaceFooterPlayer.h"

namespace LiveOps {

// The strip below the booster panel: it starts a race that waits, and lists the places of one that runs.
class CarRaceFooter final : public ContestFooter<CarRaceController> {
 public:
  Engine::Ref<RaceCar> car;
  float winPosition = 0;
  Engine::Ref<Engine::Group> buttonCanvasGroup, joinTextCanvasGroup;
  std::vector<Engine::Ref<RaceFooterPlayer>> raceFooterBots;  // by lane

  CarRaceFooter() : ContestFooter("Car Race BoosterPanel footer") {}

 protected:
  void ShowState() override;
  bool IsOutdated() const override { return _showsRace != ChallengeController->RaceStarted(); }
  void OnPressed() override;

 private:
  void SetupRaceInProgress();
  void ShowInvitation(bool show);
  void MoveCarAnimation();

  bool _showsRace = false;
};

}  // namespace LiveOps
