/*
 * Compares decoding a packed level with merely unzipping the same bytes; the difference is the
 * price of turning the unpacked data into a level.
 */
#include <benchmark/benchmark.h>

#include "FullBoard.h"
#include "engine/data/Gzip.h"
#include "puzzle/remote/RcLevelCompressionDecompression.h"
#include "support/Stage.h"

using namespace Puzzle;

namespace {

RcLevel PackedLevel() {
  LevelDataScriptable level = FullBoard({12, 12}, 30);
  // With 30 pieces this gives two ropes each to pieces 0, 9, 18 and 27.
  for (std::size_t i = 0; i < level.pieces.size(); i += 9)
    level.pieces[i].ropes.resize(2);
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
  // The gzip data starts after four leading bytes. The view points into `packed`, which must stay
  // alive.
  const Engine::ByteView member(packed.c.data() + 4, packed.c.size() - 4);
  for (auto _ : state) {
    benchmark::DoNotOptimize(Engine::Gunzip(member));
  }
}
BENCHMARK(UnpackOnly);

}  // namespace
