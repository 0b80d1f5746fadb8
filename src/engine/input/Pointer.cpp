#include "engine/input/Pointer.h"

#include <algorithm>
#include <deque>
#include <optional>
#include <utility>

#include "engine/base/Run.h"

namespace Engine {
namespace {

struct PointerState {
  struct Event {
    int id;
    std::optional<Vector2> position;
    TouchPhase phase;
  };

  std::deque<Event> waiting;
  std::vector<Touch> touches;
  std::optional<int> followed;  // the finger that is the pointer
  Vector2 position;
  bool pressed = false, released = false;
  bool back = false, backWaiting = false;
  float wheel = 0, wheelWaiting = 0;

  Touch* Find(int id) {
    auto touch = std::ranges::find(touches, id, &Touch::id);
    return touch == touches.end() ? nullptr : &*touch;
  }

  static bool IsOver(TouchPhase phase) {
    return phase == TouchPhase::Ended || phase == TouchPhase::Cancelled;
  }

  void BeginFrame() {
    std::erase_if(touches, [](const Touch& touch) { return IsOver(touch.phase); });
    for (Touch& touch : touches) {
      touch.phase = TouchPhase::Stationary;
    }
    pressed = released = false;
    back = std::exchange(backWaiting, false);
    wheel = std::exchange(wheelWaiting, 0.f);
    while (!waiting.empty() && Apply(waiting.front())) {
      waiting.pop_front();
    }
  }

  // False when the event has to wait for the next frame.
  bool Apply(const Event& event) {
    Touch* touch = Find(event.id);
    if (event.phase == TouchPhase::Began) {
      if (touch) {
        return !IsOver(touch->phase);  // pressed twice: nothing new; pressed again after its end: next frame
      }
      touches.push_back({event.id, *event.position, TouchPhase::Began});
      if (!followed && !released) {
        followed = event.id;
        pressed = true;
        position = *event.position;
      }
      return true;
    }
    if (!touch || IsOver(touch->phase)) {
      position =
          !followed && event.position ? *event.position : position;  // a mouse that moves without a button
      return true;
    }
    if (touch->phase == TouchPhase::Began && IsOver(event.phase)) {
      return false;
    }
    if (event.position) {
      touch->position = *event.position;
    }
    touch->phase = touch->phase == TouchPhase::Began ? TouchPhase::Began : event.phase;
    if (followed == event.id) {
      position = touch->position;
      if (IsOver(event.phase)) {
        followed.reset();
        released = true;
      }
    }
    return true;
  }
};

RunLocal<PointerState> state;

}  // namespace

bool Pointer::Pressed() {
  return state->pressed;
}
bool Pointer::Held() {
  return state->followed.has_value();
}
bool Pointer::Released() {
  return state->released;
}
Vector2 Pointer::Position() {
  return state->position;
}
float Pointer::Wheel() {
  return state->wheel;
}
bool Pointer::Back() {
  return state->back;
}
const std::vector<Touch>& Pointer::Touches() {
  return state->touches;
}

void Pointer::InjectPress(Vector2 position, int id) {
  state->waiting.push_back({id, position, TouchPhase::Began});
}
void Pointer::InjectMove(Vector2 position, int id) {
  state->waiting.push_back({id, position, TouchPhase::Moved});
}
void Pointer::InjectRelease(Vector2 position, int id) {
  state->waiting.push_back({id, position, TouchPhase::Ended});
}
void Pointer::InjectCancel(int id) {
  state->waiting.push_back({id, std::nullopt, TouchPhase::Cancelled});
}
void Pointer::InjectWheel(float notches) {
  state->wheelWaiting += notches;
}
void Pointer::InjectBack() {
  state->backWaiting = true;
}
void Pointer::BeginFrame() {
  state->BeginFrame();
}

}  // namespace Engine
