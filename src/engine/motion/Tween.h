#pragma once

#include <functional>
#include <memory>

#include "engine/base/Callback.h"
#include "engine/flow/Routine.h"
#include "engine/motion/Ease.h"
#include "engine/motion/TweenValue.h"
#include "engine/objects/Ref.h"

namespace Engine {

class SceneObject;
class TweenBody;

// Back to the start, back and forth, or each pass from where the last one ended, which a sequence can't.
enum class Loop { Restart, Yoyo, Incremental };
inline constexpr int Endless = -1;

// Whose tween it is: a component or scene object, by which its tweens can be ended. They end with it.
class TweenTarget {
 public:
  TweenTarget() = default;
  template <class T>
    requires std::is_class_v<T>
  TweenTarget(T* object)
      : _life(LifeOf(object)), _key(_life.Get() ? static_cast<const void*>(_life.Get()) : object) {}
  template <class T>
    requires std::derived_from<T, Mortal>
  TweenTarget(T& object) : TweenTarget(&object) {}
  template <class T>
  TweenTarget(const Ref<T>& reference) : TweenTarget(reference.Get()) {}

  bool Lives() const { return _life.Lives(); }
  bool operator==(const TweenTarget& other) const { return _key && _key == other._key; }
  Mortal* Object() const { return _life.Get() && _life.Lives() ? _life.Get()->object : nullptr; }

 private:
  LifeRef _life;
  const void* _key = nullptr;
};

// A change over time. It begins in the next tween update, from the value that it finds there:
//   Move(object, {0, 1, 0}, 0.3f).Ease(Ease::OutBack).OnComplete(this, [this] { ... });
//   Sequence().Append(Scale(object, 1.2f, 0.1f)).Join(Fade(group, 0, 0.1f)).AppendInterval(0.2f);
// A Tween is a cheap handle. Once the tween has completed or was killed it is not active and does nothing
// more.
class Tween {
 public:
  Tween() = default;

  // --- how it runs; set before it begins ---
  const Tween& Ease(const Easing& easing) const;
  const Tween& Delay(float seconds) const;
  const Tween& Loops(int count, Loop loop = Loop::Restart) const;  // Endless: until killed
  const Tween& Unscaled(bool unscaled = true) const;               // inside a sequence the outermost decides
  const Tween& Relative() const;  // the end is counted from the start; asked for before From()
  const Tween& From(const TweenValue& start) const;  // jumps there at once
  const Tween& From() const;  // jumps to the end at once and comes back to the present value
  const Tween& Target(const TweenTarget& target) const;

  // --- what a sequence holds ---
  const Tween& Append(const Tween& tween) const;  // after all that is there
  const Tween& Join(const Tween& tween) const;    // together with what was added last
  const Tween& Insert(float at, const Tween& tween) const;
  const Tween& AppendInterval(float seconds) const;
  template <class... Call>
  const Tween& AppendCallback(Call&&... call) const {
    return AddCall(-1, Callback<>(std::forward<Call>(call)...));
  }
  template <class... Call>
  const Tween& InsertCallback(float at, Call&&... call) const {
    return AddCall(at, Callback<>(std::forward<Call>(call)...));
  }

  // --- what it tells; several of one kind are called in the order of adding ---
  template <class... Call>
  const Tween& OnStart(Call&&... call) const {  // the first time it plays, after its delay
    return AddHook(Hook::Start, Callback<>(std::forward<Call>(call)...));
  }
  template <class... Call>
  const Tween& OnUpdate(Call&&... call) const {
    return AddHook(Hook::Update, Callback<>(std::forward<Call>(call)...));
  }
  template <class... Call>
  const Tween& OnComplete(Call&&... call) const {
    return AddHook(Hook::Complete, Callback<>(std::forward<Call>(call)...));
  }
  template <class... Call>
  const Tween& OnKill(Call&&... call) const {  // at its end, completed or not
    return AddHook(Hook::Kill, Callback<>(std::forward<Call>(call)...));
  }

