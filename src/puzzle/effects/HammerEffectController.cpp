/*
 * Turns the hammer to face the side of the shake target on which the hit point lies, then leaves
 * the blow to Strike.
 */
#include "puzzle/effects/HammerEffectController.h"

#include "puzzle/elements/Piece.h"

namespace Puzzle {

void HammerEffectController::PlayHammerEffect(RUV::Core::GridElements::Piece& target,
                                              Engine::Callback<> onDestroyMoment,
                                              Engine::SceneObject& shakeTarget) {
  const bool isRight = target.GetHammerHitPoint().x > shakeTarget.Position().x;
  // A hit at x 2 with the shake target at x 0 mirrors the effect; one at x -2, or exactly in line,
  // doesn't.
  effectParent->SetLocalScale({isRight ? -1.f : 1.f, 1, 1});  // swings from the middle of the screen
  Strike(target.ElementColor(), target.GetHammerHitPoint(), std::move(onDestroyMoment), shakeTarget);
}

}  // namespace Puzzle
