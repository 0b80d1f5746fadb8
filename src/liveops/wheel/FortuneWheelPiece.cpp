/*
 * Turns a slice to its place and lets a shine sweep over it. Clockwise angles are negated, since a
 * positive z turns counter-clockwise.
 */
#include "liveops/wheel/FortuneWheelPiece.h"

#include "engine/motion/Moves.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

void FortuneWheelPiece::Setup(float rotationAngle, float angleStepOffset) {
  Object().SetLocalAngles({0, 0, -rotationAngle});
  shineParent->SetLocalAngles({0, 0, -angleStepOffset});
}

void FortuneWheelPiece::AnimateShine() {
  shineParent->SetActive(true);
  Presentation::LwkAudioManager::Get()->WeeklyRewardItemReachedTopBar();
  Engine::MoveLocalY(shine->Object(), 230, 0.5f).Unscaled().OnComplete(this, [this] {
    // Hidden before it jumps back to its start, from where the next sweep begins.
    shineParent->SetActive(false);
    shine->SetAnchoredPosition({});
  });
}

}  // namespace LiveOps
