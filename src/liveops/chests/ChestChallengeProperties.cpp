#include "liveops/chests/ChestChallengeProperties.h"

#include "liveops/common/WeightedPick.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/inventory/LivesBankInventoryItem.h"

namespace LiveOps {

using namespace Metagame;

namespace {

// LATER(livesbank): ask the bank for its own maxLivesHeld
bool LivesBankIsFull() {
  constexpr std::size_t MaxLivesHeld = 10;
  auto& bank =
      dynamic_cast<LivesBankInventoryItem&>(InventoryManager::Current()->Item(ConstantsLWK::LIVES_BANK_KEY));
  return bank.GetHeldLives().size() >= MaxLivesHeld;
}

}  // namespace

const ChestReward& ChestChallengeProperties::GetRandomRewardFromList(const std::vector<ChestReward>& list) {
  return WeightedPick(list, &ChestReward::weight);
}

ChestReward ChestChallengeProperties::GetRandomBoosterReward() const {
  ChestReward reward = GetRandomRewardFromList(boostersRewards);
  GuardLivesBank(reward);
  return reward;
}

std::vector<LevelSpecificReward> ChestChallengeProperties::GetLevelSpecificRewards(int lastOpenedLevel,
                                                                                   int currentLevel) const {
  std::vector<LevelSpecificReward> due;
  for (const LevelSpecificReward& reward : levelSpecificRewards) {
    if (lastOpenedLevel < reward.level && reward.level <= currentLevel)
      GuardLivesBank(due.emplace_back(reward));
  }
  return due;
}

void ChestChallengeProperties::GuardLivesBank(BaseReward& reward) const {
  for (RewardContents& line : reward.RewardContents) {
    if (line.ItemIdToReward == livesBankId && LivesBankIsFull()) line.ItemIdToReward = noneId;
  }
}

}  // namespace LiveOps
