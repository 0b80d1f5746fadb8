/*
 * Works out the dates of yearly events: periods that return each year, the two Easters, and days
 * given by month and number or by week and weekday. GetDateTime chooses the Easter calculation by
 * its enumeration value; for a value without one it logs an error and returns the present time, so
 * callers get a date in either case.
 */
#include "presentation/holidays/CalendarDates.h"

#include <algorithm>
#include <utility>

#include "engine/base/EnumName.h"
#include "engine/base/Errors.h"
#include "framework/Debug.h"

namespace WeeklyEvent {

using Engine::DateTime;

Period::Period(DateTime start, DateTime end) : _start(start), _end(end) {
  if (end < start) throw Engine::ArgumentError("End date must be greater than or equal to start date.");
}

bool Period::IsInPeriod(DateTime check) const {
  const auto dayOf = [](DateTime date) { return std::pair(date.Month(), date.Day()); };
  const bool begun = dayOf(check) >= dayOf(_start), notOver = dayOf(check) <= dayOf(_end);
  // Only month and day count, and both ends belong to the period. One from December 28 to January
  // 7 runs over the new year, so its start is the later day: December 30 then passes as begun and
  // January 3 as not over, while June 1 is neither.
  return dayOf(_start) <= dayOf(_end) ? begun && notOver : begun || notOver;
}

// IsInPeriod ignores the years. They are there to keep the end after the start, as the constructor
// demands, hence 1971 for the period that crosses the new year.
Period PredefinePeriodEstimate::GetPeriod(PredefinePeriodsType type) {
  if (type == PredefinePeriodsType::Christmas) return {DateTime(1970, 11, 26), DateTime(1970, 12, 27)};
  return {DateTime(1970, 12, 28), DateTime(1971, 1, 7)};
}

DateTime PredefineWeekAlgorithm::GetDateTime(int year, PredefineWeeksEnum week) {
  if (week == PredefineWeeksEnum::Orthodox_Easter) return EstimateOrthodoxEaster(year);
  if (week == PredefineWeeksEnum::Catholic_Easter) return EstimateCatholicEaster(year);
  Quillon::Debug::LogError("The `" + Engine::EnumName(week) +
                           "` predefine week not linked with an algorithm");
  return DateTime::Now();
}

DateTime PredefineWeekAlgorithm::EstimateOrthodoxEaster(int year) {
  const int toFullMoon = (19 * (year % 19) + 16) % 30;
  const int toSunday = (2 * (year % 4) + 4 * (year % 7) + 6 * toFullMoon) % 7;
  // April 3 is March 21 of the Julian calendar, a shift of 13 days that holds from 1900 to 2099.
  // For 2024 the steps are 26 and 6 days, which gives May 5.
  return DateTime(year, 4, 3).AddDays(toFullMoon + toSunday);
}

// The Gregorian computus, as Knuth writes it.
DateTime PredefineWeekAlgorithm::EstimateCatholicEaster(int year) {
  const int golden = year % 19 + 1, century = year / 100 + 1;
  const int droppedLeapDays = 3 * century / 4 - 12, moonCorrection = (8 * century + 5) / 25 - 5;
  const int sunday = 5 * year / 4 - droppedLeapDays - 10;
  int epact = (11 * golden + 20 + moonCorrection - droppedLeapDays) % 30;
  if (epact == 24 || (epact == 25 && golden > 11)) ++epact;
  const int fullMoon = 44 - epact < 21 ? 74 - epact : 44 - epact;  // as a day of March
  // The 6 is a week less the one day that March 1 already counts. A full moon on a Sunday moves on
  // to the next Sunday. For 2024 the full moon is day 25 and the remainder 1, so 30 days are
  // added: March 31.
  return DateTime(year, 3, 1).AddDays(fullMoon + 6 - (sunday + fullMoon) % 7);
}

// A day that the month lacks moves to the nearest one it has: February 30 becomes the 28th or
// 29th, and 0 becomes 1.
DateTime DateInYear(int year, MonthOfYear month, int day) {
  return DateTime(year, int(month), std::clamp(day, 1, DateTime::DaysInMonth(year, int(month))));
}

DateTime GetDateForWeekOfMonth(int year, MonthOfYear month, int weekOfMonth, Engine::DayOfWeek day) {
  // Weeks count from the first of the month, not from a fixed weekday, so a fifth week can run
  // into the next month.
  const DateTime weekStart = DateTime(year, int(month), 1).AddDays(7 * (weekOfMonth - 1));
  // Adding 7 keeps the remainder from being negative. Fourth Thursday of November 2024: the week
  // starts on Friday the 22nd, (4 - 5 + 7) % 7 = 6, so the 28th.
  return weekStart.AddDays((int(day) - int(weekStart.DayOfWeek()) + 7) % 7);
}

}  // namespace WeeklyEvent
