/*
 * Draws how many requests an hour brings and at what time of day somebody plays, with the hours
 * weighted by the table.
 */
#include "screens/community/GenerationParameters.h"

#include <numeric>

#include "engine/base/Random.h"

namespace LiveRequestsSystem {

using Engine::Random;

int GenerationParameters::GetNumRequestsToGenerate(int hour) {
  const NumRequestRange range = GetNumRequestsToGenerateRange(hour);
  return Random::Range(range.Min, range.Max);
}

Engine::TimeSpan GenerationParameters::DrawTimeOfDay() {
  const int minute = Random::Range(0, 60);
  const int second = Random::Range(0, 60);
  return {GetHourForEventDateTime(), minute, second};
}

int GenerationParameters::GetHourForEventDateTime() {
  constexpr int LastHour = 23;
  const auto& weights = PlayFrequencyWeightByHour;
  float drawn = Random::Range(0.f, std::accumulate(weights.begin(), weights.end(), 0.f));
  // Weights of 1, 2 and 3 with 2.5 drawn: hour 0 takes 1, and the remaining 1.5 is below 2, so
  // hour 1 is chosen.
  for (int hour = 0; hour < LastHour; ++hour) {
    if (drawn < weights[hour]) return hour;
    drawn -= weights[hour];
  }
  return LastHour;
}

}  // namespace LiveRequestsSystem
