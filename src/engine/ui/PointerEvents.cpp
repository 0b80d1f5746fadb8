#include "engine/ui/PointerEvents.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/draw/Screen.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Control.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Interface.h"

namespace Engine {

namespace {

// A component that is switched off hears nothing.
template <class Handler>
std::vector<Ref<Handler>> HandlersOn(const SceneObject& object) {
  std::vector<Ref<Handler>> handlers;
  for (Component* component : object.Components()) {
    if (auto* handler = dynamic_cast<Handler*>(component); handler && component->IsActiveAndEnabled()) {
      handlers.emplace_back(handler);
    }
  }
  return handlers;
}

template <class Handler>
SceneObject* NearestWith(SceneObject* object) {
  while (object && HandlersOn<Handler>(*object).empty()) {
    object = object->Parent();
  }
  return object;
}

// What a handler throws is logged; the others are still called.
template <class Handler, class Call>
void Tell(const Ref<SceneObject>& object, Call call) {
  if (!object) {
    return;
  }
  std::string name = object->Name();
  for (const Ref<Handler>& handler : HandlersOn<Handler>(*object)) {
    Pin pin{LifeOf(handler.Get())};
    if (!handler) {
      continue;
    }
    Log::Guarded(name, [&] { call(*handler); });
  }
}

// A wide window shows everything as large as a phone of its height.
float PhoneWidth() {
  const Vector2 screen = Screen::Size();
  return std::min(screen.x, screen.y * 9 / 16);
}

SceneObject* FindDragged(SceneObject* object, const PointerEvent& event) {
  SceneObject* dragged = nullptr;
  float most = 0.5f;
  for (SceneObject* at = NearestWith<IDrag>(object); at; at = NearestWith<IDrag>(at->Parent())) {
    if (float follows = HandlersOn<IDrag>(*at).front()->FollowsDrag(event); follows > most) {
      dragged = at;
      most = follows;
    }
  }
  return dragged;
}

// A locked control does nothing with the finger that rests on it.
template <class Handler>
bool Answers(const Ref<SceneObject>& object) {
  return object && std::ranges::any_of(HandlersOn<Handler>(*object), [](const Ref<Handler>& handler) {
           const auto* control = dynamic_cast<const Control*>(handler.Get());
           return !control || control->IsInteractable();
         });
}

// A control that was locked when the press began, or meanwhile, isn't clicked by its end.
bool WasPressed(const IPointerClick& handler) {
  const auto* control = dynamic_cast<const Control*>(&handler);
  return !control || control->State() == ControlState::Pressed;
}

}  // namespace

PointerEvents& PointerEvents::Current() {
  static RunLocal<PointerEvents> current;
  return *current;
}

bool PointerEvents::IsOverInterface() {
  PointerEvents& events = Current();
  if (events._pressing) {
    return events._ownsPress;
  }
  if (events._hoverFrame != Time::Frame()) {
    events._hoverFrame = Time::Frame();
    events._hover = Interface::Current().ObjectAt(Pointer::Position()) != nullptr;
  }
  return events._hover;
}

void PointerEvents::Step() {
  Vector2 position = Pointer::Position();
  if (_pressing && !Pointer::Held() && !Pointer::Released()) {
    _pressing = false;  // the release frame still belonged to the press
  }
  if (float notches = Pointer::Wheel(); notches != 0) {
    Tell<IWheel>(NearestWith<IWheel>(Interface::Current().ObjectAt(position)),
                 [&](IWheel& handler) { handler.OnWheel(notches); });
  }
  if (Pointer::Pressed()) {
    if (_pressing) {
      Cancel();  // its finger only rested, and another has taken over
    }
    Press(position);
  } else if (_pressing) {
    Move(position);
  }
  if (Pointer::Released() && _pressing) {
    Pointer::Cancelled() ? Cancel() : Release(position);
  }
  // Whoever holds a tablet rests a thumb on it.
  constexpr double LongestPress = 1.5;
  const bool rests = !_isDrag && Time::UnscaledNow() - _pressedAt > LongestPress;
  if (_pressing && !rests &&
      (Answers<IPointerClick>(_click) || Answers<IPointerDown>(_down) ||
       NearestWith<IDrag>(_event.pressed))) {
    Pointer::Use();
  }
  if (InputField* field = InputField::Focused(); field && Pointer::Back()) {
    Pointer::UseBack();  // as on a phone, where it puts the keyboard away
    field->EndEdit();
  }
}

void PointerEvents::Press(Vector2 position) {
  SceneObject* object = Interface::Current().ObjectAt(position);
  _event = {position, {}, position, object};
  if (selected && !(object && object->IsChildOf(selected))) {
    selected = nullptr;
  }
  _pressing = true;
  _pressedAt = Time::UnscaledNow();
  _ownsPress = object != nullptr;
  _isDrag = false;
  _dragged = nullptr;
  _click = NearestWith<IPointerClick>(object);
  _down = NearestWith<IPointerDown>(object);
  PointerEvent event = _event;
  Tell<IDrag>(NearestWith<IDrag>(object), [&](IDrag& handler) { handler.OnTouch(event); });
  Log::Guarded({}, [&] { pressedAnywhere(object); });
  Tell<IPointerDown>(_down, [&](IPointerDown& handler) { handler.OnPointerDown(event); });
}

void PointerEvents::Move(Vector2 position) {
  const Vector2 before = std::exchange(_event.position, position);
  _event.delta = position - before;
  if (!_ownsPress) {
    return;
  }
  Vector2 way = position - _event.pressPosition;
  float threshold = dragThreshold * PhoneWidth();
  if (!_isDrag && way.Length() > threshold) {
    // What nobody followed so far isn't made up for.
    const bool wasRefused = (before - _event.pressPosition).Length() > threshold;
    _event.dragStart = wasRefused ? before : _event.pressPosition + way * (threshold / way.Length());
    BeginDrag();
  }
  // A finger that rests is heard as well, since it stops what follows it; one that only lifts is no rest.
  if (_dragged && (_event.delta != Vector2{} || Pointer::Held())) {
    PointerEvent event = _event;
    Tell<IDrag>(_dragged, [&](IDrag& handler) { handler.OnDrag(event); });
  }
}

void PointerEvents::BeginDrag() {
  _dragged = FindDragged(_event.pressed, _event);
  if (!_dragged) {
    return;  // nothing to drag that way: a finger may slip and still click
  }
  _isDrag = true;
  _click = nullptr;
  PointerEvent event = _event;
  if (_down && _down != _dragged) {
    Tell<IPointerUp>(std::exchange(_down, nullptr), [&](IPointerUp& handler) { handler.OnPointerUp(event); });
  }
  Tell<IDrag>(_dragged, [&](IDrag& handler) { handler.OnBeginDrag(event); });
}

void PointerEvents::Release(Vector2 position) {
  PointerEvent event = _event;
  Ref<SceneObject> down = std::exchange(_down, nullptr);
  Ref<SceneObject> click = std::exchange(_click, nullptr);
  Ref<SceneObject> dragged = std::exchange(_dragged, nullptr);
  bool onTarget = click && NearestWith<IPointerClick>(Interface::Current().ObjectAt(position)) == click.Get();
  Tell<IPointerUp>(down, [&](IPointerUp& handler) { handler.OnPointerUp(event); });
  if (onTarget) {
    clickedAnywhere();
    Tell<IPointerClick>(click, [&](IPointerClick& handler) {
      if (WasPressed(handler)) handler.OnPointerClick(event);
    });
  }
  Tell<IDrag>(dragged, [&](IDrag& handler) { handler.OnEndDrag(event); });
}

void PointerEvents::Cancel() {
  PointerEvent event = _event;
  _click = nullptr;
  Tell<IPointerUp>(std::exchange(_down, nullptr), [&](IPointerUp& handler) { handler.OnPointerUp(event); });
  Tell<IDrag>(std::exchange(_dragged, nullptr), [&](IDrag& handler) { handler.OnEndDrag(event); });
}

}  // namespace Engine
