/*
 * Offers the race and starts it from the continue button. Every showing asks the controller first:
 * a race that already runs closes the panel, otherwise the labels are filled for a locked or an
 * open event.
 */
#include "liveops/race/CarRaceViewActivator.h"

#include "liveops/race/CarRaceController.h"

namespace LiveOps {

void CarRaceViewActivator::Initialise(BaseChallengeController& controller) {
  ChallengeActivatorPanel::Initialise(controller);
  continueButton->onClick.Add(this, [this] { Controller<CarRaceController>().StartRace(false); });
}

// While it waited in the queue, the race may have been started from the footer.
void CarRaceViewActivator::Show() {
  Controller<CarRaceController>().RaceStarted() ? Close(true, true) : ChallengeActivatorPanel::Show();
}

void CarRaceViewActivator::OnBeforeShow() {
  challengeController->IsLocked() ? SetUpLocked() : SetUp();
  // The tier is written in both cases, locked or not.
  ShowRaceTier(*levelLabel, Controller<CarRaceController>());
}

void CarRaceViewActivator::SetUp() {
  auto& race = Controller<CarRaceController>();
  // The race is presented before ShowRaceGoal reads the required wins of the current tier.
  race.PresentRace();
  startLabel->SetLocalizationKey("lwk_race_start", "START");
  ShowRaceGoal(*levelLabelUnder, race);
}

void CarRaceViewActivator::SetUpLocked() {
  startLabel->SetLocalizationKey("lwk_race_continue", "CONTINUE");
  levelLabelUnder->SetLocalizationKey("lwk_race_activator_unlocks", "Unlocks at level {0}",
                                      {std::to_string(challengeController->Properties().minimumLevel)});
}

}  // namespace LiveOps
