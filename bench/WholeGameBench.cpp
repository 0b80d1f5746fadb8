#include <benchmark/benchmark.h>

#include "engine/draw/Screen.h"
#include "support/WholeGame.h"

namespace {

constexpr int LateLevel = 150;

// Wanted: under 0.5 ms.
void FrameWithoutDrawing(benchmark::State& state) {
  WholeGame game({.level = LateLevel});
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
  WholeGame game({.level = LateLevel});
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

}  // namespace
