#pragma once

#include "engine/base/Describe.h"

namespace Metagame {

// The record that once held both chests. It is only read.
struct ChestChallengeData {
  int currentChestStars = 0, currentChestLevels = 0, lastLevelWhichOpenedLevelChest = 0;
};
BOOST_DESCRIBE_STRUCT(ChestChallengeData, (),
                      (currentChestStars, currentChestLevels, lastLevelWhichOpenedLevelChest))

}  // namespace Metagame