  // --- control ---
  const Tween& Pause() const;
  const Tween& Play() const;
  void Complete() const;  // plays the rest at once; an endless one goes on
  void Kill(bool complete = false) const;

  // --- state ---
  bool IsActive() const;  // neither completed nor killed
  int CompletedLoops() const;
  float Duration() const;  // of one pass, in seconds
  bool operator==(const Tween&) const = default;

  // co_await tween.Ended();  goes on with the tween update that completes it, or the next after a kill
  struct End : Waiter {
    std::shared_ptr<TweenBody> body;
    explicit End(std::shared_ptr<TweenBody> body) : body(std::move(body)) {}
    bool await_ready() const;
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
      Suspend(handle, RoutineHandle::RoutineOf(handle));
    }
    void await_resume() const {}
    void Suspend(std::coroutine_handle<> handle, RoutineState* routine);
  };
  End Ended() const { return End(_body); }

 private:
  friend class TweenBody;
  friend Tween Sequence();
  friend Tween MakeTween(struct TweenTrack track, const TweenValue& to, float seconds);
  enum class Hook { Start, Update, Complete, Kill };

  explicit Tween(std::shared_ptr<TweenBody> body) : _body(std::move(body)) {}
  const Tween& AddHook(Hook hook, Callback<> callback) const;
  const Tween& AddCall(float at, Callback<> callback) const;

  std::shared_ptr<TweenBody> _body;
};

// An empty sequence. Callbacks and tweens run in the order of their time, however long a frame is.
Tween Sequence();

// Ends all tweens of a target, also those inside sequences; the sequences go on.
void KillTweens(const TweenTarget& target, bool complete = false);
// Of the object and of all its components.
void KillTweensOn(SceneObject& object, bool complete = false);

// The tweens of the run. The frame loop calls Update after the components' update and the routines.
class Tweens {
 public:
  static void Update();
  static int Count();
};

// What a tween reads and writes.
struct TweenTrack {
  TweenTarget target;
  std::function<TweenValue()> get;
  std::function<void(const TweenValue&)> set;
  // Where the value is at a share of the way; none: on the straight line.
  std::function<TweenValue(const TweenValue& from, const TweenValue& to, double share)> way;
};
Tween MakeTween(TweenTrack track, const TweenValue& to, float seconds);

// Any value of an owner, by methods or by lambdas:
//   Animate(this, &Bar::Value, &Bar::SetValue, 0.7f, 0.4f);
template <class Owner, class Get, class Set>
  requires(std::invocable<Get&> || std::invocable<Get&, Owner*>)
Tween Animate(Owner* owner, Get get, Set set, const TweenValue& to, float seconds) {
  auto read = [=]() mutable {
    if constexpr (std::invocable<Get&>) {
      return get();
    } else {
      return std::invoke(get, owner);
    }
  };
  using Value = std::remove_cvref_t<decltype(read())>;
  auto write = [=, life = LifeOf(owner)](const TweenValue& value) mutable {
    if (Pin pin{life}) {
      if constexpr (std::invocable<Set&, Value>) {
        set(value.As<Value>());
      } else {
        std::invoke(set, owner, value.As<Value>());
      }
    }
  };
  return MakeTween({owner, [read]() mutable { return TweenValue(read()); }, write, nullptr}, to, seconds);
}

// A number, vector or colour that runs from one value to another:
//   Animate(this, 0.f, height, 0.5f, [this](float value) { ... });
template <class Owner, class Value, class Set>
  requires(std::convertible_to<Value, TweenValue> && std::invocable<Set&, Value>)
Tween Animate(Owner* owner, Value from, std::type_identity_t<Value> to, float seconds, Set set) {
  auto write = [set, life = LifeOf(owner)](const TweenValue& value) mutable {
    if (Pin pin{life}) {
      set(value.As<Value>());
    }
  };
  return MakeTween({owner, [from] { return TweenValue(from); }, write, nullptr}, to, seconds);
}

}  // namespace Engine
