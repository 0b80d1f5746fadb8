/*
 * Decides whether a won level earns the celebration. A remote value, copied into the local
 * configuration, switches it on or off; the level's own figures decide the rest.
 */
#include "screens/results/GoalReachedBehaviours.h"

#include "framework/Debug.h"
#include "framework/RemoteConfig.h"
#include "metagame/DataManager.h"
#include "metagame/config/MissingRemoteValue.h"
#include "metagame/progress/LevelAttemptData.h"
#include "play/LevelRuntimeData.h"

namespace Screens {

void AGoalReachedBehaviour::UpdateFromRemoteConfig() {
  const auto& remote = Quillon::RemoteConfig::Instance();
  if (remote.HasValue(GoalReachedRcKey)) {
    goalReachedConfig->boolValue = remote.GetBoolean(GoalReachedRcKey);
    // Without a remote value the configured one stays in force, and the gap is logged rather than
    // thrown.
    return;
  }
  const Engine::Error missing(Metagame::MissingRemoteValue(GoalReachedRcKey));
  Quillon::Debug::LogHandledException({std::make_exception_ptr(missing), ""});
}

bool GoalReachedOneAttemptZeroRevivesBehaviour::ShouldShowGoalReached(
    const Play::LevelRuntimeData& levelRuntimeData) const {
  // A win on attempt 2 gets none, even without a revive.
  return goalReachedConfig->boolValue && levelRuntimeData.TotalRevives() == 0 &&
         Metagame::DataManager::Get()->LevelAttemptData().AttemptNumber() == 1;
}

}  // namespace Screens
