#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"

namespace Puzzle {

// Shakes an object each time its own object becomes active. Several may shake one target, and it may move
// meanwhile: only what the shake itself has added is taken back.
class ExplosionShake : public Engine::Component {
 public:
  float shakeAmount = 0;    // at the beginning; world units
  float shakeDuration = 0;  // seconds
  float delay = 0;          // until it begins, for effects whose blow comes later
  Engine::Ref<Engine::SceneObject> target;

  void SetTarget(Engine::SceneObject& newTarget);
  void Shake();

  void OnEnable() override { Shake(); }
  void OnDisable() override { ShiftTo({}); }

 private:
  Engine::Routine ShakeTarget();
  void ShiftTo(Engine::Vector3 shift);

  Engine::RoutineHandle _shaking;
  Engine::Vector3 _shift;  // of the target, at present
};

}  // namespace Puzzle
