/*
 * Gives each place from which the store can be opened a fixed number, and describes the names for
 * lookup at run time.
 */
#pragma once

#include "engine/base/Describe.h"

namespace Store {

// What sent the player to the store.
enum class StoreOpenOrigin {
  Menu = 0,
  PowerUp1 = 1,
  PowerUp2 = 2,
  PowerUp3 = 3,
  Freeze = 4,
  Booster1 = 5,
  Booster2 = 6,
  Lives = 7,
  ReviveOutOfMoves = 8,
  ReviveOutOfTime = 9,
  ResultsScreen = 10,
  None = 11,
};
// A new value has to be added here too, or the description lacks it.
BOOST_DESCRIBE_ENUM(StoreOpenOrigin, Menu, PowerUp1, PowerUp2, PowerUp3, Freeze, Booster1, Booster2, Lives,
                    ReviveOutOfMoves, ReviveOutOfTime, ResultsScreen, None)

}  // namespace Store
