/*
 * Plays the player's loss after the adventure is over. OnBeforeShow copies the stage and score,
 * ends the adventure, and leaves ActionAfterShow to animate from the copies. The continue button
 * appears only when that routine is through.
 */
#include "liveops/river/views/RiverAdventureViewEnded.h"

#include "analytics/events/AnalyticStrings.h"
#include "liveops/river/RiverAdventureController.h"
#include "liveops/river/RiverAdventureMachine.h"
#include "presentation/localization/LocalizationController.h"

namespace LiveOps {

void RiverAdventureViewEnded::Show() {
  machine->controller->Data().isExpired ? ChallengeEndedPanel::Show() : Close(true, true);
}

void RiverAdventureViewEnded::OnBeforeShow() {
  using Analytics::AnalyticStrings;
  RiverAdventureController& river = *machine->controller;
  // Hidden until the animation has ended, so that a tap can't close the panel halfway.
  continueButton->Object().SetActive(false);
  timerText->text = Brisoka::Localization::Core::LocalizationController::Get(
      BaseChallengeController::EndedLocalizationKey, BaseChallengeController::EndedLocalizationFallback);
  machine->header->ShowLoss(true);
  machine->PresentIn(*container);

  // Both copies must be taken before EndAdventure, which clears them from the record.
  _lastVisited = river.Data().lastStageVisited;
  _score = river.Data().currentScore;
  river.EndAdventure(_noMovementJustKickPlayer ? AnalyticStrings::EXPIRED : AnalyticStrings::LOST);
}

void RiverAdventureViewEnded::OnAfterShow() {
  machine->StartRoutine(ActionAfterShow());
}

Engine::Routine RiverAdventureViewEnded::ActionAfterShow() {
  co_await machine->adventureScroll->ScrollToSection(_lastVisited, 1);
  // With stage 2 last seen and a score of 4, the wins from 2 to 4 are played first, and then the
  // losing move from 4 to 5.
  if (_lastVisited < _score) {
    co_await machine->PlayMove(_lastVisited, _score);  // wins that the player hasn't seen yet
    co_await machine->adventureScroll->ScrollToSection(_score, 1);
  }
  // From the finish there is no further stage to move to, so the token is removed where it stands,
  // just as when time ran out.
  if (_noMovementJustKickPlayer || _score == RiverFinish) {
    co_await machine->KickPlayer(_score);
  } else {
    co_await machine->PlayMove(_score, _score + 1);
  }
  machine->adventureScroll->DisableScrolling(false);
  continueButton->Object().SetActive(true);
}

}  // namespace LiveOps
