#pragma once

#include <string>
#include <vector>

#include "liveops/schedule/DateHandler.h"

namespace LiveOps {

// Takes the place of a normal theme between two days of one year, both included.
struct RenovateSeasonalEvent {
  std::string eventName;
  DayMonthPair startDate, endDate;
};
BOOST_DESCRIBE_STRUCT(RenovateSeasonalEvent, (), (eventName, startDate, endDate))

// The names of the renovation's themes.
struct RenovateEvents {
  std::vector<std::string> normalEvents;
  std::vector<RenovateSeasonalEvent> seasonalEvents;
};
BOOST_DESCRIBE_STRUCT(RenovateEvents, (), (normalEvents, seasonalEvents))

}  // namespace LiveOps
