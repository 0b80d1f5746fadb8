#pragma once

#include "engine/base/Describe.h"
#include "engine/values/DateTime.h"

namespace Engine {

// For records that hold a day of the week.
BOOST_DESCRIBE_ENUM(DayOfWeek, Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday)

}  // namespace Engine
