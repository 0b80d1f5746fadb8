/*
 * Supplies the level chest's side of the shared chest logic: the base calls Count on a win and
 * Empty on an opening, and both change the one record that Describe saves.
 */
#pragma once

#include "liveops/chests/ChestDataManager.h"

namespace LiveOps {

// The wins since the last opening, and the global level index at that opening, 0 before the first.
struct LevelChestData {
  int currentChestLevels = 0, lastLevelWhichOpenedLevelChest = 0;
};

// Fills by one with every won level.
class LevelChestDataManager final : public ChestDataManager {
 public:
  static constexpr const char* DataCacheKey = "level-chest-data";

  int CurrentValue() const override { return _levelChestData.currentChestLevels; }
  int RequiredValue() const override;  // one less for a beginner
  Metagame::Rewards DrawRewards() const override;
  Metagame::AnimationOrigin Origin() const override { return Metagame::AnimationOrigin::LEVEL_CHEST; }
  int GetLastLevelWhichOpenedLevelChest() const { return _levelChestData.lastLevelWhichOpenedLevelChest; }

 protected:
  std::string SaveKey() const override { return DataCacheKey; }
  void Describe(SavedFields& fields) override;
  std::string Identifier() const override { return "level"; }
  // Called when the chest has no record of its own yet; the values follow the order of the fields.
  void TakeOver(const Metagame::ChestChallengeData& earlier) override {
    _levelChestData = {earlier.currentChestLevels, earlier.lastLevelWhichOpenedLevelChest};
  }
  void Count(int /*stars*/) override { ++_levelChestData.currentChestLevels; }
  void Empty() override;
  // If there is a results button, the home button takes the new count over without a pending
  // animation.
  bool HomeRepeatsTheResults() const override { return false; }

 private:
  LevelChestData _levelChestData;
};

}  // namespace LiveOps
