/*
 * Draws the strip either as an invitation with a parked car or as the list of a running race.
 * _showsRace holds which of the two is on screen, and IsOutdated compares it with the controller.
 * A press on the invitation starts the race and drives the car off, and the list is filled when
 * the drive ends.
 */
#include "liveops/race/CarRaceFooter.h"

#include "engine/motion/Views.h"
#include "liveops/race/CarRaceCarBot.h"
#include "liveops/race/CarRaceMachine.h"

namespace LiveOps {

void CarRaceFooter::ShowState() {
  _showsRace = ChallengeController->RaceStarted();
  car->ParkAt(0);
  for (const auto& entry : raceFooterBots)
    entry->Hide();
  ShowInvitation(!_showsRace);
  if (_showsRace) SetupRaceInProgress();
}

void CarRaceFooter::ShowInvitation(bool show) {
  car->Object().SetActive(show);
  for (const auto& group : {buttonCanvasGroup, joinTextCanvasGroup})
    group->alpha = show ? 1 : 0;
}

void CarRaceFooter::SetupRaceInProgress() {
  const std::vector<CarRaceCarBot*> cars = ChallengeController->GetSortedEntriesBasedOnPosition();
  for (std::size_t lane = 0; lane < raceFooterBots.size(); ++lane) {
    // The lanes follow position, while the rank below follows score. at() throws if the strip has
    // more lanes than the machine has cars.
    const CarRaceCarBot& driver = *cars.at(lane);
    CarBot entry = driver.GetData();
    // Written into a copy, so the car's own entry stays as it is; PlaceOf counts from 0, the rank
    // from 1.
    entry.rank = ChallengeController->machine->PlaceOf(driver) + 1;
    raceFooterBots[lane]->Setup(entry, 0.1f * static_cast<float>(lane));
  }
}

void CarRaceFooter::OnPressed() {
  // The car stays active until the drive completes, so a press during the drive is ignored.
  const bool isDriving = _showsRace && car->Object().ActiveSelf();
  if (isDriving) return;
  if (_showsRace) return ChallengeController->ShowMainPanel();
  _showsRace = ChallengeController->StartRaceFromFooter();
  // When no race could be started, the strip is set up again from the current state.
  _showsRace ? MoveCarAnimation() : Setup();
}

void CarRaceFooter::MoveCarAnimation() {
  const Engine::Tween drive = car->DriveTo(winPosition);
  for (const auto& group : {buttonCanvasGroup, joinTextCanvasGroup})
    drive.Insert(0, Engine::Fade(*group, 0, 0.5f));
  drive.OnComplete(this, [this] {
    ShowInvitation(false);
    SetupRaceInProgress();
  });
}

}  // namespace LiveOps
