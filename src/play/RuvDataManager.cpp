#include "play/RuvDataManager.h"

#include "engine/values/DateTime.h"
#include "puzzle/Utilities.h"
#include "puzzle/levels/LevelsLibrary.h"

namespace Play {

using Puzzle::LevelsLibrary;

Engine::Ref<RuvDataManager> RuvDataManager::Get() {
  return dynamic_cast<RuvDataManager*>(DataManager::Get().Get());
}

bool RuvDataManager::IsEndless() const {
  return LevelsLibrary::BuiltIn().GetLevelsCount() < GlobalLevelIndex();
}

std::string RuvDataManager::DebugGetLevelName() const {
  return GetLevelScriptable(CurrentLevelIndexInProgression()).name;
}

Puzzle::LevelInProgression RuvDataManager::GetLevelScriptable(int levelIndex) const {
  return LevelsLibrary::BuiltIn().GetLevel(levelIndex);
}

Engine::Task<void> RuvDataManager::LoadProgressionData() {
  co_return;
}

LevelRuntimeInformation RuvDataManager::GetLevelInformation(int levelNumber, Metagame::IGameMode&) {
  const int index = RUV::Core::Utilities::GetWrappedLevelIndex(levelNumber, EndlessModeWrapStart,
                                                               LevelsLibrary::BuiltIn().GetLevelsCount());
  const Puzzle::LevelInProgression record = GetLevelScriptable(index);
  return {.IndexInProgression = index,
          .IsEndless = IsEndless(),
          .Hashcode = Engine::DateTime::Now().ToString("HH:mm"),
          .LevelBadge = static_cast<LevelBadge>(record.hardnessInt),
          .DefaultLevelTimeDuration = record.duration};
}

}  // namespace Play
