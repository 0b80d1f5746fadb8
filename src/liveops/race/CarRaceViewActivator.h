/*
 * Fits the race into the contest offer: the tier is written before each showing, the goal when the
 * offer is made, and a start is passed on to the controller.
 */
#pragma once

#include "liveops/contest/ContestActivator.h"
#include "liveops/race/CarRaceController.h"
#include "liveops/race/RaceText.h"

namespace LiveOps {

class CarRaceViewActivator final : public ContestActivator {
 public:
  Engine::Ref<RaceText> levelLabel;

 protected:
  void OnBeforeShow() override {
    ContestActivator::OnBeforeShow();
    ShowRaceTier(*levelLabel, Controller<CarRaceController>());
  }
  void Offer() override {
    Controller<CarRaceController>().PresentRace();
    ShowRaceGoal(*levelLabelUnder, Controller<CarRaceController>());
  }
  void StartRace() override { Controller<CarRaceController>().StartRace(false); }
};

}  // namespace LiveOps
