/*
 * Plays named states whose clips are laid over the values the animated objects had before. Each
 * Update lets Decide choose a state by the rules, then Advance moves the time, raises the marks it
 * passes and has Show write the pose. Play puts the old rest values back before it switches.
 * Listeners run in the middle of this and may call Play themselves, so _plays is compared
 * afterwards to notice it.
 */
#include "engine/motion/Animator.h"

#include <algorithm>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/draw/PictureRenderer.h"
#include "engine/draw/WorldLabel.h"
#include "engine/objects/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Group.h"

namespace Engine {
namespace {

// Of what the object itself shows, in the world or in the interface; nullptr when it shows nothing.
Color* ColorOf(const SceneObject& object) {
  if (auto* picture = object.Get<PictureRenderer>()) {
    return &picture->color;
  }
  if (auto* label = object.Get<WorldLabel>()) {
    return &label->color;
  }
  if (auto* graphic = object.Get<Graphic>()) {
    return &graphic->color;
  }
  return nullptr;
}

float AlphaOf(const SceneObject& object) {
  // A group goes before the object's own colour here and in SetAlphaOf, so a rest value returns to
  // where it was read.
  if (auto* group = object.Get<Group>()) {
    return group->Alpha();
  }
  const Color* color = ColorOf(object);
  return color ? color->a : 1;
}

void SetAlphaOf(const SceneObject& object, float alpha) {
  if (auto* group = object.Get<Group>()) {
    group->SetAlpha(alpha);
  } else if (Color* color = ColorOf(object)) {
    color->a = alpha;
  }
}

TweenValue Read(const SceneObject& object, Clip::Property property) {
  switch (property) {
    case Clip::Property::Move:
      return object.LocalPosition();
    case Clip::Property::Rotate:
      return object.LocalAngles();
    case Clip::Property::Scale:
      return object.LocalScale();
    case Clip::Property::Fade:
      return AlphaOf(object);
  }
  return {};
}

void Write(SceneObject& object, Clip::Property property, const TweenValue& value) {
  switch (property) {
    case Clip::Property::Move:
      return object.SetLocalPosition(value.As<Vector3>());
    case Clip::Property::Rotate:
      return object.SetLocalAngles(value.As<Vector3>());
    case Clip::Property::Scale:
      return object.SetLocalScale(value.As<Vector3>());
    case Clip::Property::Fade:
      return SetAlphaOf(object, value.As<float>());
  }
}

// Clip values are relative to the rest value for moves, turns and scales, while a fade replaces
// it. A lone angle of 15 becomes (0, 0, 15) before it is added.
TweenValue OverRest(const TweenValue& rest, const TweenValue& value, Clip::Property property) {
  switch (property) {
    case Clip::Property::Move:
      return rest.Plus(value);
    case Clip::Property::Rotate:  // a single angle turns in the picture plane
      return rest.Plus(value.count == 1 ? TweenValue(0, 0, value.numbers[0]) : value);
    case Clip::Property::Scale:
      return (value.Like(rest).As<Vector3>() * rest.As<Vector3>());
    default:
      return value.Like(rest);
  }
}

}  // namespace

void Animator::OnEnable() {
  Component::OnEnable();
  if (!_awaited.empty()) {
    Play(std::exchange(_awaited, {}), _awaitedTimes);
  } else if (!states.empty()) {
    Play(states.front().name);
  }
}

void Animator::Play(std::string_view name, int times) {
  const auto state = std::ranges::find(states, name, &State::name);
  if (state == states.end()) {
    Log::Warning("The animator has no state '" + std::string(name) + "'.", Name());
    return;
  }
  if (!IsActiveAndEnabled()) {
    // Remembered until OnEnable plays it; a later call while disabled replaces it.
    _awaited = name;
    _awaitedTimes = times;
    return;
  }
  // Has to come before _state changes, because it walks the tracks of the old state.
  Rest();
  _state = static_cast<int>(state - states.begin());
  _passesLeft = times < 0 ? state->times : times;
  _time = 0;
  _ended = false;
  // Counts even when the same state starts again, so a restart by a listener is noticed too.
  ++_plays;
  Show();
  // The start of the range is excluded, so -1 lets marks at time 0 be raised at once.
  RaiseEvents(-1, 0);
}

void Animator::SetTrigger(const std::string& name) {
  _triggers.insert(name);
  Decide();
}

void Animator::ResetTrigger(const std::string& name) {
  _triggers.erase(name);
}

void Animator::SetBool(const std::string& name, bool on) {
  _bools[name] = on;
  Decide();
}

bool Animator::GetBool(const std::string& name) const {
  auto found = _bools.find(name);
  return found != _bools.end() && found->second;
}

void Animator::Decide() {
  if (!IsActiveAndEnabled()) {
    // Triggers stay stored and are weighed by the first Update after enabling.
    return;
  }
  for (const Rule& rule : rules) {
    if (rule.trigger.empty() && rule.toggle.empty()) {
      continue;
    }
    // A rule with a trigger may restart the state it is already in. One with only a toggle must
    // not, or it would restart that state in every Update while the toggle fits.
    bool fits = (rule.from.empty() || rule.from == CurrentState()) &&
                (rule.trigger.empty() ? rule.to != CurrentState() : _triggers.contains(rule.trigger)) &&
                (rule.toggle.empty() || GetBool(rule.toggle) == rule.on);
    if (fits) {
      // Used up before Play, whose events may lead a listener back into Decide.
      _triggers.erase(rule.trigger);
      Play(std::string(rule.to));
      return;
    }
  }
}

const std::string& Animator::CurrentState() const {
  static const std::string none;
  const State* state = Current();
  return state ? state->name : none;
}

float Animator::Length() const {
  return Current() ? Current()->clip.Length() : 0;
}

void Animator::Update() {
  Decide();
  const State* state = Current();
  // An endless clip without length just holds its pose; Advance would take it as ended.
  bool still = !state || _ended || (_passesLeft == 0 && state->clip.Length() <= 0);
  if (!still) {
    Advance((unscaled ? Time::UnscaledDelta() : Time::Delta()) * speed * state->speed);
  }
}

void Animator::Advance(double seconds) {
  const int play = _plays;
  const double length = Length();
  double to = _time + seconds;
  // Each turn finishes one pass. With length 1, time 0.8, a step of 0.5 and two passes left, marks
  // after 0.8 up to 1 are raised, one pass remains and `to` becomes 0.3; the marks up to 0.3
  // follow below.
  while (to >= length && !_ended) {
    if (!RaiseEvents(_time, length)) {
      return;
    }
    if (_passesLeft == 1 || length <= 0) {
      _ended = true;
      to = length;
    } else {
      // Zero passes left means endless, and the maximum keeps it at zero.
      _passesLeft = std::max(_passesLeft - 1, 0);
      to -= length;
      _time = -1;  // events at the very beginning belong to each pass
    }
  }
  if (!_ended && !RaiseEvents(_time, to)) {
    return;
  }
  _time = to;
  Show();
  if (!_ended) {
    return;
  }
  // Copied because a listener of onEnd may change the current state. If it does, its choice stands
  // and `next` is dropped.
  std::string name = CurrentState(), next = Current()->next;
  onEnd.RaiseGuarded([&](std::exception_ptr error) { Log::Exception(error, Name()); }, name);
  if (play == _plays && !next.empty()) {
    Play(next);
  }
}

// After `from`, up to `to`. False when a listener has started something else.
bool Animator::RaiseEvents(double from, double to) {
  const int play = _plays;
  // Collected first, as a listener may switch to another clip while the marks are being raised.
  std::vector<Clip::Mark> due;
  for (const Clip::Mark& mark : Current()->clip.Events()) {
    if (mark.time > from && mark.time <= to) {
      due.push_back(mark);
    }
  }
  for (const Clip::Mark& mark : due) {
    onEvent.RaiseGuarded([&](std::exception_ptr error) { Log::Exception(error, Name()); }, mark.name);
    // The remaining marks belong to a state that is no longer playing. Advance stops as well, so
    // it doesn't overwrite the time that Play has set.
    if (play != _plays || IsDestroyed()) {
      return false;
    }
  }
  return true;
}

void Animator::Show() {
  for (const Clip::Track& track : Current()->clip.Tracks()) {
    Part& part = PartOf(track);
    if (part.object) {
      Write(*part.object, part.property,
            OverRest(part.rest, track.At(static_cast<float>(_time)), part.property));
    }
  }
}

void Animator::Rest() {
  if (!Current()) {
    return;
  }
  for (const Clip::Track& track : Current()->clip.Tracks()) {
    Part& part = PartOf(track);
    if (part.object) {
      Write(*part.object, part.property, part.rest);
    }
  }
  // The next state reads its rest values afresh.
  _parts.clear();  // others may move the object between two states
}

// Rest values are read at a track's first use after Play, before anything is written to it. The
// reference holds only until the next call, which may grow _parts.
Animator::Part& Animator::PartOf(const Clip::Track& track) {
  for (Part& part : _parts) {
    if (part.property == track.property && part.path == track.path) {
      return part;
    }
  }
  SceneObject* object = track.path.empty() ? &Object() : Object().Find(track.path);
  if (!object) {
    Log::Warning("The animator finds no '" + track.path + "' below its object.", Name());
  }
  // A missing object is stored too, so the warning comes once per play and not in every frame.
  _parts.push_back(
      {track.path, track.property, object, object ? Read(*object, track.property) : TweenValue()});
  return _parts.back();
}

}  // namespace Engine
