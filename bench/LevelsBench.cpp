#include <benchmark/benchmark.h>

#include "engine/data/Gzip.h"
#include "puzzle/remote/RcLevelCompressionDecompression.h"
#include "support/Levels.h"
#include "support/Stage.h"

using namespace Puzzle;

namespace {

// A full board of 12 x 12 cells with 30 pieces.
RcLevel PackedLevel() {
  LevelDataScriptable level;
  level.gridSize = {12, 12};
  for (int i = 0; i < 30; ++i) {
    auto piece = Levels::Piece({1 + i % 5 * 2, 1 + i / 5}, static_cast<ElementColor>(i % 10),
                               PieceShape::Bar_2, PieceRotation::Rotation_90);
    piece.iceCount = i % 7 ? 0 : i % 3;
    piece.ropes.resize(i % 9 ? 0 : 2);
    level.pieces.push_back(piece);
  }
  for (int i = 0; i < 10; ++i) {
    level.exits.push_back(Levels::Exit(i % 2 ? ExitTypes::Top : ExitTypes::Bottom,
                                       {1 + i / 2 * 2, i % 2 ? 0 : 11}, 2, {static_cast<ElementColor>(i)}));
  }
  Levels::Fence(level);
  return RcLevelCompressionDecompression::CompressLevel(1, level);
}

// Wanted: under three times the bare unpacking below.
void DecodePackedLevel(benchmark::State& state) {
  Stage stage;
  const RcLevel packed = PackedLevel();
  for (auto _ : state) {
    benchmark::DoNotOptimize(RcLevelCompressionDecompression::DecompressLevel(packed));
  }
}
BENCHMARK(DecodePackedLevel);

void UnpackOnly(benchmark::State& state) {
  const RcLevel packed = PackedLevel();
  const Engine::ByteView member(packed.c.data() + 4, packed.c.size() - 4);
  for (auto _ : state) {
    benchmark::DoNotOptimize(Engine::Gunzip(member));
  }
}
BENCHMARK(UnpackOnly);

}  // namespace
