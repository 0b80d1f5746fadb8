/*
 * Measures what callbacks and waiting work cost per raise or per frame. The callback list runs
 * against a boost signal with equally many listeners, and the waiting tasks and routines against
 * ten thousand bare conditions, which show the price without any scheduling. Set-up stays ahead of
 * each timed loop.
 */
#include <benchmark/benchmark.h>

#include <boost/signals2.hpp>

#include "engine/flow/Routine.h"
#include "engine/flow/Task.h"
#include "engine/flow/Waits.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

struct Listener : Mortal {
  void Hear(int volume) { benchmark::DoNotOptimize(heard += volume); }
  int heard = 0;
};

constexpr int Listeners = 5;

// Wanted: ahead of the reference below.
void RaiseCallbackList(benchmark::State& state) {
  Listener listeners[Listeners];
  CallbackList<int> list;
  for (Listener& listener : listeners) {
    list.Add(&listener, &Listener::Hear);
  }
  for (auto _ : state) {
    list(1);
  }
}
BENCHMARK(RaiseCallbackList);

void RaiseBoostSignal(benchmark::State& state) {
  Listener listeners[Listeners];
  boost::signals2::signal<void(int)> signal;
  for (Listener& listener : listeners) {
    signal.connect([&listener](int volume) { listener.Hear(volume); });
  }
  for (auto _ : state) {
    signal(1);
  }
}
BENCHMARK(RaiseBoostSignal);

// The flag is taken by reference and read again after each suspension, so it must outlive the
// task; a temporary would dangle.
Task<void> WaitFor(const bool& end) {
  co_await Until([&end] { return end; });
}

// Wanted: under 1 ms a frame.
void TenThousandWaitingTasks(benchmark::State& state) {
  Stage stage;
  // Declared before `tasks`, so it is destroyed after them and their references hold to the end.
  bool end = false;
  std::vector<Task<void>> tasks;
  for (int i = 0; i < 10'000; ++i) {
    tasks.push_back(WaitFor(end));
  }
  for (auto _ : state) {
    stage.Frame();
  }
  // Ends the wait outside the timed loop, and the extra frame lets the tasks notice it.
  end = true;
  stage.Frame();
}
BENCHMARK(TenThousandWaitingTasks)->Unit(benchmark::kMicrosecond);

struct Sleeper : Component {
  Routine Sleep() {
    // Nothing here sets `awake`, so all routines are still waiting in the last measured frame.
    co_await Until([this] { return awake; });
  }
  bool awake = false;
};

// Wanted: under 1 ms a frame.
void TenThousandWaitingRoutines(benchmark::State& state) {
  Stage stage;
  auto& sleeper = stage.Add<Sleeper>();
  for (int i = 0; i < 10'000; ++i) {
    sleeper.StartRoutine(sleeper.Sleep());
  }
  for (auto _ : state) {
    stage.Frame();
  }
}
BENCHMARK(TenThousandWaitingRoutines)->Unit(benchmark::kMicrosecond);

void TenThousandPredicates(benchmark::State& state) {  // the reference: nothing but the conditions
  bool end = false;
  // The vector copies one function ten thousand times, and every copy refers to the same `end`.
  std::vector<std::function<bool()>> conditions(10'000, [&end] { return end; });
  for (auto _ : state) {
    for (auto& condition : conditions) {
      benchmark::DoNotOptimize(condition());
    }
  }
}
BENCHMARK(TenThousandPredicates)->Unit(benchmark::kMicrosecond);

struct Worker : Component {
  void Update() override { benchmark::DoNotOptimize(++steps); }
  int steps = 0;
};

void AThousandComponents(benchmark::State& state) {
  Stage stage;
  for (int i = 0; i < 1000; ++i) {
    stage.Add<Worker>();
  }
  for (auto _ : state) {
    stage.Frame();
  }
}
BENCHMARK(AThousandComponents)->Unit(benchmark::kMicrosecond);

}  // namespace
