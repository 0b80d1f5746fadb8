#include <benchmark/benchmark.h>

#include "FullBoard.h"
#include "engine/draw/Camera.h"
#include "support/PlayedBoard.h"

using namespace Puzzle;

namespace {

// 10 x 12 cells of floor, two thirds of them under pieces.
LevelDataScriptable CrowdedBoard() {
  return FullBoard({12, 14}, 40);
}

// Wanted: under 0.5 ms, also while a piece is dragged.
void FrameOfAFullBoard(benchmark::State& state) {
  PlayedBoard board(CrowdedBoard());
  if (state.range(0)) {
    board.Press(PlayedBoard::MiddleOf({3, 8}));
    board.MoveTo({3.5f, 11.5f}, 0.2);
  }
  for (auto _ : state) {
    board.stage.Frame();
  }
}
BENCHMARK(FrameOfAFullBoard)->ArgName("dragging")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

// Wanted: under 10 ms.
void LoadAFullBoard(benchmark::State& state) {
  PlayedBoard board(CrowdedBoard());
  for (auto _ : state) {
    board.controller->LoadLevel(board.level, {}, *board.camera, 30, 1, board.theme);
    state.PauseTiming();
    board.stage.Frame();
    state.ResumeTiming();
  }
}
BENCHMARK(LoadAFullBoard)->Unit(benchmark::kMillisecond);

}  // namespace
