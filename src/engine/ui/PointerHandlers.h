#pragma once

#include "engine/base/Math.h"
#include "engine/objects/Ref.h"
#include "engine/objects/SceneObject.h"

namespace Engine {

// One moment of a press. Points in pixels from the lower left corner.
struct PointerEvent {
  Vector2 position;
  Vector2 delta;  // since the last frame
  Vector2 pressPosition;
  Ref<SceneObject> pressed;  // the topmost object at the press
  Vector2 dragStart;         // where the press had gone far enough to be a drag
};

// Components implement these to hear of touches on their object or below it. The nearest object upwards that
// has a handler gets the call; all handlers on it are called.
class IPointerDown {
 public:
  virtual ~IPointerDown() = default;
  virtual void OnPointerDown(const PointerEvent& event) = 0;
};

// Called for every press that went down on the object, wherever it ends.
class IPointerUp {
 public:
  virtual ~IPointerUp() = default;
  virtual void OnPointerUp(const PointerEvent& event) = 0;
};

// Pressed and released on the object, without a drag between.
class IPointerClick {
 public:
  virtual ~IPointerClick() = default;
  virtual void OnPointerClick(const PointerEvent& event) = 0;
};

class IWheel {
 public:
  virtual ~IWheel() = default;
  virtual void OnWheel(float notches) = 0;  // up is positive
};

class IDrag {
 public:
  virtual ~IDrag() = default;
  // A drag that begins this way goes to the next handler above when it is refused here and taken there.
  virtual bool WantsDrag(const PointerEvent& /*event*/) const { return true; }
  // A press that may become a drag, before anybody else hears of it.
  virtual void OnTouch(const PointerEvent& /*event*/) {}
  virtual void OnBeginDrag(const PointerEvent& /*event*/) {}
  virtual void OnDrag(const PointerEvent& event) = 0;  // every frame, also while the finger rests
  virtual void OnEndDrag(const PointerEvent& /*event*/) {}
};

}  // namespace Engine
