#pragma once

#include "engine/base/Describe.h"
#include "engine/values/DateTime.h"

namespace Engine {

// For records that hold a day of the week, or a rule that numbers weeks.
BOOST_DESCRIBE_ENUM(DayOfWeek, Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday)
BOOST_DESCRIBE_ENUM(WeekRule, FirstDay, FirstFullWeek, FirstFourDayWeek)

}  // namespace Engine
