/*
 * Chooses what a chest gives: a booster reward by weight, or the rewards tied to the levels
 * passed. Both work on copies, which GuardLivesBank may alter, so the configured lists stay as
 * they are.
 */
#include "liveops/chests/ChestChallengeProperties.h"

#include "liveops/common/WeightedPick.h"
#include "screens/lives/LivesBankController.h"

namespace LiveOps {

using namespace Metagame;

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
    // The lower bound is left out and the upper one included: from 5 to 8, rewards for 6, 7 and 8
    // are due.
    if (lastOpenedLevel < reward.level && reward.level <= currentLevel)
      GuardLivesBank(due.emplace_back(reward));
  }
  return due;
}

void ChestChallengeProperties::GuardLivesBank(BaseReward& reward) const {
  for (RewardContents& line : reward.RewardContents) {
    // Only the item's id changes, so the line stays in the reward.
    if (line.ItemIdToReward == livesBankId && Screens::LivesBankController::Get()->IsFull())
      line.ItemIdToReward = noneId;
  }
}

}  // namespace LiveOps
