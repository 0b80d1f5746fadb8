#include <benchmark/benchmark.h>

#include <chrono>

#include "engine/base/Run.h"
#include "engine/storage/Preferences.h"
#include "liveops/jigsaw/JigsawCut.h"
#include "liveops/jigsaw/JigsawDataManager.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

using Engine::Preferences;

namespace {

// What the main thread spends on saving a player of long standing: 400 records, 200 KB.
void Save(benchmark::State& state, void (*flush)()) {
  TemporaryFolder folder;
  Engine::Run run({.dataFolder = folder.Path()});
  for (int i = 0; i < 400; ++i)
    Preferences::SetString("record " + std::to_string(i), std::string(500, 'x'));
  int coins = 0;
  for (auto _ : state) {
    Preferences::SetInt("coins", ++coins);
    const auto start = std::chrono::steady_clock::now();
    flush();
    state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    Preferences::Flush();  // saves are seconds apart: the disk is free again
  }
}

// Wanted: under 1 ms.
BENCHMARK_CAPTURE(Save, InBackground, [] { Preferences::FlushInBackground(); })
    ->UseManualTime()
    ->Iterations(100)
    ->Unit(benchmark::kMicrosecond);
// The reference.
BENCHMARK_CAPTURE(Save, WaitingForTheDisk, Preferences::Flush)
    ->UseManualTime()
    ->Iterations(100)
    ->Unit(benchmark::kMicrosecond);

// Wanted: under 1 ms. The largest record, with every piece twice; it is saved for each piece that is placed.
void SaveTheJigsaw(benchmark::State& state) {
  Stage stage;
  auto& record = stage.Add<LiveOps::JigsawDataManager>();
  record.StartPuzzle(LiveOps::JigsawCut::Pieces(10), 0);
  for (auto _ : state)
    record.SetAmountOfAvailablePieces(1 - record.availablePieces);
}
BENCHMARK(SaveTheJigsaw)->Unit(benchmark::kMicrosecond);

}  // namespace
