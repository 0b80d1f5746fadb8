/*
 * Connects the Tween handles with the bodies that they share, and drives all bodies of the run.
 * Sequence and MakeTween put a body into the TweenList; Tweens::Update advances those that aren't
 * nested, sorts out the ended ones, and resumes waiting routines last. Handle methods change the
 * shared body, so every copy of a handle sees the change. Settings do nothing on an empty handle,
 * while the methods that fill a sequence throw on anything else.
 */
#include "engine/motion/Tween.h"

#include "engine/base/Errors.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/motion/TweenBody.h"
#include "engine/objects/SceneObject.h"

namespace Engine {
namespace {

ValueTween* AsValue(const std::shared_ptr<TweenBody>& body) {
  return dynamic_cast<ValueTween*>(body.get());
}

SequenceTween& AsSequence(const std::shared_ptr<TweenBody>& body) {
  if (auto* sequence = dynamic_cast<SequenceTween*>(body.get())) {
    return *sequence;
  }
  throw InvalidOperationError("Only a sequence holds other tweens.");
}

void Finish(TweenBody& tween, bool complete) {
  // Complete does nothing to a tween without an end, so such a one is killed instead of being left
  // running.
  if (complete && !std::isinf(tween.Length())) {
    tween.Complete();
  } else {
    tween.Kill();
  }
}

void KillWhere(TweenBody& tween, bool complete, const std::function<bool(const TweenBody&)>& isMeant) {
  if (tween.IsOver()) {
    return;
  }
  if (isMeant(tween)) {
    // No need to look inside: ending a sequence ends its inner tweens too.
    Finish(tween, complete);
  } else {
    tween.ForEachInside([&](TweenBody& inner) { KillWhere(inner, complete, isMeant); });
  }
}

void KillAllWhere(bool complete, const std::function<bool(const TweenBody&)>& isMeant) {
  auto& tweens = TweenList::Current().tweens;
  for (std::size_t i = 0, count = tweens.size(); i < count; ++i) {  // callbacks may add more
    TweenBody& tween = *tweens[i];
    // A nested tween stays in the list until the next update; it is reached through its sequence
    // instead.
    if (!tween.nested) {
      KillWhere(tween, complete, isMeant);
    }
  }
}

}  // namespace

const Tween& Tween::Ease(const Easing& easing) const {
  if (_body) {
    _body->easing = easing;
  }
  return *this;
}

const Tween& Tween::Delay(float seconds) const {
  if (_body) {
    _body->delay = std::max(seconds, 0.f);
  }
  return *this;
}

const Tween& Tween::Loops(int count, Loop loop) const {
  if (_body) {
    // Any negative count means endless, and 0 still plays once.
    _body->loops = count < 0 ? Endless : std::max(count, 1);
    _body->loop = loop;
  }
  return *this;
}

const Tween& Tween::Unscaled(bool unscaled) const {
  if (_body) {
    _body->unscaled = unscaled;
  }
  return *this;
}

const Tween& Tween::Relative() const {
  if (auto* tween = AsValue(_body)) {
    tween->SetRelative();
  }
  return *this;
}

const Tween& Tween::From(const TweenValue& start) const {
  if (auto* tween = AsValue(_body)) {
    tween->SetStart(start);
  }
  return *this;
}

const Tween& Tween::From() const {
  if (auto* tween = AsValue(_body)) {
    tween->SwapEnds();
  }
  return *this;
}

const Tween& Tween::Target(const TweenTarget& target) const {
  if (_body) {
    _body->target = target;
  }
  return *this;
}

const Tween& Tween::Append(const Tween& tween) const {
  SequenceTween& sequence = AsSequence(_body);
  sequence.Insert(sequence.duration, tween._body);
  return *this;
}

const Tween& Tween::Join(const Tween& tween) const {
  SequenceTween& sequence = AsSequence(_body);
  sequence.Insert(sequence.LastStart(), tween._body);
  return *this;
}

const Tween& Tween::Insert(float at, const Tween& tween) const {
  AsSequence(_body).Insert(at, tween._body);
  return *this;
}

const Tween& Tween::AppendInterval(float seconds) const {
  AsSequence(_body).Wait(seconds);
  return *this;
}

const Tween& Tween::AddCall(float at, Callback<> callback) const {
  SequenceTween& sequence = AsSequence(_body);
  // AppendCallback passes -1, which stands for the present end of the sequence.
  sequence.Insert(at < 0 ? sequence.duration : at, std::move(callback));
  return *this;
}

const Tween& Tween::AddHook(Hook hook, Callback<> callback) const {
  if (_body) {
    _body->AddHook(hook, std::move(callback));
  }
  return *this;
}

const Tween& Tween::Pause() const {
  if (_body) {
    _body->paused = true;
  }
  return *this;
}

const Tween& Tween::Play() const {
  if (_body) {
    _body->paused = false;
  }
  return *this;
}

void Tween::Complete() const {
  if (IsActive()) {
    // This works on a paused tween too, since pausing only stops Advance.
    _body->Complete();
  }
}

void Tween::Kill(bool complete) const {
  if (IsActive()) {
    Finish(*_body, complete);
  }
}

bool Tween::IsActive() const {
  return _body && !_body->IsOver();
}
int Tween::CompletedLoops() const {
  return _body ? _body->Passes() : 0;
}
float Tween::Duration() const {
  return _body ? static_cast<float>(_body->duration) : 0;
}

bool Tween::End::await_ready() const {
  return !body || body->IsOver();
}

void Tween::End::Suspend(std::coroutine_handle<> handle, RoutineState* routine) {
  // Kill hands this list over to TweenList::wake, and the update resumes it from there.
  if (!body->waiters) {
    body->waiters = std::make_shared<WaitList>();
  }
  WaitIn(*body->waiters, handle, routine);
}

Tween Sequence() {
  auto body = std::make_shared<SequenceTween>();
  TweenList::Current().tweens.push_back(body);
  return Tween(std::move(body));
}

Tween MakeTween(TweenTrack track, const TweenValue& to, float seconds) {
  auto body = std::make_shared<ValueTween>(std::move(track), to);
  // At 0 seconds the end value is set in the first update in which the tween plays.
  body->duration = std::max(seconds, 0.f);
  TweenList::Current().tweens.push_back(body);
  return Tween(std::move(body));
}

void KillTweens(const TweenTarget& target, bool complete) {
  // Targets without a key never compare equal, so an empty target ends nothing.
  KillAllWhere(complete, [&](const TweenBody& tween) { return tween.target == target; });
}

void KillTweensOn(SceneObject& object, bool complete) {
  KillAllWhere(complete, [&](const TweenBody& tween) {
    // Null once the target is gone; such a tween is left for GoTo to end.
    Mortal* target = tween.target.Object();
    auto* component = dynamic_cast<Component*>(target);
    return target &&
           (target == static_cast<Mortal*>(&object) || (component && &component->Object() == &object));
  });
}

TweenList& TweenList::Current() {
  static RunLocal<TweenList> list;
  return *list;
}

// Callbacks may hold handles of their own tweens.
TweenList::~TweenList() {
  for (const auto& tween : tweens) {
    tween->Release();
  }
}

int Tweens::Count() {
  const auto& tweens = TweenList::Current().tweens;
  // Ended tweens remain in the list until the update removes them, so they have to be left out
  // here.
  return static_cast<int>(
      std::count_if(tweens.begin(), tweens.end(), [](const auto& t) { return !t->nested && !t->IsOver(); }));
}

void Tweens::Update() {
  TweenList& list = TweenList::Current();
  // A callback that calls Update would otherwise advance the tweens twice and rebuild the list
  // under the loop.
  if (list.updating) {
    return;
  }
  list.updating = true;
  double scaled = Time::Delta(), unscaled = Time::UnscaledDelta();
  // By index and with the count taken before, because a callback may add tweens and make the
  // vector move.
  for (std::size_t i = 0, count = list.tweens.size(); i < count; ++i) {  // new ones begin in the next update
    TweenBody& tween = *list.tweens[i];
    if (!tween.nested) {
      tween.Advance(tween.unscaled ? unscaled : scaled);
    }
  }

  std::vector<std::shared_ptr<TweenBody>> going, over;
  going.reserve(list.tweens.size());
  for (auto& tween : list.tweens) {
    if (!tween->nested) {  // those belong to their sequence
      (tween->IsOver() ? over : going).push_back(std::move(tween));
    }
  }
  // The new list is in place before anything is released, so a tween made while callbacks are
  // destroyed isn't lost.
  list.tweens = std::move(going);
  for (const auto& tween : over) {
    tween->Release();
  }
  list.updating = false;

  // The exchange leaves an empty list behind: a routine resumed here may kill further tweens,
  // whose waiters then go on in the next update.
  for (const auto& waiters : std::exchange(list.wake, {})) {
    waiters->ResumeAll();
  }
}

}  // namespace Engine
