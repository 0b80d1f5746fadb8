/*
 * Shows a finished race once more while settling it. Before the panel appears, the entries are
 * brought up to date and the cars placed; once it is up, they drive, and the continue button
 * follows.
 */
#include "liveops/race/CarRaceViewEnded.h"

#include "kit/Motion.h"
#include "liveops/race/CarRaceController.h"
#include "liveops/race/CarRaceMachine.h"
#include "metagame/time/AppTime.h"
#include "presentation/localization/LocalizationController.h"

namespace LiveOps {

// The board takes its copy of the race before the record forgets it.
void CarRaceViewEnded::OnBeforeShow() {
  auto& race = Controller<CarRaceController>();
  description->SetLocalizationKey("lwk_race_lost", "Race Lost!\nBetter luck next time!");
  timerText->text =
      Brisoka::Localization::Core::LocalizationController::Get("lwk_renovate_finished", "Finished");
  ShowRaceTier(*bannerLevelText, race);
  race.machine->UpdateSavedEntries(CarRaceController::HasOnlineTime());
  race.machine->SetInitialSpace(*boardParent);
  race.SettleRace(restart);
}

Engine::Task<void> CarRaceViewEnded::ShowDrive() {
  co_await Controller<CarRaceController>().machine->MoveBots();
  // The panel can close during the drive, and closing hides this button, so it may come back only
  // while on screen.
  if (continueButton && IsOnScreen()) Kit::Appear(*continueButton);
}

}  // namespace LiveOps
