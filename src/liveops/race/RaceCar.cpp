/*
 * Moves a car with one tween at a time: parking and driving both kill the running drive first.
 */
#include "liveops/race/RaceCar.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"

namespace LiveOps {

void RaceCar::ParkAt(float x) {
  _drive.Kill();
  carTransform->SetAnchoredPosition({x, carTransform->AnchoredPosition().y});
}

// The wheels spin on the spot before the car gets away.
Engine::Tween RaceCar::DriveTo(float x) {
  // A killed drive sets "ended", so that trigger is reset after the kill; left set, it could stop
  // the new drive's animation.
  _drive.Kill();
  carAnimator->ResetTrigger("ended");
  carAnimator->SetTrigger("started");
  _drive = Engine::Sequence();
  _drive.Unscaled().Target(this).Insert(StartDelay, Engine::MoveAnchoredX(*carTransform, x, DriveSeconds));
  // The wheels turn for 0.2 + 1 = 1.2 seconds and stop together with the car.
  for (const auto& wheel : wheels)
    _drive.Insert(0, Engine::Rotate(*wheel, -3600, StartDelay + DriveSeconds).Relative());
  _drive.OnKill(this, [this] {
    if (carAnimator) carAnimator->SetTrigger("ended");
  });
  return _drive;
}

}  // namespace LiveOps
