/*
 * Starts ready-made motions on a piece's object: tweens to appear, pulse and spin, and a Sway
 * component for drifting and breathing. Appear and Pulse first end the tweens already running on
 * the object, so that two don't fight over its scale.
 */
#include "kit/Motion.h"

#include "engine/motion/Moves.h"

namespace Kit {

using namespace Engine;

Tween Appear(const Component& piece, float delay) {
  SceneObject& object = piece.Object();
  KillTweens(&object);
  object.SetActive(true);
  return Scale(object, 1, AppearSeconds).From(0.01f).Ease(Ease::OutBack).Delay(delay).Unscaled();
}

Tween Pulse(const Component& piece) {
  SceneObject& object = piece.Object();
  KillTweens(&object, true);
  return PunchScale(object, {0.16f, 0.16f, 0}, 0.3f, 5, 0.5f).Unscaled();
}

Tween Spin(const Component& piece) {
  // A spin that is started again begins upright, not where the last one stopped.
  piece.Object().SetLocalAngles({});
  return Rotate(piece.Object(), -360.f, 1).Ease(Ease::Linear).Loops(Endless).Unscaled();
}

Sway& Drift(const Component& piece, Vector2 way, float seconds) {
  auto& sway = piece.Object().Add<Sway>();
  sway.way = way;
  sway.seconds = seconds;
  return sway;
}

Sway& Breathe(const Component& piece) {
  Sway& sway = Drift(piece, {}, 1.6f);
  sway.swell = 0.03f;
  return sway;
}

}  // namespace Kit
