/*
 * Turns a press or drag into a value between two limits and mirrors it in the anchors of the fill
 * and the handle. Pointer events go through Follow to SetValue, which limits the value, shows it
 * and then notifies. BeforeDraw shows it again, so fields set directly also take effect.
 */
#include "engine/ui/Slider.h"

namespace Engine {

float Slider::Allowed(float wanted) const {
  wanted = std::max(minimum, std::min(wanted, maximum));
  return wholeNumbers ? std::round(wanted) : wanted;
}

void Slider::SetValue(float wanted) {
  float before = value;
  SetValueWithoutNotice(wanted);
  // Compared after clamping and rounding, so a drag that stays on the same whole number notifies
  // nobody.
  if (value != before) {
    onChange(value);
  }
}

void Slider::SetValueWithoutNotice(float wanted) {
  value = Allowed(wanted);
  Show();
}

float Slider::NormalizedValue() const {
  return maximum > minimum ? Clamp01((value - minimum) / (maximum - minimum)) : 0;
}

void Slider::BeforeDraw(bool interactable) {
  Control::BeforeDraw(interactable);
  Show();
}

void Slider::OnPointerDown(const PointerEvent& event) {
  Control::OnPointerDown(event);
  if (IsPressed()) {
    Follow(event.position);
  }
}

float Slider::FollowsDrag(const PointerEvent& event) const {
  return IsInteractable() ? event.ShareAlong(!vertical, vertical) : 0;
}

void Slider::OnDrag(const PointerEvent& event) {
  if (IsInteractable()) {
    Follow(event.position);
  }
}

void Slider::Follow(Vector2 screenPoint) {
  Rect area = Box().Area();
  Vector2 point = Box().ToLocal(screenPoint) - area.Min();
  // The floor of 1 prevents a division by zero. With limits 0 and 10, a point 50 into a width of
  // 200 gives 0.25, so 2.5.
  float share = vertical ? point.y / std::max(area.height, 1.f) : point.x / std::max(area.width, 1.f);
  SetValue(Lerp(minimum, maximum, Clamp01(share)));
}

void Slider::Show() {
  float share = NormalizedValue();
  if (fill) {
    fill->SetAnchors({0, 0}, vertical ? Vector2{1, share} : Vector2{share, 1});
  }
  if (handle) {
    Vector2 anchor = vertical ? Vector2{0.5f, share} : Vector2{share, 0.5f};
    handle->SetAnchors(anchor, anchor);
  }
}

}  // namespace Engine
