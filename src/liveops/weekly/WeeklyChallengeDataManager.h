#pragma once

#include <functional>

#include "liveops/ChallengeDataManager.h"

namespace LiveOps {

// Where the player stands on this week's ladder. The plain setters don't save.
class WeeklyChallengeDataManager final : public ChallengeDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "weekly-challenge-data";

  void Load() override;
  // Grants every tier that the tokens reach; what is left after the last one is dropped.
  void OnCollectWeeklyChallengeCollectable(int amount, const std::function<void()>& onCompleteChallenge);
  void Reset();

  int GetActiveWeekIndex() const { return _currentWeeklyChallengeIndex; }
  void SetWeeklyIndex(int weekIndex) { Set(_currentWeeklyChallengeIndex, weekIndex); }
  int GetPreSavedWeekIndex() const { return preSavedWeekIndex; }
  void SetPreSavedWeekIndex(int index) { preSavedWeekIndex = index; }
  int GetCurrentChallengeRewardTier() const { return _currentWeeklyChallengeRewardTier; }
  void SetCurrentChallengeRewardTier(int tier) { _currentWeeklyChallengeRewardTier = tier; }
  int GetCurrentChallengeCollectables() const { return _currentWeeklyChallengeCollectables; }
  void SetCurrentChallengeCollectables(int amount) { _currentWeeklyChallengeCollectables = amount; }
  bool GetAnimationFullyCompleted() const { return animationFullyCompleted; }
  void SetAnimationFullyCompleted(bool value) { animationFullyCompleted = value; }

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;

 private:
  int _currentWeeklyChallengeIndex = 0;         // the week whose theme is shown
  int _currentWeeklyChallengeRewardTier = 0;    // the one being filled; past the last when all are reached
  int _currentWeeklyChallengeCollectables = 0;  // inside that tier
  int preSavedWeekIndex = 0;                    // the week that the progress belongs to
  bool animationFullyCompleted = false;         // the banner has shown the end of the ladder
};

}  // namespace LiveOps
