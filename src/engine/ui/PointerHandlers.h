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

  // How much of the way since the press lies along the given axes, 0 to 1.
  float ShareAlong(bool horizontal, bool vertical) const {
    const Vector2 way = position - pressPosition;
    const float length = way.Length();
    return length > 0 ? Vector2{horizontal ? way.x : 0, vertical ? way.y : 0}.Length() / length : 0;
  }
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
  // How much of the way since the press it would follow, 0 to 1. Of nested handlers the one that follows most
  // gets the drag, and what nobody follows by half stays a tap.
  virtual float FollowsDrag(const PointerEvent& /*event*/) const { return 1; }
  // A press that may become a drag, before anybody else hears of it.
  virtual void OnTouch(const PointerEvent& /*event*/) {}
  virtual void OnBeginDrag(const PointerEvent& /*event*/) {}
  virtual void OnDrag(const PointerEvent& event) = 0;  // every frame, also while the finger rests
  virtual void OnEndDrag(const PointerEvent& /*event*/) {}
};

}  // namespace Engine
