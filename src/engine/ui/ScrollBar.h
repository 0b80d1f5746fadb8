#pragma once

#include "engine/base/Callback.h"
#include "engine/ui/Control.h"
#include "engine/ui/ScrollView.h"

namespace Engine {

// A handle that is dragged along the rectangle. Alone it sets a value from 0 to 1, from the left or the
// bottom; with a view it shows and moves that, and has no handle while there is nothing to scroll.
class ScrollBar : public Control, public IDrag {
 public:
  bool vertical = true;
  float value = 0;           // as designed; later use SetValue
  float handleShare = 0.2f;  // of the bar's length
  Ref<Rectangle> handle;
  Ref<ScrollView> view;
  CallbackList<float> onChange;

  float Value() const { return value; }
  void SetValue(float wanted);

  void BeforeDraw(bool interactable) override;
  void OnPointerDown(const PointerEvent& event) override;
  float FollowsDrag(const PointerEvent&) const override { return IsInteractable() ? 1 : 0; }
  void OnDrag(const PointerEvent& event) override;

 private:
  float Along(Vector2 both) const { return vertical ? both.y : both.x; }
  float ShareAt(Vector2 screenPoint) const;
  float HandleStart() const { return value * (1 - handleShare); }
  void Follow(Vector2 screenPoint);
  void TakeOverView();
  void Tell(float shown);

  float _grip = 0;  // how far into the handle it is held, as a share of the bar
};

}  // namespace Engine
