#include "screens/tutorial/TutorialBoosterArrow.h"

#include <array>

#include "engine/motion/Moves.h"

namespace Screens {

using namespace Engine;

namespace {

constexpr std::array<Vector2, 4> BoosterArrowStarts{{{0, -50}, {0, 50}, {-50, 0}, {50, 0}}};
constexpr std::array<float, 4> BoosterArrowAngles{180, 0, -90, 90};

}  // namespace

void TutorialBoosterArrow::OnCreate() {
  if (!_currentAnimation.IsActive()) Stop();  // it may have been started while its panel was still hidden
}

void TutorialBoosterArrow::OnPointerClick(const PointerEvent&) {
  _callbackOnClick();
}

// It moves within its parent, so that it stays at the target while the panel still grows.
void TutorialBoosterArrow::Play(const SceneObject& clickTarget, PointerDirection direction) {
  Stop();
  arrow->MoveLast();
  arrow->SetPosition(clickTarget.Position());
  const Vector3 target = arrow->LocalPosition();
  arrow->SetLocalPosition(target + BoosterArrowStarts.at(std::size_t(direction)));
  arrow->SetAngle(BoosterArrowAngles.at(std::size_t(direction)));
  arrowImage->SetEnabled(true);
  _currentAnimation =
      MoveLocal(*arrow, target, 0.45f).Ease(Ease::InOutCubic).Loops(Endless, Loop::Yoyo).Unscaled();
}

void TutorialBoosterArrow::Stop() {
  arrowImage->SetEnabled(false);
  _currentAnimation.Kill();
}

}  // namespace Screens
