/*
 * Prepares and plays the flight of a picture with its amount into a button. Setup places it in the
 * world, UpdateText writes the amount, and Fly builds the sequence that shows, moves and hides it.
 * The place where it stands when Fly is called is the one it returns to, so it must be set up
 * before.
 */
#include "liveops/views/CollectedItemAnimationHomeScreen.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/values/Format.h"

namespace LiveOps {

void CollectedItemAnimationHomeScreen::Setup(Engine::Image sprite, std::string text,
                                             Engine::Vector3 startPosition) {
  image->image = std::move(sprite);
  textTMP->text = std::move(text);
  Object().SetPosition(startPosition);
}

void CollectedItemAnimationHomeScreen::UpdateText(const std::string& text) {
  textTMP->text = Engine::Text::Format(CollectedAmountString, text);
}

// In its parent's coordinates: the button may be on its way in meanwhile.
Engine::Tween CollectedItemAnimationHomeScreen::Fly(const Engine::Rectangle& endTarget,
                                                    const HomeButtonAnimationTimings& timings) {
  // Worked out once, when the flight is built. Only x is taken, so the item keeps its height.
  const float endX = Object().Parent()->ToLocal(endTarget.Object().Position()).x;
  // Transparent before it is switched on, or it could flash up ahead of the fade.
  canvasGroup->alpha = 0;
  Object().SetActive(true);
  // With the default timings the fade ends at 0.2 seconds, the wait at 0.7 and the move at 1.
  return Engine::Sequence()
      .Target(this)
      .Append(Engine::Fade(*canvasGroup, 1, timings.fadeInDuration))
      .AppendInterval(timings.stayInViewDuration)
      .Append(Engine::MoveLocalX(Object(), endX, timings.moveToTargetPosition).Ease(Engine::Ease::InBack))
      .AppendCallback(this, [this, start = Object().LocalPosition()] {
        // Hidden first, so that the jump back is not seen.
        Object().SetActive(false);
        Object().SetLocalPosition(start);
      });
}

}  // namespace LiveOps
