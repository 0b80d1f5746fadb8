#pragma once

#include "engine/base/Describe.h"
#include "engine/values/DayNames.h"

namespace LiveOps {

// When in a week an event runs.
struct DateHandler {
  Engine::DayOfWeek activationDay = Engine::DayOfWeek::Sunday;
  int activationTimeHour = 0;
  int minimumStartHours = 0;  // with less time left, it isn't offered to a player who hasn't seen it yet
  int durationHours = 0;

  bool operator==(const DateHandler&) const = default;
};
BOOST_DESCRIBE_STRUCT(DateHandler, (), (activationDay, activationTimeHour, minimumStartHours, durationHours))

using DateSettings = DateHandler;

struct DayMonthPair {
  int day = 0, month = 0;
};
BOOST_DESCRIBE_STRUCT(DayMonthPair, (), (day, month))

}  // namespace LiveOps
