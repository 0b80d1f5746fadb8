#include "engine/input/Pointer.h"

#include <algorithm>
#include <deque>
#include <optional>
#include <set>
#include <utility>

#include "engine/base/FrameTime.h"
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
  Vector2 position, before;     // `before`: in the last frame, or at the press
  bool pressed = false, released = false, cancelled = false;
  bool used = false, wasUsed = false;  // in this frame, in the last one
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
    pressed = released = cancelled = false;
    wasUsed = std::exchange(used, false);
    before = position;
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
      if (pressed || released) {
        return false;  // every press has a frame of its own
      }
      touches.push_back({event.id, *event.position, TouchPhase::Began});
      if (!followed || !wasUsed) {
        followed = event.id;
        pressed = true;
        position = before = *event.position;
      }
      return true;
    }
    if (!touch || IsOver(touch->phase)) {
      if (released) {
        return false;  // what was let go stays where that happened
      }
      // A mouse that moves without a button.
      position = !followed && event.position ? *event.position : position;
      return true;
    }
    if (touch->phase == TouchPhase::Began) {
      return false;  // the press is seen where it began
    }
    if (event.position) {
      touch->position = *event.position;
    }
    touch->phase = event.phase;
    if (followed == event.id) {
      position = touch->position;
      if (IsOver(event.phase)) {
        followed.reset();
        released = true;
        cancelled = event.phase == TouchPhase::Cancelled;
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
bool Pointer::Cancelled() {
  return state->cancelled;
}
void Pointer::Use() {
  state->used = true;
}
Vector2 Pointer::Position() {
  const FrameTime& time = FrameTime::Current();
  if (!time.inFixedStep || time.delta <= 0) {
    return state->position;
  }
  return Lerp(state->before, state->position, Clamp01(1 - float(time.fixedLeft) / time.delta));
}
float Pointer::Wheel() {
  return state->wheel;
}
bool Pointer::Back() {
  return state->back;
}
void Pointer::UseBack() {
  state->back = false;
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
void Pointer::InjectCancelAll() {
  std::set<int> fingers;
  for (const Touch& touch : state->touches) {
    fingers.insert(touch.id);
  }
  for (const auto& event : state->waiting) {  // what has come, but is not shown yet
    fingers.insert(event.id);
  }
  std::ranges::for_each(fingers, &Pointer::InjectCancel);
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
