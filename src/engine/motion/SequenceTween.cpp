/*
 * Plays tweens and callbacks along one time line, forwards and backwards. Add turns an entry into
 * events sorted by time. Show maps a pass to a moment, and Walk or WalkBack takes the events
 * between _at and that moment one by one, with _next counting those already passed. Tweens between
 * their start and end events are listed in _running and follow through MoveRunning.
 */
#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/motion/TweenBody.h"

namespace Engine {

void SequenceTween::Insert(double at, std::shared_ptr<TweenBody> tween) {
  if (!tween || tween->IsOver()) {
    return;  // nothing to play: takes no time
  }
  if (tween.get() == this || tween->nested) {
    throw InvalidOperationError("The tween is part of a sequence already.");
  }
  tween->nested = true;
  at = std::max(at, _at);  // never into the past of a running sequence
  // The length is read once, here, so delay and loops have to be set before: they don't move the
  // end event afterwards.
  double end = at + tween->Length();
  Add({at, std::move(tween), {}}, end);
}

void SequenceTween::Insert(double at, Callback<> callback) {
  at = std::max(at, _at);
  Add({at, nullptr, std::move(callback)}, at);
}

void SequenceTween::Wait(double seconds) {
  // A Join after a wait starts together with it: at duration 0.5, a wait of 0.2 lets Join begin at
  // 0.5 and Append at 0.7.
  _lastStart = duration;
  duration += std::max(seconds, 0.0);
}

void SequenceTween::Add(Entry entry, double end) {
  int index = static_cast<int>(_entries.size());
  auto add = [&](Event event) {
    // Equal times keep the order of adding, so a tween of no length still starts before it ends.
    auto place = std::upper_bound(_events.begin(), _events.end(), event.time,
                                  [](double time, const Event& other) { return time < other.time; });
    _events.insert(place, event);
  };
  add({entry.start, index, false});
  if (entry.tween) {
    add({end, index, true});
  }
  _lastStart = entry.start;
  _entries.push_back(std::move(entry));
  duration = std::max(duration, end);
}

void SequenceTween::Show(int pass, double at, bool quietly) {
  if (at < 0) {
    WalkBack(0, quietly);
    _turnedAt = -1;
    return;
  }
  bool plain = std::isinf(duration) || duration <= 0;
  // An easing may overshoot, but there is nothing to play outside the duration.
  double to = plain ? at : std::clamp(duration * EasedShare(pass, at), 0.0, duration);
  to < _at ? WalkBack(to, quietly) : Walk(to, quietly);
}

void SequenceTween::Turn(int fromPass, int toPass) {
  if (loop == Loop::Yoyo) {
    _turnedAt = _at;
    return;
  }
  bool forward = toPass > fromPass;
  forward ? WalkBack(0, true) : Walk(duration, true);
}

// From event to event, so that each finds everything as it stands at its own moment.
void SequenceTween::Walk(double to, bool quietly) {
  while (_next < _events.size() && _events[_next].time <= to + Slack) {
    // A copy, since a callback may insert events and so move the vector.
    Event event = _events[_next];
    if (event.time > _at) {
      // From 0.9 to 1.2, with A ending and B starting at 1: A is first moved to its end, then B
      // starts at 0 and is moved to 0.2.
      MoveRunning(event.time, quietly);
      if (IsOver()) {
        return;
      }
    }
    ++_next;
    TweenBody* tween = _entries[event.entry].tween.get();
    if (!tween) {
      CallEntry(event.entry, event.time, quietly);
    } else if (event.end) {
      std::erase(_running, event.entry);
    } else {
      _running.push_back(event.entry);
      tween->GoTo(0, quietly);
    }
    if (IsOver()) {
      return;
    }
  }
  if (to > _at) {
    MoveRunning(to, quietly);
  }
}

void SequenceTween::WalkBack(double to, bool quietly) {
  // Going to 0 also undoes the events at 0, which the comparison alone would leave.
  while (_next > 0 && (_events[_next - 1].time > to + Slack || to <= 0)) {
    Event event = _events[_next - 1];
    if (event.time < _at) {
      MoveRunning(event.time, quietly);
      if (IsOver()) {
        return;
      }
    }
    --_next;
    if (!_entries[event.entry].tween) {
      CallEntry(event.entry, event.time, quietly);
    } else if (event.end) {
      _running.push_back(event.entry);
    } else {
      _entries[event.entry].tween->GoTo(-1, quietly);
      std::erase(_running, event.entry);
    }
    if (IsOver()) {
      return;
    }
  }
  if (to < _at) {
    MoveRunning(to, quietly);
  }
}

void SequenceTween::MoveRunning(double to, bool quietly) {
  _at = to;
  for (std::size_t i = 0; i < _running.size() && !IsOver(); ++i) {
    const Entry& entry = _entries[_running[i]];
    // Walk takes events up to Slack early, so a start can lie slightly ahead of `to`; a negative
    // moment would count as not begun.
    entry.tween->GoTo(std::max(to - entry.start, 0.0), quietly);
  }
}

void SequenceTween::CallEntry(int entry, double time, bool quietly) {
  bool justCalled = time == _turnedAt;
  if (quietly || justCalled) {
    return;
  }
  Log::Guarded("tween", Callback<>(_entries[entry].callback));
}

void SequenceTween::ForEachInside(const std::function<void(TweenBody&)>& action) {
  for (std::size_t i = 0; i < _entries.size(); ++i) {
    if (auto tween = _entries[i].tween) {
      action(*tween);
    }
  }
}

void SequenceTween::Release() {
  TweenBody::Release();
  ForEachInside([](TweenBody& inner) { inner.Release(); });
  _entries.clear();
  _events.clear();
  _running.clear();
}

}  // namespace Engine
