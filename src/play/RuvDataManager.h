#pragma once

#include "engine/storage/Record.h"
#include "metagame/DataManager.h"
#include "play/EndlessModeProperties.h"

namespace Puzzle {
struct LevelInProgression;
class RcProgression;
}  // namespace Puzzle

namespace Play {

struct BackgroundTheme;

// Says which board a level number plays, and for how long. Past the last level it draws one of the later
// boards for each number, mirrored and in other colours.
class RuvDataManager final : public Metagame::DataManager {
 public:
  static constexpr const char* EndlessHistoryPlayerPrefKey = "RUV_EndlessProperties";
  static constexpr int EndlessModeWrapStart = 100;

  std::vector<Engine::Record<BackgroundTheme>> backgroundThemes;  // by badge; the last serves all above it

  using Component::Get;
  static Engine::Ref<RuvDataManager> Get();

  Engine::Task<void> Initialize(Engine::Ref<Metagame::ILoomwickView> view) override;
  bool IsEndless() const override;
  std::optional<int> GetLevelDefaultTimeDuration(int levelNumber) override;

  // From 0. Remote configuration may replace the board, but not its time or badge.
  Puzzle::LevelInProgression GetLevelScriptable(int levelIndex) const;
  // Without altering, nothing is remembered: the open level keeps its board.
  Metagame::LevelRuntimeInformation GetWrappedLevelRuntimeInformation(int levelNumber,
                                                                      bool alterLastLevelVariablesAndEndless);

  bool ShouldInvertHorizontal() const { return _endless.invertHorizontal; }
  int GetColorSeed() const { return _endless.colorSeed; }
  void SaveEndlessModeProperties() const;
  void LoadEndlessModeProperties();

  std::string DebugGetLevelName() const override { return _lastLevelName; }
  std::string GetLastLevelDebugInformation() const;

 protected:
  Engine::Task<void> LoadProgressionData() override;
  Metagame::LevelRuntimeInformation GetLevelInformation(int levelNumber,
                                                        Metagame::IGameMode& gameMode) override;

 private:
  int DrawBoardLike(int wrappedIndex) const;
  void RememberChoice(int levelNumber, int index);

  std::shared_ptr<Puzzle::RcProgression> _remoteProgression;
  EndlessModeProperties _endless;
  std::string _lastLevelName;
};

}  // namespace Play
