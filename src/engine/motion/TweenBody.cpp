/*
 * Moves a tween to any moment of its own time and calls its hooks on the way. GoTo begins it when
 * its delay is over, Place finds the pass and the moment in it, and MoveTo shows each pass in
 * between through Show and Turn. Grant then carries out what callbacks asked for meanwhile.
 * ValueTween supplies the values, and Kill is the one way to the end.
 */
#include "engine/motion/TweenBody.h"

#include <cmath>
#include <limits>

#include "engine/base/Log.h"
#include "engine/base/Run.h"

namespace Engine {

void TweenBody::AddHook(Tween::Hook hook, Callback<> callback) {
  if (callback && !_over) {
    _hooks.emplace_back(hook, std::move(callback));
    _heard |= 1u << static_cast<int>(hook);
  }
}

void TweenBody::Call(Tween::Hook hook) {
  if (!(_heard & 1u << static_cast<int>(hook))) {
    return;
  }
  for (std::size_t i = 0; i < _hooks.size(); ++i) {  // callbacks may add more
    if (_hooks[i].first == hook) {
      // The callback is copied, since it may add hooks and so move the vector while it runs.
      Log::Guarded("tween", Callback<>(_hooks[i].second));
    }
  }
}

double TweenBody::Length() const {
  // The delay counts once: 0.5 and three passes of 1 make 3.5.
  return loops == Endless ? std::numeric_limits<double>::infinity() : delay + duration * loops;
}

double TweenBody::EasedShare(int pass, double at) const {
  double share = duration > 0 ? std::clamp(at / duration, 0.0, 1.0) : at < 0 ? 0 : 1;
  // Odd passes of a yoyo run the same curve backwards: a quarter into pass 1 gives the easing
  // 0.75.
  return easing.At(loop == Loop::Yoyo && pass % 2 == 1 ? 1 - share : share);
}

void TweenBody::Advance(double seconds) {
  if (!paused && !_over) {
    GoTo(_moment + seconds, false);
  }
}

void TweenBody::GoTo(double moment, bool quietly) {
  if (_over || _busy) {
    return;
  }
  if (!IsAlive()) {
    Kill();
    return;
  }
  _moment = moment;
  bool before = moment + Slack < delay;
  // Still waiting: nothing to show. Moved back into the delay from later, it goes on below and
  // shows its start again.
  if (before && _before) {
    return;
  }
  _before = before;
  _busy = true;
  // Only once, so that a rewound tween keeps its first start and end values.
  if (!_begun) {
    _begun = true;
    try {
      Begin();
    } catch (...) {
      Fail(std::current_exception());
    }
    if (!_over) {
      Call(Tween::Hook::Start);
    }
  }

  if (!_over) {
    auto [pass, at] = Place(moment - delay);
    MoveTo(pass, at, quietly);
  }
  // Cleared before Grant, whose Complete needs GoTo, and GoTo refuses while busy.
  _busy = false;
  Grant();
}

// The pass and the moment in it, after `played` seconds; below 0: not begun.
std::pair<int, double> TweenBody::Place(double played) const {
  if (played + Slack < 0) {
    return {0, played};
  }
  if (loops != Endless && played + Slack >= duration * loops) {
    // The very end belongs to the last pass: three passes of 1 give pass 2 at 1, not pass 3 at 0.
    return {loops - 1, duration};
  }
  if (duration <= 0 || std::isinf(duration)) {
    return {_pass, std::max(played, 0.0)};
  }
  // With passes of 1, 2.5 gives pass 2 at 0.5; 0.999995 counts as pass 1, and its slightly
  // negative rest becomes 0.
  int pass = static_cast<int>((played + Slack) / duration);
  return {pass, std::max(played - pass * duration, 0.0)};
}

void TweenBody::MoveTo(int pass, double at, bool quietly) {
  while (_pass < pass) {
    // Each pass is played to its end, so a long frame skips no callbacks of a sequence.
    Show(_pass, duration, quietly);
    if (_over) {
      return;
    }
    _passes = _pass + 1;
    Turn(_pass, _pass + 1);
    ++_pass;
    if (_over) {
      return;
    }
  }
  while (_pass > pass && !_over) {
    Show(_pass, 0, quietly);
    Turn(_pass, _pass - 1);
    --_pass;
  }
  if (!_over) {
    Show(pass, at, quietly);
  }
  if (_over) {
    return;
  }
  bool wasFinished = _finished;
  _finished = _moment + Slack >= Length();  // a sequence may have grown meanwhile
  _passes = _finished ? loops : pass;
  if (quietly) {
    return;
  }
  Call(Tween::Hook::Update);
  if (_finished && !wasFinished && !_over) {
    Call(Tween::Hook::Complete);
  }
}

// What its own callbacks asked for while it was moving, and its end.
void TweenBody::Grant() {
  bool shallComplete = std::exchange(_shallComplete, false);
  if (_over) {
    return;
  }
  if (shallComplete && !_finished) {
    Complete();
  } else if (_finished && !nested) {
    // A nested tween stays alive at its end, because its sequence may move it back.
    Kill();
  }
}

void TweenBody::Complete() {
  if (std::isinf(Length())) {
    return;
  }
  if (_busy) {
    _shallComplete = true;
    return;
  }
  GoTo(Length(), false);
  if (nested) {
    Kill();  // its sequence must not move it back
  }
}

void TweenBody::Kill() {
  if (_over) {
    return;
  }
  // Set first, so that a Kill from an inner tween or a hook returns at once.
  _over = true;
  ForEachInside([](TweenBody& inner) { inner.Kill(); });
  Call(Tween::Hook::Kill);
  if (waiters && Run::Exists()) {
    TweenList::Current().wake.push_back(std::move(waiters));
  }
}

void TweenBody::Fail(std::exception_ptr error) {
  Log::Exception(error, "tween");
  Kill();
}

ValueTween::ValueTween(TweenTrack track, const TweenValue& to) : _track(std::move(track)), _to(to) {
  target = _track.target;
}

void ValueTween::SetStart(const TweenValue& start) {
  if (!IsAlive()) {
    return;
  }
  _from = start.Like(_track.get());
  _hasStart = true;
  _track.set(_from);
}

void ValueTween::SwapEnds() {
  if (!IsAlive()) {
    return;
  }
  TweenValue present = _track.get();
  TweenValue end = _to.Like(present);
  _to = present;
  // From 5 with a relative 2 it starts at 7 and ends at 5. The flag is then cleared, or Begin
  // would add the start to the end again.
  SetStart(_relative ? present.Plus(end) : end);
  _relative = false;
}

void ValueTween::Begin() {
  if (!_hasStart) {
    _from = _track.get();
  }
  _to = _to.Like(_from);
  if (_relative) {
    _to = _from.Plus(_to);
  }
}

void ValueTween::Show(int pass, double at, bool) {
  double share = EasedShare(pass, at);
  TweenValue value = _track.way ? _track.way(_from, _to, share) : _from.Towards(_to, share);
  if (loop == Loop::Incremental && pass != 0) {
    // Each pass adds the whole way once more: from 0 to 10, halfway through pass 2, gives 5 + 2 *
    // 10 = 25.
    value = value.Plus(_to.Plus(_from, -1), pass);
  }
  try {
    _track.set(value);
  } catch (...) {
    Fail(std::current_exception());
  }
}

void ValueTween::Release() {
  TweenBody::Release();
  // The functions may hold objects or handles, which would otherwise live as long as the last
  // handle.
  _track = {};
}

}  // namespace Engine
