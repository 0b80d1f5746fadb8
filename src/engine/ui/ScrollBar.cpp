#include "engine/ui/ScrollBar.h"

#include <algorithm>
#include <utility>

namespace Engine {

void ScrollBar::SetValue(float wanted) {
  wanted = Clamp01(wanted);
  if (view) {
    vertical ? view->SetVerticalPosition(wanted) : view->SetHorizontalPosition(wanted);
  }
  Tell(wanted);
}

void ScrollBar::Tell(float shown) {
  if (std::exchange(value, shown) != shown) {
    onChange(shown);
  }
}

void ScrollBar::TakeOverView() {
  constexpr float SmallestHandle = 0.1f;
  handleShare = std::max(SmallestHandle, Along(view->ShownShare()));
  Tell(Clamp01(Along(view->NormalizedPosition())));
}

void ScrollBar::BeforeDraw(bool interactable) {
  Control::BeforeDraw(interactable);
  if (view) {
    TakeOverView();
  }
  if (handle) {
    const float from = HandleStart(), to = from + handleShare;
    vertical ? handle->SetAnchors({0, from}, {1, to}) : handle->SetAnchors({from, 0}, {to, 1});
    handle->Object().SetActive(handleShare < 1);
  }
}

float ScrollBar::ShareAt(Vector2 screenPoint) const {
  const Rect area = Box().Area();
  return Along(Box().ToLocal(screenPoint) - area.Min()) / std::max(1.f, Along(area.Size()));
}

void ScrollBar::OnPointerDown(const PointerEvent& event) {
  Control::OnPointerDown(event);
  if (view) {
    view->StopMovement();
  }
  _grip = ShareAt(event.position) - HandleStart();
  if (_grip < 0 || _grip > handleShare) {  // beside the handle, which comes to the finger
    _grip = handleShare / 2;
    Follow(event.position);
  }
}

void ScrollBar::OnDrag(const PointerEvent& event) {
  Follow(event.position);
}

void ScrollBar::Follow(Vector2 screenPoint) {
  if (IsInteractable() && handleShare < 1) {
    SetValue((ShareAt(screenPoint) - _grip) / (1 - handleShare));
  }
}

}  // namespace Engine
