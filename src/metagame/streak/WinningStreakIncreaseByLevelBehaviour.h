#pragma once

#include "metagame/streak/AWinningStreakBehaviour.h"

namespace Metagame {

// The plain rule: every win counts one, up to the highest streak.
class WinningStreakIncreaseByLevelBehaviour final : public AWinningStreakBehaviour {
 public:
  // The levels in which the two collectables are met before the streak is unlocked, and how many.
  int unlockStreak1Collectable = 0, firstStreak1CollectableAmount = 0;
  int unlockStreak2Collectable = 0, firstStreak2CollectableAmount = 0;

  void Initialize() override { _streak = 0; }
  int GetCurrentWinningStreak() const override { return _streak; }
  void IncreaseStreak() override;
  void ResetStreak() override { _streak = 0; }
  float GetFillBarProgress() const override;
  Tokens GetStreakCollectables(bool isActive, int levelIndex) const override;
  void Save() override;
  void Load() override;

 private:
  int _streak = 0;
};
BOOST_DESCRIBE_STRUCT(WinningStreakIncreaseByLevelBehaviour, (AWinningStreakBehaviour),
                      (unlockStreak1Collectable, firstStreak1CollectableAmount, unlockStreak2Collectable,
                       firstStreak2CollectableAmount))

}  // namespace Metagame
