/*
 * Runs the windows of the lessons. The two ShowPopup methods that return a routine fill in their
 * texts and picture first, then hand their BaseFullScreenModal to ShowUntilClosed, so a lesson can
 * wait for the player. The hand of the first level is different: it returns at once, loops its
 * drag, and stays until Hide is called.
 */
#include "play/tutorial/TutorialPopups.h"

#include "engine/flow/Waits.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "framework/native/BackButtonController.h"
#include "presentation/modals/BaseFullScreenModal.h"

namespace Play {

using Modals::BaseFullScreenModal;

namespace {

// Whatever closes it: its button, a touch beside it or the back key.
Engine::Routine ShowUntilClosed(Engine::Ref<BaseFullScreenModal> window) {
  using enum Modals::VisibilityState;
  // Show comes before the wait, because a window that is still Hidden would meet the condition at
  // once.
  window->Show();
  // The empty reference is tested first: a window destroyed while open also ends the wait, and its
  // state is not read.
  co_await Engine::Until(
      [window] { return !window || window->State() == AnimatingHide || window->State() == Hidden; });
}

}  // namespace

Engine::Routine RuvTutorialCollectablePrefab::ShowPopup(std::string txtLocalizationKey) {
  txt->SetLocalizationKey(txtLocalizationKey);
  return ShowUntilClosed(Need<BaseFullScreenModal>());
}

Engine::Routine RuvTutorialGameMechanicPowerUpPopup::ShowPopup(std::string descriptionKey,
                                                               Engine::Image sprite) {
  txtDescription->SetLocalizationKey(descriptionKey);
  imgIllustration->image = std::move(sprite);
  return ShowUntilClosed(Need<BaseFullScreenModal>());
}

void RuvTutorialLevel1TutorialPrefab::ShowPopup(Engine::Vector2 rightPiecePosition) {
  Engine::SceneObject& hand = tutorialHand->Object();
  tutorialHand->SetAnchoredPosition(rightPiecePosition);
  auto& window = Need<BaseFullScreenModal>();
  window.Show();
  Quillon::BackButtonController::Unregister(&window);  // who looks for a menu still needs the hint
  // One round takes 1.8 seconds: press 0.3, drag 0.9, release 0.2, return 0.4. With the default
  // way, a piece at (100, 200) is dragged to (100, 640). The round ends where it began, at full
  // size, so the loop has no jump.
  Engine::Sequence()
      .Append(Engine::Scale(hand, 0.85f, 0.3f))
      .Append(
          Engine::MoveAnchored(*tutorialHand, rightPiecePosition + way, 0.9f).Ease(Engine::Ease::InOutSine))
      .Append(Engine::Scale(hand, 1, 0.2f))
      .Append(Engine::MoveAnchored(*tutorialHand, rightPiecePosition, 0.4f))
      .Loops(Engine::Endless)
      .Target(this);
}

void RuvTutorialLevel1TutorialPrefab::Hide() {
  Need<BaseFullScreenModal>().Hide();
}

}  // namespace Play
