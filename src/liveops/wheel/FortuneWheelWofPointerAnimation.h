#pragma once
#include "engine/motion/Tween.h"
#include "engine/objects/SceneObject.h"

namespace LiveOps {

// The pointer above the wheel: it gleams now and then, and ticks while the wheel turns.
class FortuneWheelWofPointerAnimation final : public Engine::Component {
 public:
  static constexpr float YoyoDuration = 0.1f;

  // A highlight and the heights between which it moves, in its parent.
  struct Gleam {
    Engine::Ref<Engine::SceneObject> object;
    float start = 0, end = 0;
  };

  float shineDuration = 0.5f, shineInterval = 5;
  Engine::Ref<Engine::SceneObject> wofPointer;
  Engine::Easing wofPointerCurve;  // lets the swings slow down with the wheel
  Gleam shine, circle;

  void StartShiningAnimation();
  void StopShiningAnimation();
  void SpinAnimation(float spinDuration);

 private:
  void Tick(int swings);

  Engine::Tween _shining, _swinging;
  int _lastTick = -1;  // the number of swings at which it sounded
};

}  // namespace LiveOps
