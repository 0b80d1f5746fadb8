#pragma once

#include "engine/base/Callback.h"
#include "engine/ui/PointerHandlers.h"

namespace Engine {

// Hands the pointer to the interface, once a frame before all updates.
class PointerEvents {
 public:
  static PointerEvents& Current();

  // Whether the interface has the pointer: a press that began on it belongs to it to the end, one that began
  // in the world never reaches it.
  static bool IsOverInterface();

  // How far a press moves before it is a drag, as a share of a phone's width: a finger slips by more than a
  // millimetre.
  float dragThreshold = 0.025f;
  // Every press, with the object that it met or nullptr.
  CallbackList<SceneObject*> pressedAnywhere;
  // Every click, before its handlers; also on a control that is not interactable.
  CallbackList<> clickedAnywhere;

  // What code has singled out; a press elsewhere ends that.
  Ref<SceneObject> selected;

  void Step();
  // What the running press is for; nullptr once it has become a drag.
  SceneObject* AboutToBeClicked() const { return _click.Get(); }
  // Ends the running press without a click.
  void Cancel();

 private:
  void Press(Vector2 position);
  void Move(Vector2 position);
  void BeginDrag();
  void Release(Vector2 position);

  PointerEvent _event;
  Ref<SceneObject> _down, _click, _dragged;
  bool _pressing = false, _ownsPress = false, _isDrag = false;
  double _pressedAt = 0;
  std::int64_t _hoverFrame = -1;
  bool _hover = false;
};

}  // namespace Engine
