#include <benchmark/benchmark.h>

#include "engine/draw/Camera.h"
#include "support/Levels.h"
#include "support/PlayedBoard.h"

using namespace Puzzle;

namespace {

// 10 x 12 cells of floor, three quarters of them under pieces.
LevelDataScriptable FullBoard() {
  LevelDataScriptable level;
  level.gridSize = {12, 14};
  for (int i = 0; i < 40; ++i) {
    auto piece = Levels::Piece({1 + i % 5 * 2, 1 + i / 5}, static_cast<ElementColor>(i % 10),
                               PieceShape::Bar_2, PieceRotation::Rotation_90);
    piece.iceCount = i % 7 ? 0 : 2;
    level.pieces.push_back(piece);
  }
  for (int i = 0; i < 10; ++i) {
    level.exits.push_back(Levels::Exit(i % 2 ? ExitTypes::Top : ExitTypes::Bottom,
                                       {1 + i / 2 * 2, i % 2 ? 0 : 13}, 2, {static_cast<ElementColor>(i)}));
  }
  Levels::Fence(level);
  return level;
}

// Wanted: under 0.5 ms, also while a piece is dragged.
void FrameOfAFullBoard(benchmark::State& state) {
  PlayedBoard board(FullBoard());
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
  PlayedBoard board(FullBoard());
  for (auto _ : state) {
    board.controller->LoadLevel(board.level, {}, *board.camera, 30, 1, board.theme);
    state.PauseTiming();
    board.stage.Frame();
    state.ResumeTiming();
  }
}
BENCHMARK(LoadAFullBoard)->Unit(benchmark::kMillisecond);

}  // namespace
