#pragma once

#include <utility>

#include "engine/base/Callback.h"
#include "engine/objects/Ref.h"
#include "metagame/rewards/BaseReward.h"
#include "metagame/streak/AWinningStreakBehaviour.h"

namespace Metagame {

class BaseTimerController;

struct WinningStreakTierUnlockActiveTime {
  int levelsToUnlock = 3;  // wins within this tier
};
BOOST_DESCRIBE_STRUCT(WinningStreakTierUnlockActiveTime, (), (levelsToUnlock))

// The saved state of the rule below.
struct WinningStreakData {
  int currentWinningStreak = 0;  // counts while the timer stands
  int currentLevelProgress = 0;
  int tierCompleted = 0;
  bool activationPopupShowed = false;
};
BOOST_DESCRIBE_STRUCT(WinningStreakData, (),
                      (currentWinningStreak, currentLevelProgress, tierCompleted, activationPopupShowed))

// The game's rule: wins fill tiers, after some hidden ones if the designer wants them. Each tier gives time
// on the streak's timer, and while that runs the streak is the number of filled tiers.
class WinningStreakTierAndTimeBehaviour final : public AWinningStreakBehaviour {
 public:
  std::vector<WinningStreakTierUnlockActiveTime> tiers;
  Rewards tierRewards;  // the first line of each: minutes of "winning_streak_unlimited"; then gifts
  int noOfHiddenLevelsToShowPopup = 5;  // these don't count, and the last of them announces the streak

  Engine::CallbackList<> OnStreakResetCompletely;
  Engine::CallbackList<int> OnCurrentWinningStreakReset;

  void Initialize() override;
  int GetCurrentWinningStreak() const override;
  void IncreaseStreak() override;
  void ResetStreak() override;  // filled tiers stay while their time lasts
  float GetFillBarProgress() const override;
  Tokens GetStreakCollectables(bool isActive, int levelIndex) const override;
  void Save() override;
  void Load() override;

  // --- for the screens; a tier beyond the lists is the last one ---
  int GetMaxStreak() const { return MaxStreak; }
  int GetLevelsToUnlock(int tier) const;
  int GetCurrentLevelProgress() const { return _data.currentLevelProgress; }
  int GetTierCompleted() const { return _data.tierCompleted; }
  std::pair<int, int> GetCurrentNumberOfLevelsToAdvanceTier() const;             // wins so far, and needed
  std::pair<int, int> GetTierRewardTimeAndRequirementsForTexts(int tier) const;  // minutes, and wins needed
  BaseReward GetGiftOfTier(int tier) const;  // the line after the minutes; empty when there is none
  bool GetActivationPopupAlreadyShown() const { return _data.activationPopupShowed; }
  void SetActivationPopupAlreadyShown() { _data.activationPopupShowed = true; }
  void CompleteHiddenLevelsOnUnlock() { _hiddenWins = noOfHiddenLevelsToShowPopup; }
  void ResetLevelsProgress() { _data.currentLevelProgress = 0; }

  // --- for testers ---
  void DebugResetLevelsProgress() { ResetLevelsProgress(); }
  void DebugResetCompletely(bool includeActivation);
  bool DebugWillShowActivationPopupOnNextWin() const {
    return _hiddenWins + 1 == noOfHiddenLevelsToShowPopup;
  }

 private:
  bool TimerRuns() const;
  void AddProgress();
  void OnTimerComplete();

  WinningStreakData _data;
  Engine::Ref<BaseTimerController> _timer;
  int _hiddenWins = 0;  // never saved
};
BOOST_DESCRIBE_STRUCT(WinningStreakTierAndTimeBehaviour, (AWinningStreakBehaviour),
                      (tiers, tierRewards, noOfHiddenLevelsToShowPopup))

}  // namespace Metagame
