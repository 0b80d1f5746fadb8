/*
 * Counts wins in a single number that stops at MaxStreak, and places collectables by it once the
 * streak is active. Before that, two chosen levels can hold a first amount of each collectable.
 * Increases and resets change memory only, so a Save has to follow them.
 */
#include "metagame/streak/WinningStreakIncreaseByLevelBehaviour.h"

#include "metagame/progress/SavedRecords.h"

namespace Metagame {
namespace {

struct SavedStreakCount {
  int currentWinningStreak = 0;
};
BOOST_DESCRIBE_STRUCT(SavedStreakCount, (), (currentWinningStreak))

}  // namespace

void WinningStreakIncreaseByLevelBehaviour::IncreaseStreak() {
  if (_streak < MaxStreak) ++_streak;
}

float WinningStreakIncreaseByLevelBehaviour::GetFillBarProgress() const {
  // The casts keep the fraction, so 2 of 5 is 0.4. The check avoids a division by zero.
  return MaxStreak > 0 ? static_cast<float>(_streak) / static_cast<float>(MaxStreak) : 0;
}

AWinningStreakBehaviour::Tokens WinningStreakIncreaseByLevelBehaviour::GetStreakCollectables(
    bool isActive, int levelIndex) const {
  if (isActive) return TokensAt(_streak);
  Tokens tokens;
  // The two checks are independent, so one level can hold both; 0 and 1 are positions in the
  // database's streak collectables.
  if (levelIndex == unlockStreak1Collectable) AddTokens(tokens, 0, firstStreak1CollectableAmount);
  if (levelIndex == unlockStreak2Collectable) AddTokens(tokens, 1, firstStreak2CollectableAmount);
  return tokens;
}

void WinningStreakIncreaseByLevelBehaviour::Save() {
  SavedRecords::Write(RewardsDataCacheKey, SavedStreakCount{_streak});
}

void WinningStreakIncreaseByLevelBehaviour::Load() {
  if (const auto saved = SavedRecords::Read<SavedStreakCount>(RewardsDataCacheKey)) {
    _streak = saved->currentWinningStreak;
    Save();
  }
}

}  // namespace Metagame
