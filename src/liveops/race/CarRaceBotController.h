#pragma once

#include <cstdint>
#include <vector>

#include "liveops/race/CarBot.h"

namespace LiveOps {

struct TierOptions;

// The opponents. All that they will ever do is drawn at the start of a race, so where they stand depends on
// the time alone. Times are ticks of the app clock.
class CarRaceBotController {
 public:
  static constexpr int NUM_BOTS = 4;
  static constexpr float EXTRA_SECONDS = 30;  // between two levels

  // Throws when one of the player's next levels has no time limit.
  static std::vector<CarBot> GenerateBotData(int targetEntries, std::int64_t startTime,
                                             const TierOptions& tier);
  static void CalculateBots(std::vector<CarBot>& bots, std::int64_t time, bool resetOnLoss);

 private:
  static int GetWeightedIndex(const std::vector<int>& weights);
  static void DrawTimeline(CarBot& bot, const TierOptions& tier);
  static std::int64_t DrawLevelTicks(int levelsAhead, float fastest, float slowest);
  static void MarkSkippedSteps(std::vector<CarBot>& bots);
};

}  // namespace LiveOps
