#pragma once

#include <string>
#include <vector>

#include "metagame/config/ListedProperties.h"
#include "metagame/rewards/BaseReward.h"
#include "presentation/shared/ChallengeButtonPlacement.h"

namespace LiveOps {

// The designer record of a chest; its name holds "level" or "star".
struct ChestChallengeProperties : Metagame::ListedChest {
  using ChestReward = Metagame::ChestReward;

  std::string challengeName;
  bool isEnabled = false;                                        // off: no buttons, but it goes on counting
  Engine::ObjectTemplate homeButtonPrefab, resultsButtonPrefab;  // both may be empty
  Presentation::ChallengeHomeButtonPlacement homeButtonPlacement{};
  Presentation::ChallengeResultsButtonPlacement resultsButtonPlacement{};
  int minimumLevel = 0;  // not read: the chests are there from the first level on
  int requiredAmountToOpen = 20;
  std::vector<ChestReward> coinsRewards, powerUpsRewards, boostersRewards;
  std::vector<Metagame::LevelSpecificReward> levelSpecificRewards;
  Engine::Record<Metagame::InventoryItemId> livesBankId, noneId;

  // The picks throw for an empty list.
  static const ChestReward& GetRandomRewardFromList(const std::vector<ChestReward>& list);
  const ChestReward& GetRandomCoinsReward() const { return GetRandomRewardFromList(coinsRewards); }
  const ChestReward& GetRandomPowerUpReward() const { return GetRandomRewardFromList(powerUpsRewards); }
  // In these two, lives for a bank that is full become the empty item.
  ChestReward GetRandomBoosterReward() const;
  std::vector<Metagame::LevelSpecificReward> GetLevelSpecificRewards(int lastOpenedLevel,
                                                                     int currentLevel) const;

 private:
  void GuardLivesBank(Metagame::BaseReward& reward) const;
};
BOOST_DESCRIBE_STRUCT(ChestChallengeProperties, (Metagame::ListedChest),
                      (challengeName, isEnabled, homeButtonPrefab, homeButtonPlacement, resultsButtonPrefab,
                       resultsButtonPlacement, minimumLevel, requiredAmountToOpen, coinsRewards,
                       powerUpsRewards, boostersRewards, levelSpecificRewards, livesBankId, noneId))

}  // namespace LiveOps
