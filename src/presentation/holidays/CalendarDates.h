#pragma once

#include "engine/base/Describe.h"
#include "engine/values/DateTime.h"

namespace WeeklyEvent {

enum class MonthOfYear {
  January = 1,
  February,
  March,
  April,
  May,
  June,
  July,
  August,
  September,
  October,
  November,
  December
};
BOOST_DESCRIBE_ENUM(MonthOfYear, January, February, March, April, May, June, July, August, September, October,
                    November, December)
enum class PredefineWeeksEnum { Orthodox_Easter = 0, Catholic_Easter = 1 };
BOOST_DESCRIBE_ENUM(PredefineWeeksEnum, Orthodox_Easter, Catholic_Easter)
enum class PredefinePeriodsType { Christmas = 0, New_Year_Eve = 1 };
BOOST_DESCRIBE_ENUM(PredefinePeriodsType, Christmas, New_Year_Eve)

// A season that comes every year, also over its turn: only months and days count, both ends included.
class Period {
 public:
  Period(Engine::DateTime start, Engine::DateTime end);  // ArgumentError when it ends before it starts
  bool IsInPeriod(Engine::DateTime check) const;

 private:
  Engine::DateTime _start, _end;
};

class PredefinePeriodEstimate {
 public:
  static Period GetPeriod(PredefinePeriodsType type);
};

// Easter Sundays.
class PredefineWeekAlgorithm {
 public:
  static Engine::DateTime GetDateTime(int year, PredefineWeeksEnum week);
  static Engine::DateTime EstimateOrthodoxEaster(int year);  // exact from 1900 to 2099
  static Engine::DateTime EstimateCatholicEaster(int year);
};

// A day that the month lacks in this year is its last one.
Engine::DateTime DateInYear(int year, MonthOfYear month, int day);
// The n-th such weekday from the month's first day on; a fifth may lie in the next month.
Engine::DateTime GetDateForWeekOfMonth(int year, MonthOfYear month, int weekOfMonth, Engine::DayOfWeek day);

}  // namespace WeeklyEvent
