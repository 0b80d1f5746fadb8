/*
 * Holds a calendar day as three plain numbers that can be compared, hashed and written as text.
 * Steps to another day go through Engine::DateTime and back, so month and year ends carry over.
 * The constructor from three numbers checks nothing.
 */
#pragma once

#include <compare>
#include <string>

#include "engine/base/Describe.h"
#include "engine/values/DateTime.h"

namespace Metagame {

class AppTime;

// A day of the calendar.
struct SimplifiedDateStruct {
  // The order of declaration matters: the defaulted comparison goes by year, then month, then day,
  // which is the order of the calendar.
  int Year = 0, Month = 0, Day = 0;

  SimplifiedDateStruct() = default;
  SimplifiedDateStruct(int year, int month, int day) : Year(year), Month(month), Day(day) {}
  explicit SimplifiedDateStruct(Engine::DateTime time)
      : Year(time.Year()), Month(time.Month()), Day(time.Day()) {}
  explicit SimplifiedDateStruct(const AppTime& clock);
  static SimplifiedDateStruct CreateErrorDate() { return {-1, -1, -1}; }

  // Covers both the default value, with year 0, and the error date, with year -1.
  bool IsNull() const { return Year == 0 || Year == -1; }
  std::string AnalyticsString() const;  // 20250314
  std::string ToString() const;         // Year:2025 Month:3 Day:14
  std::string D_String() const;         // 2025_3_14
  Engine::DateTime ToDateTime() const { return {Year, Month, Day}; }
  Engine::DayOfWeek GetDayOfWeek() const { return ToDateTime().DayOfWeek(); }
  int GetHashCode() const;

  // Both: this day lies before the other.
  bool CheckAtLeastADayPassedSince(const SimplifiedDateStruct& other) const { return *this < other; }
  bool IsBeforeDate(const SimplifiedDateStruct& other) const { return *this < other; }

  void MoveDateOneDayBefore() { *this = SimplifiedDateStruct(ToDateTime().AddDays(-1)); }
  void MoveDateOneDayAfter() { *this = SimplifiedDateStruct(ToDateTime().AddDays(1)); }
  // The day before the first of this month: 14 March 2025 gives 28 February 2025.
  void MoveDateOneMonthBeforeToTheEndOfTheMonth() {
    *this = SimplifiedDateStruct(Engine::DateTime(Year, Month, 1).AddDays(-1));
  }

  auto operator<=>(const SimplifiedDateStruct&) const = default;
};
BOOST_DESCRIBE_STRUCT(SimplifiedDateStruct, (), (Year, Month, Day))

}  // namespace Metagame
