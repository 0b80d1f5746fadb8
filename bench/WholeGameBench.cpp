#include <benchmark/benchmark.h>

#include "LateGame.h"
#include "ThreadTime.h"
#include "engine/draw/Screen.h"
#include "platform/memory/MemoryCounters.h"

namespace {

// Wanted: under 0.5 ms.
void FrameWithoutDrawing(benchmark::State& state) {
  EventGame game(WithEveryEvent());
  game.DismissPopups();
  if (state.range(0)) {
    game.OpenLevel();
  }
  game.Play(3);
  for (auto _ : state) {
    game.Frame();
  }
}
BENCHMARK(FrameWithoutDrawing)
    ->ArgName("in a level")
    ->Arg(0)
    ->Arg(1)
    ->Iterations(1000)
    ->Unit(benchmark::kMicrosecond);

// Wanted: under 0.5 s each. The start-up's own waits take no time on the stage's clock.
void Launch(benchmark::State& state) {
  EventGame game(WithEveryEvent());
  for (auto _ : state) {
    state.PauseTiming();
    game.Quit();
    state.ResumeTiming();
    if (state.range(0)) {
      game.Start();
    } else {
      game.Launch();
      game.Frame();
    }
    benchmark::DoNotOptimize(Engine::Screen::Read());
  }
}
BENCHMARK(Launch)->ArgName("until play")->Arg(0)->Arg(1)->Iterations(3)->Unit(benchmark::kMillisecond);

// Wanted: the longest frame under 50 ms; memory under 200 MB, and flat. Run it alone: it counts what the
// process holds.
void OpeningEveryScreen(benchmark::State& state) {
  EventGame game(WithEveryEvent(true));
  Milliseconds longest{}, last = ThreadTime();
  game.afterFrame = [&] {
    const Milliseconds before = std::exchange(last, ThreadTime());
    longest = std::max(longest, last - before);
  };
  int round = 0;
  for (auto _ : state) {
    OpenEveryScreen(game, [&](const std::string&) { game.Play(2); });
    state.counters["MB after round " + std::to_string(++round)] = Platform::MemoryCounters::Now().reserved;
  }
  state.counters["longest frame, ms"] = longest.count();
}
BENCHMARK(OpeningEveryScreen)->Iterations(3)->Unit(benchmark::kSecond);

}  // namespace
