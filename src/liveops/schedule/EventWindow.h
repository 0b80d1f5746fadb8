#pragma once

#include <string>

#include "liveops/schedule/DateHandler.h"

namespace LiveOps {

// The days that look back to the week before. With None a week runs from Sunday to Saturday.
enum class WeekShift { None, OnSunday, OnSundayAndMonday };

// One run of an event.
struct EventWindow {
  // Else it would never hold, or be cut at the end of the week in which it begins.
  static bool FitsItsWeek(const DateHandler& settings, WeekShift shift);
  // The one of the week in which `now` lies; it may be over, or still to come.
  static EventWindow Weekly(const DateHandler& settings, Engine::DateTime now, WeekShift shift);

  Engine::DateTime startDay;  // a midnight
  Engine::DateTime start, end;
  int minimumStartHours = 0;

  // From the midnight before its start.
  bool Holds(Engine::DateTime now) const { return startDay <= now && now < end; }
  // Whether a record that ends then is of this run. A remote value may have moved its end meanwhile.
  bool Owns(std::int64_t recordEnd) const;
  // Its PeriodId. Throws, naming the event, when it doesn't hold.
  std::string ActivePeriod(Engine::DateTime now, const std::string& event) const;
};

// "20260302": how analytics name the period that began on that day.
std::string PeriodId(Engine::DateTime startDay);

}  // namespace LiveOps
