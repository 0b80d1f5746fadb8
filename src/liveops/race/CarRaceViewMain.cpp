/*
 * Runs the track panel: texts and cars are set before it appears, and the close button stays dead
 * until the drive has ended. The race's sound loop plays from before the showing until the close.
 */
#include "liveops/race/CarRaceViewMain.h"

#include "liveops/race/CarRaceController.h"
#include "liveops/race/CarRaceMachine.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

void CarRaceViewMain::OnBeforeShow() {
  auto& race = Controller<CarRaceController>();
  race.Data().SetForceOpenCarRace(false);
  ShowRaceGoal(*descriptionText, race);
  ShowRaceTier(*bannerLevelText, race);
  race.machine->SetInitialSpace(*boardParent);
  closeButton->interactable = false;
  continueButton->Object().SetActive(false);
  Presentation::LwkAudioManager::Get()->CarRaceLoopPlay();
}

Engine::Task<void> CarRaceViewMain::ShowDrive() {
  co_await Controller<CarRaceController>().machine->MoveBots();
  // The wait lasts as long as the drive, and the button may be gone by then.
  if (!closeButton) co_return;
  closeButton->interactable = true;
  continueButton->Object().SetActive(!Controller<CarRaceController>().PlayerHasWon());
}

void CarRaceViewMain::OnBeforeClose() {
  Presentation::LwkAudioManager::Get()->CarRaceLoopStop();
}

}  // namespace LiveOps
