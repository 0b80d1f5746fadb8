#pragma once

#include <string>

#include "engine/values/DateTime.h"

namespace Metagame {

class TimeUtilities {
 public:
  // Rounded up: "0:46", "02:05".
  static std::string GetTimeFormatFromSeconds(float seconds);
  // Of a period that was begun and stored at `start`; the earliest date: none was. One that begins further
  // ahead than it lasts is over: the clock was wrong then, and the player would wait for that date.
  static bool IsPeriodRunning(Engine::DateTime start, Engine::DateTime now, int minutes);
};

}  // namespace Metagame
