#include <benchmark/benchmark.h>

#include "analytics/Analytics.h"
#include "support/WholeGame.h"

namespace {

// Wanted: under 50 microseconds, for an event as large as a level's end, the stand-ins' own work included.
void SendEventToAllProviders(benchmark::State& state) {
  WholeGame game;
  Analytics::Parameters parameters;
  for (int i = 0; i < 10; ++i) {
    parameters.push_back({"booster_remaining_" + std::to_string(i), i});
    parameters.push_back({"level_index_" + std::to_string(i), "120"});
  }
  for (auto _ : state) {
    Analytics::Analytics::SendOrCacheEvent("game", "qz_level_end", Analytics::ProviderTypes::All, parameters);
  }
}
BENCHMARK(SendEventToAllProviders)->Unit(benchmark::kMicrosecond);

}  // namespace
