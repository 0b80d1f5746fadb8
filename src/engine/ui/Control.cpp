/*
 * Turns pointer events and the interactable switches into one state per frame, shown as a tint and
 * as a face that moves down. The pointer handlers only set a flag; BeforeDraw derives the state
 * from it, calls ShowState when that changes and moves the face a step further.
 */
#include "engine/ui/Control.h"

#include "engine/base/Time.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Picture.h"
#include "engine/ui/PointerEvents.h"

namespace Engine {

namespace {
constexpr float PressSeconds = 0.04f, ReleaseSeconds = 0.1f;
}

Color StateColors::Of(ControlState state) const {
  switch (state) {
    case ControlState::Normal:
      return normal;
    case ControlState::Highlighted:
      return highlighted;
    case ControlState::Pressed:
      return pressed;
    case ControlState::Selected:
      return selected;
    case ControlState::Disabled:
      return disabled;
  }
  return {};
}

bool Control::IsInteractable() const {
  return interactable && IsActiveAndEnabled() && Interface::StateOf(Object()).interactable;
}

void Control::OnDisable() {
  _pressed = false;
  // Puts the face back at once, without the release time.
  MoveFace(0);
  Widget::OnDisable();
}

// Its own picture decides when it has one.
bool Control::StopsTouch(Vector2 screenPoint) const {
  return !Get<Picture>() && Box().Contains(screenPoint);
}

void Control::OnPointerDown(const PointerEvent&) {
  _pressed = IsInteractable();
}
void Control::OnPointerUp(const PointerEvent&) {
  _pressed = false;
}

void Control::BeforeDraw(bool looksInteractable) {
  // A press is dropped when the control stops being interactable, and needs a new pointer down to
  // return.
  _pressed = _pressed && IsInteractable();
  // The look is asked separately: a group may block presses and still not grey its controls.
  ControlState state = !interactable || !looksInteractable              ? ControlState::Disabled
                       : _pressed                                       ? ControlState::Pressed
                       : PointerEvents::Current().selected == &Object() ? ControlState::Selected
                                                                        : ControlState::Normal;
  // The first state is shown even if it equals the initial Normal, and without a fade.
  if (state != _state || !_shown) {
    _state = state;
    ShowState(state, !_shown);
    _shown = true;
  }
  if (_down != (_pressed ? 1.f : 0.f)) {
    // With frames of 0.02 s a press adds 0.5 each, done in two; a release takes off 0.2, done in
    // five.
    float step = Time::UnscaledDelta() / (_pressed ? PressSeconds : -ReleaseSeconds);
    MoveFace(Clamp01(_down + step));
  }
}

void Control::MoveFace(float share) {
  if (face) {
    // Moves by the difference only, so a position set elsewhere is kept: from 0 to 0.5 at depth 10
    // is 5 down.
    face->SetAnchoredPosition(face->AnchoredPosition() + Vector2{0, (_down - share) * pressDepth});
  }
  _down = share;
}

void Control::ShowState(ControlState state, bool instant) {
  Graphic* graphic = target ? target.Get() : Get<Graphic>();
  if (graphic) {
    graphic->FadeTint(colors.Of(state), instant ? 0 : colors.fadeDuration);
  }
}

}  // namespace Engine
