#pragma once

#include "metagame/DataManager.h"

namespace Foo::Core {

// With FooGameplayManager the least that a game must give the meta-game: ./play --profile sample
class FooDataManager : public Metagame::DataManager {
 public:
  static constexpr int ProgressionLevelsCount = 100;

  bool IsEndless() const override { return GlobalLevelIndex() > ProgressionLevelsCount; }
  std::string DebugGetLevelName() const override { return "fooLevelName"; }

 protected:
  Engine::Task<void> LoadProgressionData() override { return Engine::Task<void>::Finished(); }
  Metagame::LevelRuntimeInformation GetLevelInformation(int levelNumber,
                                                        Metagame::IGameMode& gameMode) override;
};

}  // namespace Foo::Core
