#pragma once

#include "engine/motion/Moves.h"
#include "engine/objects/SceneObject.h"

namespace LiveOps {

// Turns its object clockwise for as long as it is shown.
class Spinner : public Engine::Component {
 public:
  void OnEnable() override {
    Engine::KillTweens(Object());
    Object().SetLocalAngles({});
    _turning = Engine::Rotate(Object(), -180, HalfTurnSeconds())
                   .Ease(Engine::Ease::Linear)
                   .Loops(Engine::Endless, Engine::Loop::Incremental);
  }
  void OnDisable() override { _turning.Kill(); }

 protected:
  virtual float HalfTurnSeconds() const { return 0.5f; }

 private:
  Engine::Tween _turning;
};

class AdjustableSpinner final : public Spinner {
 public:
  float oneCircleDuration = 0.5f;  // of half a turn

 protected:
  float HalfTurnSeconds() const override { return oneCircleDuration; }
};

}  // namespace LiveOps
