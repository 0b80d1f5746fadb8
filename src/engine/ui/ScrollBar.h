#pragma once

#include "engine/ui/Control.h"
#include "engine/ui/ScrollView.h"

namespace Engine {

// A handle that shows where a list stands, and is dragged along the rectangle to move it. It is gone while
// there is nothing to scroll.
class ScrollBar : public Control, public IDrag {
 public:
  Ref<Rectangle> handle;
  Ref<ScrollView> view;

  void BeforeDraw(bool interactable) override;
  void OnPointerDown(const PointerEvent& event) override;
  float FollowsDrag(const PointerEvent&) const override { return IsInteractable() ? 1 : 0; }
  void OnDrag(const PointerEvent& event) override;

 private:
  // Shares of the bar's length, from the bottom.
  float HandleShare() const;
  float HandleStart() const;
  float ShareAt(Vector2 screenPoint) const;
  void Follow(Vector2 screenPoint);

  float _grip = 0;  // how far into the handle it is held
};

}  // namespace Engine
