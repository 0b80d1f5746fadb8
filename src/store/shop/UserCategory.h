#pragma once

#include "engine/base/Describe.h"

namespace Store {

// How much the player spends, in rising order. Saved as its number.
enum class UserCategory { BoughtNothing = 0, LowSpender = 1, HighSpender = 2 };
BOOST_DESCRIBE_ENUM(UserCategory, BoughtNothing, LowSpender, HighSpender)

}  // namespace Store
