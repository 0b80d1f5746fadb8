#pragma once

#include <utility>
#include <vector>

#include "engine/motion/Tween.h"

namespace Engine {

// What a tween's handles share: its settings, its place in time and its callbacks. Every tween can be moved
// to any moment of itself, forwards or backwards; sequences are built on that.
class TweenBody {
 public:
  // Float sums of frame times fall a little short of round moments.
  static constexpr double Slack = 1e-5;

  virtual ~TweenBody() = default;

  double duration = 0;  // of one pass
  double delay = 0;
  int loops = 1;
  Loop loop = Loop::Restart;
  Easing easing;
  TweenTarget target;
  bool unscaled = false;
  bool paused = false;
  bool nested = false;  // inside a sequence, which moves it

  void AddHook(Tween::Hook hook, Callback<> callback);

  // The whole length with delay and all passes; infinite when endless.
  double Length() const;
  void Advance(double seconds);
  // To a moment of its own, counted from before the delay. Quietly: without callbacks.
  void GoTo(double moment, bool quietly);
  void Complete();
  void Kill();

  bool IsOver() const { return _over; }
  int Passes() const { return _passes; }
  virtual void ForEachInside(const std::function<void(TweenBody&)>&) {}

  // Lets go of everything that it holds; its handles may live on.
  virtual void Release() { _hooks.clear(); }

  std::shared_ptr<WaitList> waiters;  // made when somebody waits

 protected:
  virtual bool IsAlive() const { return target.Lives(); }
  virtual void Begin() {}
  // Shows the moment `at` seconds into a pass; below 0: as it was before the first.
  virtual void Show(int pass, double at, bool quietly) = 0;
  // Between two passes: it stands at the end of the one and has to get to the beginning of the other, or
  // back.
  virtual void Turn(int /*fromPass*/, int /*toPass*/) {}

  double EasedShare(int pass, double at) const;
  void Fail(std::exception_ptr error);

 private:
  void Call(Tween::Hook hook);
  std::pair<int, double> Place(double played) const;
  void MoveTo(int pass, double at, bool quietly);
  void Grant();

  std::vector<std::pair<Tween::Hook, Callback<>>> _hooks;
  double _moment = 0;
  int _pass = 0;        // the one that it is in
  int _passes = 0;      // completed ones
  unsigned _heard = 0;  // a bit for each kind of hook
  bool _before = true;  // it stands before its beginning, or in its delay
  bool _begun = false, _finished = false, _over = false, _busy = false;
  bool _shallComplete = false;  // asked for by one of its own callbacks
};

class ValueTween final : public TweenBody {
 public:
  ValueTween(TweenTrack track, const TweenValue& to);

  void SetRelative() { _relative = true; }
  void SetStart(const TweenValue& start);
  void SwapEnds();
  void Release() override;

 private:
  bool IsAlive() const override { return target.Lives() && _track.target.Lives(); }
  void Begin() override;
  void Show(int pass, double at, bool quietly) override;

  TweenTrack _track;
  TweenValue _from, _to;
  bool _relative = false, _hasStart = false;
};

class SequenceTween final : public TweenBody {
 public:
  SequenceTween() { easing = Ease::Linear; }

  void Insert(double at, std::shared_ptr<TweenBody> tween);
  void Insert(double at, Callback<> callback);
  void Wait(double seconds);
  double LastStart() const { return _lastStart; }

  void ForEachInside(const std::function<void(TweenBody&)>& action) override;
  void Release() override;

 private:
  struct Entry {
    double start;
    std::shared_ptr<TweenBody> tween;  // or a callback
    Callback<> callback;
  };
  // A moment at which something begins, ends or is called.
  struct Event {
    double time;
    int entry;
    bool end;
  };

  void Show(int pass, double at, bool quietly) override;
  void Turn(int fromPass, int toPass) override;
  void Add(Entry entry, double end);
  void Walk(double to, bool quietly);
  void WalkBack(double to, bool quietly);
  void MoveRunning(double to, bool quietly);
  void CallEntry(int entry, double time, bool quietly);

  std::vector<Entry> _entries;
  std::vector<Event> _events;  // by time, then in the order of adding
  std::vector<int> _running;   // entries whose tween is under way at _at
  std::size_t _next = 0;       // the first event after _at
  double _at = 0;
  double _lastStart = 0;
  double _turnedAt = -1;  // where a back and forth loop last turned: callbacks there have just been called
};

// The tweens that run on their own, in the order of their making.
struct TweenList {
  std::vector<std::shared_ptr<TweenBody>> tweens;
  std::vector<std::shared_ptr<WaitList>> wake;  // of tweens that have ended
  bool updating = false;

  static TweenList& Current();
  ~TweenList();
};

}  // namespace Engine
