/*
 * Shows a hand that moves back and forth at an object of the world and passes taps on to a
 * callback. Play works out the target in world units, keeps it within the camera's view and then
 * converts it to the screen, where the hand moves. Stop hides the hand and ends the motion;
 * OnCompleteStep just drops the callback and restores the touch margins.
 */
#include "screens/tutorial/TutorialPointerModule.h"

#include <algorithm>
#include <array>

#include "engine/motion/Moves.h"

namespace Screens {

using namespace Engine;

namespace {

struct HandPose {
  Vector2 start, shift;  // from the target; the way in which the offset moves the target
  float angle;
};
constexpr std::array<HandPose, 4> HandPoses{{{{0, 0.3f}, {0, -1}, 0},
                                             {{0, -0.3f}, {0, 1}, -180},
                                             {{-0.3f, 0}, {1, 0}, -270},
                                             {{0.3f, 0}, {0, -1}, -90}}};
// World units, scaled by the pose's shift: the first pose with 0.25 aims 0.25 below the object and
// starts 0.3 above that point.
constexpr std::array<float, 3> HandOffsets{0, 0.25f, 0.5f};
constexpr float TallScreenRatio = 1.87f;

}  // namespace

void TutorialPointerModule::OnCreate() {
  // Read before Stop, which writes this value back to the image.
  _defaultRayCastPadding = pointerImage->touchMargins;
  Stop();
}

void TutorialPointerModule::OnPointerClick(const PointerEvent&) {
  _callbackOnClick();
}

void TutorialPointerModule::Play(const SceneObject& clickTarget, PointerDirection direction,
                                 const Camera& targetCamera, PointerOffset offset, float speed,
                                 Border rayCastPadding) {
  // Must come before the new margins are set, because it resets them to the default.
  Stop();
  const HandPose& pose = HandPoses.at(std::size_t(direction));
  const Vector3 target =
      KeepInSight(clickTarget.Position() + pose.shift * HandOffsets.at(std::size_t(offset)), targetCamera);

  pointerImage->touchMargins = rayCastPadding;
  pointerImage->SetEnabled(true);
  pointerTransform->SetPosition(targetCamera.WorldToScreen(target + pose.start).XY());
  pointerTransform->SetAngle(pose.angle);

  const Vector3 onScreen = targetCamera.WorldToScreen(target).XY();
  // A speed of zero or less means a hand that rests on the target, and it keeps the division below
  // from failing. At speed 2 one way takes 0.225 seconds.
  if (speed <= 0) {
    pointerTransform->SetPosition(onScreen);
    return;
  }
  _currentAnimation =
      Move(*pointerTransform, onScreen, 0.45f / speed).Ease(Ease::InOutCubic).Loops(Endless, Loop::Yoyo);
}

Vector3 TutorialPointerModule::KeepInSight(Vector3 point, const Camera& camera) const {
  // The larger of the ratio and its inverse works for portrait and landscape alike: an aspect of
  // 0.5 gives 2, which is tall.
  const bool tall = std::max(camera.Aspect(), 1 / camera.Aspect()) >= TallScreenRatio;
  const float margin = tall ? pointerWidthInWorldPositionOn920 : pointerWidthInWorldPositionOn916;
  const Vector3 eye = camera.Object().Position();
  // Half the visible width at the point's depth, less the margin: a width of 6 and a margin of 0.5
  // leave 2.5 to either side. The floor of 0 keeps the clamp's bounds in order when the margin is
  // wider than the view.
  const float reach = std::max(0.f, camera.WorldSizeAt(point.z - eye.z).x / 2 - margin);
  point.x = std::clamp(point.x, eye.x - reach, eye.x + reach);
  return point;
}

void TutorialPointerModule::Stop() {
  pointerImage->SetEnabled(false);
  pointerImage->touchMargins = _defaultRayCastPadding;
  _currentAnimation.Kill();
}

void TutorialPointerModule::OnCompleteStep() {
  pointerImage->touchMargins = _defaultRayCastPadding;
  _callbackOnClick = {};
}

}  // namespace Screens
