#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "play/AGameplayManager.h"

namespace Play {

class BoardDriver;

// Plays the level flow's levels on the puzzle's board.
// LATER(level): the HUD, power-ups, tutorials, collectables, variants and remote levels, the hub's input
// channels, wisdom points and the draw of a video revive's time
class RuvGamePlayManager final : public AGameplayManager {
 public:
  Engine::Ref<BoardDriver> board;
  Engine::Ref<Engine::Button> pauseButton, restartButton;
  Engine::Ref<Engine::Label> levelNumber, timeLeft;

  void OnStart() override;

  void OpenLevel(const LevelRuntimeData& levelRuntimeData, bool isRestart, bool booster1Active,
                 bool booster2Active, Metagame::IGameMode& gameMode,
                 Engine::Callback<> onAnimationFinishedAndGameCanStart) override;
  void Revive(bool usingCoins, int timeRunsOutRevivesUsed, Metagame::LoseType type,
              Engine::Callback<> onReviveVisualyCompleted) override;
  void CloseLevel() override;
  void OnGamePaused() override;
  void OnGameContinued() override;
  void OnTimerRunsOut() override { OnGamePaused(); }
  void OnUpdateTimer(float timeRemaining, bool isFrozen, float frozenCurrentDuration,
                     int frozenMaxDuration) override;
  int CalculateStars(const LevelRuntimeData& currentLevelRuntimeData) override;

  int GetMinimumTrackingLevelForSkillCategorization() const override { return 2; }
  int GetMaximumTrackingLevelForSkillCategorization() const override { return 13; }
  void CalculateSkill(std::vector<Metagame::LevelDataForSkill>& levelDataForSkillCategorization) override;
  std::string GetPlayerSkill() const override { return "default"; }

 private:
  void OnLevelFinished(bool won);
  Engine::Routine ReportWin();
};

}  // namespace Play
