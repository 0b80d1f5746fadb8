/*
 * Plays the lessons of a level one after another in a single routine. StartTutorialSteps gathers
 * those not yet learned, plays each, saves it as complete, and ends once the game can go on.
 * Lessons that stop the game run inside Teach, which holds an input lock and tells DataManager
 * when they begin and end. A power-up lesson waits on _awaitedButton, which the button's callback
 * clears. Stop takes down the windows, the highlight and the ad ban of a routine that was cut
 * short.
 */
#include "play/tutorial/RuvTutorialController.h"

#include <algorithm>

#include "ads/AdVisibilityBanManager.h"
#include "engine/draw/Camera.h"
#include "engine/flow/Waits.h"
#include "metagame/DataManager.h"
#include "metagame/collectables/CollectableData.h"
#include "metagame/events/InputLock.h"
#include "metagame/tutorial/TutorialStep.h"
#include "play/RuvGamePlayManager.h"
#include "play/powerups/RuvPowerUpButton.h"
#include "play/tutorial/TutorialBackgroundModule.h"
#include "play/tutorial/TutorialPopups.h"
#include "puzzle/elements/Piece.h"

namespace Play {

using Ads::AdVisibilityBanManager;
using Engine::Instantiate;
using Engine::Routine;
using Metagame::DataManager;

namespace {

constexpr float SecondsBetweenLessons = 0.2f;

// The power-up of the last lesson may still be in hand, and the player may have paused.
bool CanGoOn() {
  return DataManager::Get()->CurrentState() == Metagame::GameFlowState::LevelTimerRunning &&
         !RuvGamePlayManager::Get()->IsInPowerUpMode();
}

}  // namespace

Routine RuvTutorialController::StartTutorialSteps(int globalLevelIndex,
                                                  Puzzle::GameMechanicType levelMechanics,
                                                  std::vector<Piece> pieces) {
  _isTeaching = true;
  AdVisibilityBanManager::AddBan(Quillon::QZAdType::Banner, _tutorialAdBan);
  // The list lives in the routine for the whole loop, so each lesson stays valid across the waits.
  for (const Lesson& lesson : GatherTutorialSteps(globalLevelIndex, levelMechanics, pieces)) {
    co_await (lesson.stopsTheGame ? Teach(lesson) : lesson.play());
    // Saved only after the lesson has ended, so one that was cut short is taught again. The level
    // 1 hint returns as soon as it is shown and thus counts as learned while still on the screen.
    lesson.step->IsTutorialComplete = true;
    lesson.step->Save();
    co_await Engine::Seconds(SecondsBetweenLessons);
  }
  co_await Engine::Until(CanGoOn);
  EndTeaching();
}

std::vector<RuvTutorialController::Lesson> RuvTutorialController::GatherTutorialSteps(
    int globalLevelIndex, Puzzle::GameMechanicType levelMechanics, const std::vector<Piece>& pieces) {
  std::vector<Lesson> lessons;
  const auto add = [&lessons](Lesson lesson) {
    // Leaves out a missing step, one already learned, and one already in the list: two pieces with
    // the same collectable teach it once.
    if (lesson.step && !lesson.step->IsTutorialComplete &&
        std::ranges::count(lessons, lesson.step, &Lesson::step) == 0)
      lessons.push_back(std::move(lesson));
  };
  for (const Piece& piece : pieces) {
    if (!piece->Collectable()) continue;
    const auto step = piece->Collectable()->GetCollectableScriptable()->TryGetTutorialStepForCollectable();
    add({step, [this, step, piece] { return AnimateCollectableStep(step, piece); }});
  }
  // The false keeps this hint out of Teach. It goes away when a piece leaves the board, so the
  // game has to run on under it.
  if (globalLevelIndex == 1 && !pieces.empty())
    add({level1Step, [this, piece = pieces.front()] { return AnimateLevel1Step(piece); }, false});
  for (const GameMechanicTutorialStep& entry : gameMechanicSteps) {
    if (HasMechanic(levelMechanics, entry.gameMechanicType))
      add({entry.tutorialStep, [this, entry] { return AnimateGameMechanicTutorialStep(entry); }});
  }
  for (const PowerUpTutorialStep& entry : powerUpSteps) {
    // A lesson that was missed is caught up on: one wanted at level 8 is still taught at level 10,
    // provided that its button is active.
    if (globalLevelIndex >= entry.tutorialStep->TutorialLevelWantsToBeShown &&
        entry.powerUpButton->Object().IsActive())
      add({entry.tutorialStep, [this, entry] { return AnimatePowerUp(entry); }});
  }
  return lessons;
}

Routine RuvTutorialController::Teach(Lesson lesson) {
  co_await Engine::Until(CanGoOn);
  // Lasts as long as this local object: to the end of the lesson, or until the routine is
  // destroyed midway.
  const Metagame::InputLock lock;
  DataManager::Get()->OnTutorialBecomesActive();
  co_await lesson.play();
  DataManager::Get()->OnTutorialBecomesInactive();
}

void RuvTutorialController::Stop() {
  // Runs the callback by hand, as if the player had chosen the button, which unhooks it, hides the
  // highlight and makes the button available again.
  if (_awaitedButton) PowerUpButtonOnOnPowerUpSelectedForPhaseTwo(*_awaitedButton);
  for (Engine::SceneObject* window : tutorialStepsParent->Children())
    Engine::Destroy(window);
  EndTeaching();
}

// With no background to show, onComplete runs at once; otherwise it waits for the end of the fade.
void RuvTutorialController::EnableHighlight(bool showBlackBackground, Engine::Callback<> onComplete) {
  if (!showBlackBackground) return onComplete();
  tutorialBackgroundModule->Show(std::move(onComplete));
}

void RuvTutorialController::DisableHighlight(bool hideBlackBackground, bool isInstant) {
  if (hideBlackBackground) tutorialBackgroundModule->Hide(isInstant);
}

// Both the end of the routine and Stop come here. The exchange lets only the first of them remove
// the ban, and a Stop with no teaching going on removes nothing.
void RuvTutorialController::EndTeaching() {
  if (std::exchange(_isTeaching, false))
    AdVisibilityBanManager::RemoveBan(Quillon::QZAdType::Banner, _tutorialAdBan);
}

// --- the four kinds ---

Engine::Vector2 RuvTutorialController::OnCanvas(Engine::Vector3 onBoard) const {
  // The board and the canvas have different coordinates, so the point goes through the screen: the
  // camera gives its place there, and the canvas turns that into its own.
  return tutorialCanvas->Box().ToLocal(gameCamera->WorldToScreen(onBoard).XY());
}

// The piece is tested again after the popup's wait. Without a piece or its token, the popup is
// shown without the hand.
Routine RuvTutorialController::AnimateCollectableStep(Engine::Record<Metagame::TutorialStep> step,
                                                      Piece piece) {
  if (piece) piece->ToggleHighlightForCollectableTutorial(true);
  auto& lesson = Instantiate<RuvTutorialCollectablePrefab>(collectableTutorialPrefab, tutorialStepsParent);
  const Engine::SceneObject* token = piece ? piece->GetCollectableRenderer() : nullptr;
  lesson.tutorialHand->Object().SetActive(token != nullptr);
  if (token)
    lesson.tutorialHand->SetAnchoredPosition(OnCanvas(token->Position() + Engine::Vector3{0.15f, -0.25f}));
  co_await lesson.ShowPopup(step->StepLocalizationString);
  if (piece) piece->ToggleHighlightForCollectableTutorial(false);
}

Routine RuvTutorialController::AnimateLevel1Step(Piece piece) {
  auto& hint = Instantiate<RuvTutorialLevel1TutorialPrefab>(level1TutorialPrefab, tutorialStepsParent);
  hint.ShowPopup(OnCanvas(piece->Object().Position() + Engine::Vector3{1, -0.5f}));
  // Ignores which piece was removed: any of them hides the hint, not just the one it points at.
  // The routine doesn't wait for this.
  piece->Object().GetInParents<RUV::Core::LevelController>()->OnPieceRemovedFromBoard.Add(
      &hint, [&hint](auto&, auto*) { hint.Hide(); });
  co_return;
}

Routine RuvTutorialController::AnimateGameMechanicTutorialStep(GameMechanicTutorialStep entry) {
  return Instantiate<RuvTutorialGameMechanicPowerUpPopup>(gameMechanicPrefab, tutorialStepsParent)
      .ShowPopup(entry.tutorialStep->StepLocalizationString, entry.sprite);
}

Routine RuvTutorialController::AnimatePowerUp(PowerUpTutorialStep entry) {
  co_await Instantiate<RuvTutorialGameMechanicPowerUpPopup>(powerUpPrefab, tutorialStepsParent)
      .ShowPopup(entry.tutorialStep->StepLocalizationString, entry.sprite);

  // The lesson ends only with its use, so there must be one to use.
  const std::string& id = entry.powerUpButton->PowerUpId();
  if (DataManager::Get()->GetInventoryAmountOf(id) < 1) DataManager::Get()->BuyItemFromStore(id, 1);

  _awaitedButton = entry.powerUpButton;
  _awaitedButton->SetButtonState(PowerUpButtonState::Tutorial);
  _awaitedButton->OnPowerUpSelectedForPhaseTwo.Add(
      this, &RuvTutorialController::PowerUpButtonOnOnPowerUpSelectedForPhaseTwo);
  EnableHighlight(true);
  // The choice of the button ends this wait, not the power-up's effect. CanGoOn then holds back
  // the next lesson, or the end of the routine, until the power-up is out of hand.
  co_await Engine::Until([this] { return !_awaitedButton; });
}

void RuvTutorialController::PowerUpButtonOnOnPowerUpSelectedForPhaseTwo(RuvPowerUpButton& button) {
  // Unhooked so that later choices of the button, in normal play, don't end up here.
  button.OnPowerUpSelectedForPhaseTwo.Remove(
      this, &RuvTutorialController::PowerUpButtonOnOnPowerUpSelectedForPhaseTwo);
  DisableHighlight(true, false);
  button.SetButtonState(PowerUpButtonState::Available);
  _awaitedButton = nullptr;
}

}  // namespace Play
