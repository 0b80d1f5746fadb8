#pragma once

#include <string>
#include <vector>

#include "engine/base/Errors.h"
#include "metagame/inventory/InventoryItemId.h"

namespace Metagame {

// One line of a reward.
struct RewardContents {
  Engine::Record<InventoryItemId> ItemIdToReward;
  int RewardAmount = 0;  // minutes, when the id is unlimited
  bool operator==(const RewardContents&) const = default;
  void Check() const {
    if (RewardAmount < 0) throw Engine::Error("a reward can't take away");
  }
};
BOOST_DESCRIBE_STRUCT(RewardContents, (), (ItemIdToReward, RewardAmount))

// Anything that the player can receive. In a record:
//   {"RewardContents": [{"ItemIdToReward": "coins", "RewardAmount": 50}]}
struct BaseReward {
  static constexpr bool refusesFaults = true;  // else a slip would leave a line that gives nothing

  static BaseReward Of(const std::string& idName, int amount) {
    return {{{InventoryItemId::Named(idName), amount}}};
  }

  std::vector<Metagame::RewardContents> RewardContents;
  bool operator==(const BaseReward&) const = default;
};
BOOST_DESCRIBE_STRUCT(BaseReward, (), (RewardContents))

using Rewards = std::vector<BaseReward>;

struct ChestReward : BaseReward {
  int weight = 0;  // its chance among the rewards of a chest
};
BOOST_DESCRIBE_STRUCT(ChestReward, (BaseReward), (weight))

struct LevelSpecificReward : BaseReward {
  int level = 0;
};
BOOST_DESCRIBE_STRUCT(LevelSpecificReward, (BaseReward), (level))

}  // namespace Metagame
