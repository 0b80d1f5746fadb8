/*
 * Mirrors a view's vertical position in the anchors of a handle in BeforeDraw, and turns a press
 * or drag on the bar into a new position for the view.
 */
#include "engine/ui/ScrollBar.h"

#include <algorithm>

namespace Engine {

float ScrollBar::HandleShare() const {
  constexpr float SmallestHandle = 0.1f;
  return std::max(SmallestHandle, view->ShownShare().y);
}

float ScrollBar::HandleStart() const {
  // The handle travels over what it leaves free: at share 0.25 it starts between 0 and 0.75.
  return Clamp01(view->NormalizedPosition().y) * (1 - HandleShare());
}

void ScrollBar::BeforeDraw(bool interactable) {
  Control::BeforeDraw(interactable);
  const float from = HandleStart(), share = HandleShare();
  handle->SetAnchors({0, from}, {1, from + share});
  handle->Object().SetActive(share < 1);
}

float ScrollBar::ShareAt(Vector2 screenPoint) const {
  const Rect area = Box().Area();
  return (Box().ToLocal(screenPoint).y - area.y) / std::max(1.f, area.height);
}

void ScrollBar::OnPointerDown(const PointerEvent& event) {
  Control::OnPointerDown(event);
  view->StopMovement();
  _grip = ShareAt(event.position) - HandleStart();
  if (_grip < 0 || _grip > HandleShare()) {  // beside the handle, which comes to the finger
    _grip = HandleShare() / 2;
    Follow(event.position);
  }
}

void ScrollBar::OnDrag(const PointerEvent& event) {
  Follow(event.position);
}

void ScrollBar::Follow(Vector2 screenPoint) {
  const float share = HandleShare();
  if (IsInteractable() && share < 1) {
    // Undoes HandleStart: with share 0.25 and grip 0.1, a finger at 0.475 gives 0.375 / 0.75 =
    // 0.5.
    view->SetVerticalPosition(Clamp01((ShareAt(screenPoint) - _grip) / (1 - share)));
  }
}

}  // namespace Engine
