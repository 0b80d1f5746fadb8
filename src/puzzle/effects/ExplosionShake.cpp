/*
 * Adds a random, weakening shift to the target's local position and takes it off at the end.
 * _shift holds what is on the target now, so changes to it go through ShiftTo.
 */
#include "puzzle/effects/ExplosionShake.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/flow/Waits.h"

namespace Puzzle {

using Engine::Vector3;

namespace {

constexpr float DecreaseFactor = 2;  // of the amount, a second
constexpr float Swiftness = 3;

Vector3 InsideUnitSphere() {
  while (true) {
    const Vector3 point{Engine::Random::Range(-1.f, 1.f), Engine::Random::Range(-1.f, 1.f),
                        Engine::Random::Range(-1.f, 1.f)};
    // Points in the corners of the cube are drawn again, which keeps the directions even.
    if (point.Length() <= 1) {
      return point;
    }
  }
}

}  // namespace

void ExplosionShake::SetTarget(Engine::SceneObject& newTarget) {
  // The old target gets its shift back before it is let go.
  ShiftTo({});
  target = newTarget;
}

void ExplosionShake::Shake() {
  // The present shift stays, and the new shake blends on from it.
  StopRoutine(_shaking);
  _shaking = StartRoutine(ShakeTarget());
}

Engine::Routine ExplosionShake::ShakeTarget() {
  co_await Engine::Seconds(delay);  // at least a frame
  float amount = shakeAmount;
  for (float left = shakeDuration; left > 0;) {
    const float seconds = Engine::Time::Delta();
    // A frame of 0.1 seconds goes 0.3 of the way to the new point; from a third of a second on it
    // goes the whole way.
    ShiftTo(Engine::Lerp(_shift, InsideUnitSphere() * amount, Engine::Clamp01(seconds * Swiftness)));
    left -= seconds;
    amount -= seconds * DecreaseFactor;
    co_await Engine::NextFrame();
  }
  ShiftTo({});
}

void ExplosionShake::ShiftTo(Vector3 shift) {
  if (target) {
    // Going from a shift of 0.1 to 0.3 adds just 0.2, so movement by others is kept.
    target->SetLocalPosition(target->LocalPosition() + shift - _shift);
  }
  _shift = shift;
}

}  // namespace Puzzle
