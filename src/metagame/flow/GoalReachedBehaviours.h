/*
 * Defines the interchangeable rules for celebrating a win. The base holds a switch and fills it
 * from remote configuration; the two final variants read it on each question, so a fetched value
 * counts from the next call on. One variant also asks for a first attempt without revives, the
 * other accepts every win while the switch is on.
 */
#pragma once

#include "engine/base/Describe.h"
#include "engine/storage/Record.h"
#include "metagame/config/IRemoteConfigurable.h"
#include "metagame/config/ScriptableValues.h"

namespace Metagame {

class LevelRuntimeData;

// A designer record: which wins the classic results celebrate first, and with which letters both screens do.
struct AGoalReachedBehaviour : IRemoteConfigurable {
  static constexpr const char* GoalReachedRcKey = "LWK_goal_reached_config";

  Engine::Record<ScriptableBoolValue> goalReachedConfig;  // the switch

  void UpdateFromRemoteConfig() override;
  virtual bool ShouldShowGoalReached(const LevelRuntimeData& levelRuntimeData) const = 0;
  // Fixed by the variant and independent of the switch, so it can be true while
  // ShouldShowGoalReached is false.
  virtual bool ShouldShowFirstTry() const = 0;
};
BOOST_DESCRIBE_STRUCT(AGoalReachedBehaviour, (), (goalReachedConfig))

struct GoalReachedOneAttemptZeroRevivesBehaviour final : AGoalReachedBehaviour {
  bool ShouldShowGoalReached(const LevelRuntimeData& levelRuntimeData) const override;
  bool ShouldShowFirstTry() const override { return true; }
};
BOOST_DESCRIBE_STRUCT(GoalReachedOneAttemptZeroRevivesBehaviour, (AGoalReachedBehaviour), ())

struct GoalReachedOnEveryRunButNotFirstTryBehaviour final : AGoalReachedBehaviour {
  bool ShouldShowGoalReached(const LevelRuntimeData&) const override { return goalReachedConfig->boolValue; }
  bool ShouldShowFirstTry() const override { return false; }
};
BOOST_DESCRIBE_STRUCT(GoalReachedOnEveryRunButNotFirstTryBehaviour, (AGoalReachedBehaviour), ())

}  // namespace Metagame
