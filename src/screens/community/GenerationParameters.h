#pragma once

#include <array>

#include "engine/values/TimeSpan.h"
#include "metagame/bots/PlayingHours.h"

namespace LiveRequestsSystem {

struct NumRequestRange {
  int Min, Max;  // Max is never drawn
};

// The day of the simulated players, by its hours.
class GenerationParameters {
 public:
  static constexpr std::array<float, 24> PlayFrequencyWeightByHour = Metagame::PlayingHours;
  // clang-format off
  static constexpr std::array<NumRequestRange, 24> numRequestRanges = {{
      {2, 4}, {1, 3}, {0, 2}, {0, 2}, {0, 1}, {0, 1}, {0, 2}, {0, 2}, {1, 3}, {2, 4}, {3, 4}, {3, 4},
      {3, 4}, {3, 4}, {3, 5}, {3, 5}, {3, 5}, {3, 5}, {3, 5}, {4, 6}, {4, 6}, {5, 6}, {4, 6}, {3, 5}}};
  // clang-format on

  static NumRequestRange GetNumRequestsToGenerateRange(int hour) { return numRequestRanges.at(hour); }
  static int GetNumRequestsToGenerate(int hour);
  // A moment at which somebody plays: more often in the evening than at night.
  static Engine::TimeSpan DrawTimeOfDay();

 private:
  static int GetHourForEventDateTime();
};

}  // namespace LiveRequestsSystem
