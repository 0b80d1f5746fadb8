/*
 * Puts a streak rule behind the configuration's switch and unlock level. Counting and saving are
 * passed to the rule, while the amounts for display come from the configuration's own lists. The
 * controller keeps references only, so the configuration, the progression and the rule must
 * outlive it.
 */
#include "metagame/streak/WinningStreakController.h"

#include <algorithm>

#include "framework/Debug.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/progress/UserData.h"

namespace Metagame {

WinningStreakController::WinningStreakController(const WinningStreakConfiguration& configuration,
                                                 const UserData::Data& progression)
    : _configuration(configuration), _progression(progression), _rule(*configuration.winningStreakBehaviour) {
  // The rules start from zero in Initialize, so a saved streak comes back only with a Load after
  // construction.
  _rule.Initialize();
}

void WinningStreakController::SubscribeToLevelWonEvent() {
  if (!_configuration.isEnabled) return;
  LoomwickEventsManager::Get()->OnLevelWonRuntimeDataEvent.Add(this, [this](LevelRuntimeData&) {
    // Assigned on each win and not just set, so a win at any other level turns the step's flag off
    // again.
    StreakInfoTutorialStep().IsTutorialStepRunning =
        _progression.CurrentLevelIndex() == _configuration.unlockLevel;
  });
}

bool WinningStreakController::IsActive(int globalLevelIndex) const {
  return _configuration.isEnabled && globalLevelIndex >= _configuration.unlockLevel;
}

int WinningStreakController::GetAmountByStreak(int streakProgress,
                                               const Engine::Record<Collectable>& collectable) const {
  if (!_configuration.isEnabled) return 0;
  const auto& kinds = GameConfiguration::Get().CollectablesDatabase->streakCollectables;
  const auto kind = std::ranges::find(kinds, collectable);
  if (kind == kinds.end()) {
    Quillon::Debug::LogHandledException(
        {nullptr, "You requested to get streak amount for a collectable that is not in the database. name: " +
                      collectable->recordName});
    return 0;
  }
  try {
    // The checked access turns a streak or collectable beyond the lists into an exception, which
    // ends as a report and 0. A negative streak becomes a huge index and goes the same way.
    return _configuration.streakProperties.at(static_cast<std::size_t>(kind - kinds.begin()))
        .amountByStreak.at(static_cast<std::size_t>(streakProgress));
  } catch (const std::exception&) {
    Quillon::Debug::LogHandledException({std::current_exception(), ""});
    return 0;
  }
}

AWinningStreakBehaviour::Tokens WinningStreakController::GetStreakCollectables(int levelIndex) const {
  if (!_configuration.isEnabled) return {};
  // The rule is asked even below the unlock level, because it may place collectables there too.
  return _rule.GetStreakCollectables(IsActive(levelIndex), levelIndex);
}

int WinningStreakController::IncreaseStreak() {
  _rule.IncreaseStreak();
  Save();
  // Read back from the rule, since a win doesn't have to raise the streak: at the highest one it
  // stays as it is.
  return CurrentWinningStreak();
}

void WinningStreakController::ResetStreak() {
  _rule.ResetStreak();
  Save();
}

}  // namespace Metagame
