#pragma once

#include "metagame/DataManager.h"

namespace Puzzle {
struct LevelInProgression;
}

namespace Play {

// Says which board a level number plays, and for how long.
// LATER(level): remote levels, the endless choice and the background theme
class RuvDataManager final : public Metagame::DataManager {
 public:
  static constexpr int EndlessModeWrapStart = 100;

  using Component::Get;
  static Engine::Ref<RuvDataManager> Get();

  bool IsEndless() const override;
  std::string DebugGetLevelName() const override;
  Puzzle::LevelInProgression GetLevelScriptable(int levelIndex) const;  // from 0

 protected:
  Engine::Task<void> LoadProgressionData() override;
  LevelRuntimeInformation GetLevelInformation(int levelNumber, Metagame::IGameMode& gameMode) override;
};

}  // namespace Play
