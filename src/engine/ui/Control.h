#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/PointerHandlers.h"

namespace Engine {

enum class ControlState { Normal, Highlighted, Pressed, Selected, Disabled };

// Tints of a control's graphic.
struct StateColors {
  Color normal, highlighted, pressed{0.86f, 0.86f, 0.86f, 1}, selected, disabled{0.6f, 0.6f, 0.66f, 1};
  float fadeDuration = 0.08f;

  Color Of(ControlState state) const;
};

// Base of what a player presses.
class Control : public Widget, public IPointerDown, public IPointerUp {
 public:
  bool interactable = true;
  Ref<Graphic> target;  // takes the tints; the graphic of the object itself when not set
  StateColors colors;
  Ref<Rectangle> face;  // moves down by `pressDepth` while pressed
  float pressDepth = 10;

  // With the groups above it.
  bool IsInteractable() const;
  void SetInteractable(bool value) { interactable = value; }
  ControlState State() const { return _state; }

  void OnDisable() override;
  void BeforeDraw(bool looksInteractable) override;
  bool StopsTouch(Vector2 screenPoint) const override;
  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;

 protected:
  bool IsPressed() const { return _pressed; }
  // Shows a state; the base tints the target.
  virtual void ShowState(ControlState state, bool instant);

 private:
  void MoveFace(float share);

  ControlState _state = ControlState::Normal;
  bool _pressed = false, _shown = false;
  float _down = 0;  // how far the face is pressed, 0 to 1
};

}  // namespace Engine
