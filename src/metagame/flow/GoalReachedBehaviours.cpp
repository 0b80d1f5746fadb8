/*
 * Decides whether a win gets the goal-reached celebration, from a switch that remote configuration
 * can set and from how the player got through the level.
 */
#include "metagame/flow/GoalReachedBehaviours.h"

#include "framework/Debug.h"
#include "framework/RemoteConfig.h"
#include "metagame/DataManager.h"
#include "metagame/config/MissingRemoteValue.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/progress/LevelAttemptData.h"

namespace Metagame {

void AGoalReachedBehaviour::UpdateFromRemoteConfig() {
  const auto& remote = Quillon::RemoteConfig::Instance();
  // Without a remote value the switch keeps what it had, and the missing key is reported.
  if (remote.HasValue(GoalReachedRcKey)) {
    goalReachedConfig->boolValue = remote.GetBoolean(GoalReachedRcKey);
    return;
  }
  const Engine::Error missing(MissingRemoteValue(GoalReachedRcKey));
  Quillon::Debug::LogHandledException({std::make_exception_ptr(missing), ""});
}

bool GoalReachedOneAttemptZeroRevivesBehaviour::ShouldShowGoalReached(
    const LevelRuntimeData& levelRuntimeData) const {
  // The switch comes first: while it is off, neither the revives nor the attempt number are looked
  // at.
  return goalReachedConfig->boolValue && levelRuntimeData.TotalRevives() == 0 &&
         DataManager::Get()->LevelAttemptData().AttemptNumber() == 1;
}

}  // namespace Metagame
