/*
 * Asks the current DataManager on each call and stores nothing; without one, both indexes are 0
 * and the progression id is "base".
 */
#include "analytics/events/Progress.h"

#include "metagame/DataManager.h"

namespace Analytics {

using Metagame::DataManager;

int Progress::GlobalLevelIndex() {
  return DataManager::Get() ? DataManager::Get()->GlobalLevelIndex() : 0;
}

int Progress::LevelIndexInProgression() {
  return DataManager::Get() ? DataManager::Get()->CurrentLevelIndexInProgression() : 0;
}

std::string Progress::ProgressionId() {
  return DataManager::Get() ? DataManager::Get()->GetProgressionIdForAnalytics() : "base";
}

}  // namespace Analytics
