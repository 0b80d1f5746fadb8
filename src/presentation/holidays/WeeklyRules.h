/*
 * Defines the kinds of rules that a WeeklyCore asks, and the record that holds them. The kinds
 * share no base class: WeeklyCore reads them through templates, so each must offer IsEnabled,
 * GetAssetId, item and either DateIn or GetPeriod under these very names.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/base/EnumName.h"
#include "engine/values/DayNames.h"
#include "presentation/holidays/CalendarDates.h"

// The rules of a WeeklyCore. Each names a date in any year, or a season, and an item for it.
namespace WeeklyEvent {

// WeeklyCore compares week numbers, so the rule covers the whole week around its date. By ISO
// 8601, 25 December 2024 lies in week 52 and fits from 23 to 29 December.
template <class T>
struct FixDate {
  std::string assetId;
  int dayOfMonth = 1;
  MonthOfYear monthOfYear = MonthOfYear::January;
  T item;

  bool IsEnabled() const { return true; }
  Engine::DateTime DateIn(int year) const { return DateInYear(year, monthOfYear, dayOfMonth); }
  std::string GetAssetId() const { return assetId; }

  BOOST_DESCRIBE_CLASS(FixDate, (), (assetId, dayOfMonth, monthOfYear, item), (), ())
};

// Such as the second Sunday of May.
template <class T>
struct FixWeekOfMonth {
  std::string assetId;
  Engine::DayOfWeek dayOfWeek = Engine::DayOfWeek::Sunday;
  // Counted from 1. For Sunday, May and 2, the year 2024 gives 12 May, as its first Sunday is the
  // 5th.
  int weekOfMonth = 1;
  MonthOfYear monthOfYear = MonthOfYear::January;
  T item;

  bool IsEnabled() const { return true; }
  Engine::DateTime DateIn(int year) const {
    return GetDateForWeekOfMonth(year, monthOfYear, weekOfMonth, dayOfWeek);
  }
  std::string GetAssetId() const { return assetId; }

  BOOST_DESCRIBE_CLASS(FixWeekOfMonth, (), (assetId, dayOfWeek, weekOfMonth, monthOfYear, item), (), ())
};

// Has no assetId of its own: the enumerator's name serves as one, so renaming an enumerator also
// changes the asset id.
template <class T>
struct PredefineWeeks {
  PredefineWeeksEnum predefineWeek = PredefineWeeksEnum::Orthodox_Easter;
  bool isEnable = false;
  T item;

  bool IsEnabled() const { return isEnable; }
  Engine::DateTime DateIn(int year) const { return PredefineWeekAlgorithm::GetDateTime(year, predefineWeek); }
  std::string GetAssetId() const { return Engine::EnumName(predefineWeek); }

  BOOST_DESCRIBE_CLASS(PredefineWeeks, (), (predefineWeek, isEnable, item), (), ())
};

// Offers GetPeriod in place of DateIn, which makes WeeklyCore test the day itself and not its
// week.
template <class T>
struct PredefinePeriod {
  PredefinePeriodsType predefinePeriod = PredefinePeriodsType::Christmas;
  bool isEnable = false;
  T item;

  bool IsEnabled() const { return isEnable; }
  Period GetPeriod() const { return PredefinePeriodEstimate::GetPeriod(predefinePeriod); }
  std::string GetAssetId() const { return Engine::EnumName(predefinePeriod); }

  BOOST_DESCRIBE_CLASS(PredefinePeriod, (), (predefinePeriod, isEnable, item), (), ())
};

// In the order in which the kinds are asked.
template <class T>
struct WeeklyRules {
  std::vector<FixDate<T>> fixDates;
  std::vector<FixWeekOfMonth<T>> fixWeekOfMonths;
  std::vector<PredefineWeeks<T>> predefineWeeks;
  std::vector<PredefinePeriod<T>> predefinePeriods;

  BOOST_DESCRIBE_CLASS(WeeklyRules, (), (fixDates, fixWeekOfMonths, predefineWeeks, predefinePeriods), (), ())
};

}  // namespace WeeklyEvent
