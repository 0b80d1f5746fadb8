#include "liveops/schedule/EventWindow.h"

#include "engine/base/Errors.h"
#include "engine/values/Culture.h"

namespace LiveOps {

using Engine::DateTime;
using Engine::DayOfWeek;

EventWindow EventWindow::Weekly(const DateHandler& settings, DateTime now, WeekShift shift) {
  const DayOfWeek today = now.DayOfWeek();
  const bool looksBack = (today == DayOfWeek::Sunday && shift != WeekShift::None) ||
                         (today == DayOfWeek::Monday && shift == WeekShift::OnSundayAndMonday);
  const int days = static_cast<int>(settings.activationDay) - static_cast<int>(today) - (looksBack ? 7 : 0);
  const DateTime startDay = now.Date().AddDays(days);
  const DateTime start = startDay.AddHours(settings.activationTimeHour);
  return {startDay, start, start.AddHours(settings.durationHours), settings.minimumStartHours};
}

std::string EventWindow::ActivePeriod(DateTime now, const std::string& event) const {
  if (!Holds(now)) throw Engine::Error("i should get an activation date here for " + event);
  return PeriodId(startDay);
}

std::string PeriodId(DateTime startDay) {
  return startDay.ToString("yyyyMMdd", Engine::Culture::Invariant());
}

}  // namespace LiveOps
