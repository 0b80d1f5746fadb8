#pragma once

#include "engine/values/DateTime.h"

namespace Corvanto::Core {

// Between dates and seconds since 1970.
class UnixTimeHelper {
 public:
  static double Now() { return ToUnixTimestamp(Engine::DateTime::UtcNow()); }
  // A time of unspecified kind counts as local, with a warning.
  static double ToUnixTimestamp(Engine::DateTime dateTime);
  // Rounded to milliseconds; UTC unless local time is asked for.
  static Engine::DateTime ToDateTime(double unixTimestamp, Engine::DateTimeKind kind);
};

}  // namespace Corvanto::Core
