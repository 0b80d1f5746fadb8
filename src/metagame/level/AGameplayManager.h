/*
 * Defines what a concrete game has to provide to the level flow and what it may leave as it is.
 * Opening, reviving and closing a level are pure virtual, as are the calculation of the skill and
 * its level range. Most other hooks have defaults that do nothing or return a neutral value. The
 * base keeps the skill flag and the total completion time, and reaches both through virtual
 * accessors.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/flow/Task.h"
#include "framework/firebase/Parameter.h"
#include "metagame/flow/LevelDataForSkill.h"
#include "metagame/flow/LoseType.h"
#include "presentation/common/SingletonMonoBehaviourWithGet.h"

namespace Metagame {

// Declared only, which is enough for the references below and keeps their headers out of this one.
class IGameMode;
class LevelRuntimeData;

// What the level flow asks of a game. One lives in the gameplay scene, and tells the data manager when its
// level is won or lost.
class AGameplayManager : public Presentation::SingletonMonoBehaviourWithGet<AGameplayManager> {
 public:
  // The name under which the flag is stored; changing it would leave flags already saved on
  // devices unread.
  static constexpr const char* SkillCalculatedKey = "SkillCalculated";

  // Seconds that a video buys after a time-out.
  int ExtraTimeForReviveAboveLevelCompletionThreshold = 45;
  // Also the amount for a game that doesn't override LevelIsAboveCompletionThreshold, since that
  // returns false by default.
  int ExtraTimeForReviveBelowLevelCompletionThreshold = 15;

  // Final, so a game can't skip loading the skill flag by accident; its own setup belongs in
  // OnAwake.
  void OnCreate() final;
  virtual void OnAwake() {}

  // --- a level ---
  virtual void OpenLevel(const LevelRuntimeData& levelRuntimeData, bool isRestart, bool booster1Active,
                         bool booster2Active, IGameMode& gameMode,
                         Engine::Callback<> onAnimationFinishedAndGameCanStart) = 0;
  virtual void Revive(bool usingCoins, int timeRunsOutRevivesUsed, LoseType type,
                      Engine::Callback<> onReviveVisualyCompleted) = 0;
  virtual void CloseLevel() = 0;
  virtual void DebugCloseLevel() {}
  virtual void OnGamePaused() {}
  virtual void OnGameContinued() {}
  virtual void OnUpdateTimer(float /*timeRemaining*/, bool /*isFrozen*/, float /*frozenCurrentDuration*/,
                             int /*frozenMaxDuration*/) {}
  virtual void OnTimerRunsOut() {}
  virtual int GetExtraTimeToAddForReviveUsingRewarded();
  virtual bool LevelIsAboveCompletionThreshold() { return false; }

  // --- power-ups ---
  virtual Engine::Task<bool> ApplyPowerUp(std::string powerUpId);  // false: the player put it back
  virtual void ApplyFreezePowerUp();
  virtual void CancelPowerUp(const std::string& /*powerUpId*/) {}

  // --- what a win is worth ---
  virtual int CalculateStars(const LevelRuntimeData& currentLevelRuntimeData);
  // Static and apart from CalculateStars, so an override can still use it as one part of its
  // rating. The result is from 1 to 3.
  static int CalculateStarsBasedOnTimeRemaining(const LevelRuntimeData& levelRuntimeData);
  virtual int GetWisdomPointsForLevel(const LevelRuntimeData& /*levelRuntimeData*/) { return 0; }

  // --- the player's skill, judged once from the times of early levels ---
  virtual bool SkillCalculated() const { return _skillCalculated; }
  // The base methods use these accessors and not the fields, so a game that keeps the values
  // elsewhere should override getter and setter together.
  virtual void SetSkillCalculated(bool calculated) { _skillCalculated = calculated; }
  virtual float TotalCompletionTime() const { return _totalCompletionTime; }
  virtual void SetTotalCompletionTime(float seconds) { _totalCompletionTime = seconds; }
  virtual int GetMinimumTrackingLevelForSkillCategorization() const = 0;
  virtual int GetMaximumTrackingLevelForSkillCategorization() const = 0;
  // The list is passed by non-const reference, so an implementation may reorder or change the
  // caller's data.
  virtual void CalculateSkill(std::vector<LevelDataForSkill>& levelDataForSkillCategorization) = 0;
  virtual std::string GetPlayerSkill() const = 0;
  // An override that doesn't call the base has to store the flag itself, or LoadSkillCalculated
  // won't find it on the next start.
  virtual void OnSkillCalculated();
  virtual void LoadSkillCalculated();
  void UpdateSkillDataFromCloud(float totalCompletionTime, bool calculated);
  // A multiplier of 1 leaves the value it is applied to unchanged.
  virtual float GetLevelMultiplierBasedOnSkill() const { return 1; }
  virtual float GetBotsMultiplierForTournament() const { return 1; }

  // --- analytics ---
  virtual std::vector<Quillon::Parameter> GetOpenLevelExtraParameters() const { return {}; }
  virtual std::vector<Quillon::Parameter> GetLevelEndExtraParameters() const { return {}; }
  static void OnUserClickedToSeeRewardedVideoAnalytic(const std::string& originForAnalytics);
  static void OnRewardedAdShowAnalytic(const std::string& originForAnalytics);
  static void OnRewardedAdClosedAnalytic(const std::string& originForAnalytics, bool isFastRewarded);

 private:
  bool _skillCalculated = false;
  // Held in memory only by this class; unlike the flag, it isn't written to Preferences here.
  float _totalCompletionTime = 0;
};

}  // namespace Metagame
