#pragma once

#include <array>

#include "engine/values/TimeSpan.h"

namespace LiveRequestsSystem {

struct NumRequestRange {
  int Min, Max;  // Max is never drawn
};

// The day of the simulated players, by its hours.
class GenerationParameters {
 public:
  // clang-format off
  static constexpr std::array<float, 24> PlayFrequencyWeightByHour = {
       554,  509,  568,  771,  952, 1230, 1343, 1578, 1720, 1892, 2215, 2226,
      2374, 2628, 2591, 3017, 3550, 3668, 3614, 3151, 2381, 1660, 1117,  666};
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
