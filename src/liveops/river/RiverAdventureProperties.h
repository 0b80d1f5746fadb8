#pragma once

#include <vector>

#include "liveops/BaseChallengeProperties.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

struct RiverWinnerProbability {
  int numberOfBots = 0;   // that reach the finish
  float probability = 0;  // a weight
};
BOOST_DESCRIBE_STRUCT(RiverWinnerProbability, (), (numberOfBots, probability))

struct RiverAdventureProperties : DateChallengeProperties {
  std::vector<RiverWinnerProbability> riverWinnerProbabilities;
  Metagame::Rewards tier7Rewards, tier14Rewards;  // for stopping at these islands
};
BOOST_DESCRIBE_STRUCT(RiverAdventureProperties, (DateChallengeProperties),
                      (riverWinnerProbabilities, tier7Rewards, tier14Rewards))

}  // namespace LiveOps
