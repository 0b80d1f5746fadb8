/*
 * Makes up the level data on the spot, so the sample needs no level files.
 */
#include "play/sample/FooDataManager.h"

#include "engine/base/Random.h"
#include "engine/values/DateTime.h"

namespace Foo::Core {

Metagame::LevelRuntimeInformation FooDataManager::GetLevelInformation(int levelNumber, Metagame::IGameMode&) {
  const bool isEndless = levelNumber > ProgressionLevelsCount;
  // Level 100 still keeps its own number; from 101 on a random one is drawn.
  return {.IndexInProgression = isEndless ? Engine::Random::Range(1, ProgressionLevelsCount) : levelNumber,
          .IsEndless = isEndless,
          .Hashcode = Engine::DateTime::Now().ToString("HH:mm"),
          .DefaultLevelTimeDuration = Engine::Random::Range(30, 60)};
}

}  // namespace Foo::Core
