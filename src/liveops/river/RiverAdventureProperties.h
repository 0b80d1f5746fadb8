/*
 * Settings of the river event: the rewards of its two checkpoints and a weighted table for the
 * number of winning opponents, described field by field for reflection.
 */
#pragma once

#include <vector>

#include "liveops/BaseChallengeProperties.h"
#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

struct RiverWinnerProbability {
  int numberOfBots = 0;
  float probability = 0;  // a weight
};
// A field left out of this list is invisible to code that walks the description.
BOOST_DESCRIBE_STRUCT(RiverWinnerProbability, (), (numberOfBots, probability))

struct RiverAdventureProperties : DateChallengeProperties {
  std::vector<RiverWinnerProbability> riverWinnerProbabilities;
  Metagame::Rewards tier7Rewards, tier14Rewards;

  // The reference points into this object and is valid only as long as it is.
  const Metagame::Rewards& GetRewardBasedOnLevel(int level) const;  // throws for what is no checkpoint
  int GetNumberOfBotsBasedOnProbability() const;                    // that reach the finish
};
BOOST_DESCRIBE_STRUCT(RiverAdventureProperties, (DateChallengeProperties),
                      (riverWinnerProbabilities, tier7Rewards, tier14Rewards))

}  // namespace LiveOps
