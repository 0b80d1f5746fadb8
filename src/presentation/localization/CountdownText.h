#pragma once

#include <string>

#include "engine/values/TimeSpan.h"

namespace Brisoka::Localization::Helpers {

enum class CountdownStyle {
  DaysToSeconds,      // the two largest units: 2d 5h, 3h 7m, 12m 5s, 0m 42s
  HoursToSeconds,     // without days: 5h 0m, 3h 7m, 12m 5s, 42s
  MinutesBegun,       // without days, and minutes that have begun count: 1h 5m, 5m, 42s
  AllUnits,           // without days: 3h 5m 9s, 0h 0m 0s
  Amount,             // of a reward: 45m, 1h 30m, 2h
  AmountInLongWords,  // the same, but 45 min
  LargestUnit,        // without days: 3h, 12m, 42s
};

// Every way in which the game writes a time that is left or given in words, in the player's language.
class CountdownText {
 public:
  static std::string Of(Engine::TimeSpan time, CountdownStyle style);
};

}  // namespace Brisoka::Localization::Helpers
