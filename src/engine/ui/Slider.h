#pragma once

#include "engine/base/Callback.h"
#include "engine/ui/Control.h"

namespace Engine {

// A value that the player sets by dragging along the rectangle.
class Slider : public Control, public IDrag {
 public:
  float minimum = 0, maximum = 1;
  float value = 0;  // as designed; later use SetValue
  bool wholeNumbers = false;
  bool vertical = false;
  Ref<Rectangle> fill;    // stretched from the start to the value
  Ref<Rectangle> handle;  // stands at the value
  CallbackList<float> onChange;

  float Value() const { return value; }
  void SetValue(float value);
  void SetValueWithoutNotice(float value);
  float NormalizedValue() const;

  void BeforeDraw(bool interactable) override;
  void OnPointerDown(const PointerEvent& event) override;
  float FollowsDrag(const PointerEvent& event) const override;
  void OnDrag(const PointerEvent& event) override;

 private:
  float Allowed(float value) const;
  void Follow(Vector2 screenPoint);
  void Show();
};

}  // namespace Engine
