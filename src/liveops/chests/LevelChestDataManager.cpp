/*
 * Works out the level chest's size, its rewards and its reset, all of which depend on the player's
 * global level index.
 */
#include "liveops/chests/LevelChestDataManager.h"

#include <algorithm>

#include "liveops/SavedFields.h"
#include "metagame/DataManager.h"

namespace LiveOps {

using Metagame::DataManager;

void LevelChestDataManager::Describe(SavedFields& fields) {
  fields.AddCount("currentChestLevels", _levelChestData.currentChestLevels)
      .Add("lastLevelWhichOpenedLevelChest", _levelChestData.lastLevelWhichOpenedLevelChest);
}

int LevelChestDataManager::RequiredValue() const {
  constexpr int LastBeginnerLevel = 10;
  const int required = GetProperties().requiredAmountToOpen;
  // With 20 required, level 10 asks for 19 and level 11 for 20. The lower bound keeps a required
  // amount of 1 from becoming 0 for a beginner.
  return std::max(1, DataManager::Get()->GlobalLevelIndex() > LastBeginnerLevel ? required : required - 1);
}

Metagame::Rewards LevelChestDataManager::DrawRewards() const {
  Metagame::Rewards rewards = ChestDataManager::DrawRewards();
  // Covers the stretch from the last opening to the current level, on top of the random picks.
  const auto due = GetProperties().GetLevelSpecificRewards(GetLastLevelWhichOpenedLevelChest(),
                                                           DataManager::Get()->GlobalLevelIndex());
  rewards.insert(rewards.end(), due.begin(), due.end());
  return rewards;
}

void LevelChestDataManager::Empty() {
  // The count is not named here and so goes back to 0, dropping wins beyond a full chest.
  _levelChestData = {.lastLevelWhichOpenedLevelChest = DataManager::Get()->GlobalLevelIndex()};
}

}  // namespace LiveOps
