/*
 * Calculates an event's weekly window from its settings, checks that the settings fit a week, and
 * matches records and period names to a window.
 */
#include "liveops/schedule/EventWindow.h"

#include "engine/base/Errors.h"
#include "engine/values/Culture.h"

namespace LiveOps {

using Engine::DateTime;
using Engine::DayOfWeek;

namespace {

DateTime StartDayInWeekOf(DateTime now, DayOfWeek activationDay, WeekShift shift) {
  const DayOfWeek today = now.DayOfWeek();
  const bool looksBack = (today == DayOfWeek::Sunday && shift != WeekShift::None) ||
                         (today == DayOfWeek::Monday && shift == WeekShift::OnSundayAndMonday);
  // Sunday is 0. For an event on Friday (5), a Sunday that looks back gives 5 - 0 - 7 = -2, the
  // Friday just past; without looking back it gives the coming one.
  const int days = static_cast<int>(activationDay) - static_cast<int>(today) - (looksBack ? 7 : 0);
  return now.Date().AddDays(days);
}

}  // namespace

bool EventWindow::FitsItsWeek(const DateHandler& settings, WeekShift shift) {
  constexpr int Day = 24, Week = 7 * Day;
  // The shift is also the day on which such a week begins.
  const int start = (static_cast<int>(settings.activationDay) - static_cast<int>(shift)) * Day;
  const int hour = settings.activationTimeHour, length = settings.durationHours;
  // With OnSunday and a start on Friday at 12, (5 - 1) * 24 = 96 hours have passed, leaving 168 -
  // 96 - 12 = 60 for the duration.
  return start >= 0 && 0 <= hour && hour < Day && 0 < length && length <= Week - start - hour;
}

EventWindow EventWindow::Weekly(const DateHandler& settings, DateTime now, WeekShift shift) {
  const DateTime startDay = StartDayInWeekOf(now, settings.activationDay, shift);
  const DateTime start = startDay.AddHours(settings.activationTimeHour);
  const DateTime end = start.AddHours(settings.durationHours);
  return {startDay, start, end, settings.minimumStartHours};
}

bool EventWindow::Owns(std::int64_t recordEnd) const {
  // A record may end up to half a length late: for a 48-hour window, less than 24 hours after its
  // end.
  return start.Ticks() < recordEnd && recordEnd < end.Ticks() + (end - start).Ticks() / 2;
}

std::string EventWindow::ActivePeriod(DateTime now, const std::string& event) const {
  if (!Holds(now)) throw Engine::Error("i should get an activation date here for " + event);
  return PeriodId(startDay);
}

std::string PeriodId(DateTime startDay) {
  return startDay.ToString("yyyyMMdd", Engine::Culture::Invariant());
}

}  // namespace LiveOps
