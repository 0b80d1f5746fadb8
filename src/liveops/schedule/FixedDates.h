/*
 * Holds plain records that tie an event's name to a calendar date, with or without a year, and
 * describes their fields for reflection.
 */
#pragma once

#include <string>
#include <tuple>

#include "engine/base/Describe.h"
#include "engine/values/DateTime.h"

namespace LiveOps {

struct DateToEventMatch {
  int day = 0, month = 0;
  std::string eventName;
};
BOOST_DESCRIBE_STRUCT(DateToEventMatch, (), (day, month, eventName))

struct RenovateFixedDate {
  int day = 0, month = 0, year = 0;
  int activationTimeHour = 0, minimumStartHours = 0, durationHours = 0;
  std::string eventName;

  // Gives the midnight of the day; activationTimeHour isn't included. The tuple below puts the day
  // first.
  Engine::DateTime GetActivationDateTime() const { return {year, month, day}; }
  std::tuple<int, int, int> FixedDateTimeProperty() const { return {day, month, year}; }
};
BOOST_DESCRIBE_STRUCT(RenovateFixedDate, (),
                      (day, month, year, activationTimeHour, minimumStartHours, durationHours, eventName))

}  // namespace LiveOps
