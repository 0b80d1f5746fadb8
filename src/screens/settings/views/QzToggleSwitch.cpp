/*
 * Keeps the knob and track in step with a toggle: at once on creation and in SetIsOnWithoutNotify,
 * by tweens when onChange calls Slide.
 */
#include "screens/settings/views/QzToggleSwitch.h"

#include <cmath>

#include "engine/motion/Views.h"

namespace Screens {

void QzToggleSwitch::OnCreate() {
  SetIsOnWithoutNotify(ReferenceComponent()->IsOn());
  ReferenceComponent()->onChange.Add(this, &QzToggleSwitch::Slide);
}

void QzToggleSwitch::SetIsOnWithoutNotify(bool on) {
  ReferenceComponent()->SetOnWithoutNotice(on);
  // Tweens still running would overwrite the colour and position set next.
  StopMoving();
  switchTrack->color = on ? activeColor : inactiveColor;
  thumbBall->SetAnchoredPosition({KnobX(on), thumbBall->AnchoredPosition().y});
}

void QzToggleSwitch::StopMoving() const {
  Engine::KillTweensOn(switchTrack->Object());
  Engine::KillTweensOn(thumbBall->Object());
}

void QzToggleSwitch::Slide(bool on) {
  // The time shrinks with the way left: at a width of 100 the knob goes from -47.5 to 47.5 in 0.1
  // s, but from 0 to 47.5 in 0.05 s.
  const float seconds =
      animDuration * std::abs(KnobX(on) - thumbBall->AnchoredPosition().x) / (2 * KnobX(true));
  StopMoving();
  Engine::Tint(*switchTrack, on ? activeColor : inactiveColor, seconds).Delay(seconds / 4).Unscaled();
  Engine::MoveAnchoredX(*thumbBall, KnobX(on), seconds).Unscaled();
}

}  // namespace Screens
