/*
 * Declares the link between the meta-game and the puzzle's board. The overrides of
 * AGameplayManager take a level through opening, pausing, revival and closing, while the private
 * handlers take what comes back from the board, such as a removed piece or a finished level.
 * Opening and revival report their end through a callback, not by returning. A power-up that still
 * needs its target is held as a pending task source, and that same member tells whether the game
 * is in power-up mode.
 */
#pragma once

#include <optional>

#include "engine/ui/Button.h"
#include "metagame/level/AGameplayManager.h"
#include "puzzle/LevelController.h"
#include "puzzle/levels/LevelsLibrary.h"

namespace Puzzle {
class ThemeController;
}

namespace Play {

class BoardDriver;
class FreezePowerUpAnimation;
class RuvTutorialController;
class TopHud;
class WayOutOffer;

// Plays the level flow's levels on the puzzle's board.
class RuvGamePlayManager final : public Metagame::AGameplayManager {
 public:
  static constexpr int ExtraTimeBoosterSeconds = 30;

  Engine::Ref<BoardDriver> board;
  Engine::Ref<Puzzle::ThemeController> themeController;
  Engine::Ref<TopHud> topHud;
  Engine::Ref<RuvTutorialController> tutorialController;
  Engine::Ref<FreezePowerUpAnimation> freezeAnimation;
  Engine::Ref<WayOutOffer> wayOutOffer;
  Engine::Ref<Engine::Button> pauseButton;
  float pieceMoveSpeed = 10;

  using Component::Get;
  // Declaring this Get hides the inherited functions of the same name, so the using declaration
  // above is needed to keep both callable.
  static Engine::Ref<RuvGamePlayManager> Get();

  void OnStart() override;
  void Update() override;

  // --- a level ---
  void OpenLevel(const Metagame::LevelRuntimeData& levelRuntimeData, bool isRestart, bool booster1Active,
                 bool booster2Active, Metagame::IGameMode& gameMode,
                 Engine::Callback<> onAnimationFinishedAndGameCanStart) override;
  void Revive(bool usingCoins, int timeRunsOutRevivesUsed, Metagame::LoseType type,
              Engine::Callback<> onReviveVisualyCompleted) override;
  void CloseLevel() override;
  void DebugCloseLevel() override { ClearBoard(); }
  void OnGamePaused() override;
  void OnGameContinued() override;
  // Running out of time runs the same code as a pause, so a change to OnGamePaused also changes
  // what happens when the time is up.
  void OnTimerRunsOut() override { OnGamePaused(); }
  void OnUpdateTimer(float timeRemaining, bool isFrozen, float frozenCurrentDuration,
                     int frozenMaxDuration) override;
  float PiecesRemovedPercentage() const;  // from 0 to 1

  // --- the board's input, as the hub's channels ask for it ---
  void EnableInput();
  void DisableInput();

  // --- power-ups ---
  Engine::Task<bool> ApplyPowerUp(std::string powerUpId) override;
  // The id comes by reference here, whereas ApplyPowerUp has its own copy, since its task may
  // still run when the caller's string is gone.
  void CancelPowerUp(const std::string& powerUpId) override;
  // There is no separate flag: the mode lasts exactly as long as the optional holds a task source.
  bool IsInPowerUpMode() const { return _powerUpInHand.has_value(); }

  // --- what the meta-game asks ---
  bool LevelIsAboveCompletionThreshold() override;
  int CalculateStars(const Metagame::LevelRuntimeData& currentLevelRuntimeData) override;
  int GetWisdomPointsForLevel(const Metagame::LevelRuntimeData& levelRuntimeData) override;
  int GetMinimumTrackingLevelForSkillCategorization() const override { return 2; }
  int GetMaximumTrackingLevelForSkillCategorization() const override { return 13; }
  void CalculateSkill(std::vector<Metagame::LevelDataForSkill>& levelDataForSkillCategorization) override;
  std::string GetPlayerSkill() const override { return "default"; }

 private:
  using LevelController = RUV::Core::LevelController;

  LevelController& Board() const;
  void PauseWithBackKey();
  void LoadBoard(const Metagame::LevelRuntimeData& level, Engine::Callback<> onLoaded);
  std::shared_ptr<Puzzle::LevelDataScriptable> CreateVariant(const Metagame::LevelRuntimeData& level) const;
  // A routine can go on after its caller has returned, so it shares ownership of the level where
  // LoadBoard takes a plain reference.
  Engine::Routine FinishOpening(std::shared_ptr<const Metagame::LevelRuntimeData> level, bool hasLightning);
  void ReportMechanics(Puzzle::GameMechanicType mechanics, int globalLevelIndex) const;
  Engine::Routine StrikeAPiece();
  void ClearBoard();

  void OnPieceRemovedFromBoard(RUV::Core::GridElements::Piece& piece, RUV::Core::GridElements::Exit* exit);
  void OnBoardCleared();
  void OnLevelFinished(bool won);
  Engine::Routine ShowTheEnd();
  void ShowSceneOfNextLevel();

  // The start argument names a LevelController method that takes just a callback, so one function
  // can begin different power-ups.
  Engine::Task<bool> StartPowerUp(const std::string& descriptionKey,
                                  void (LevelController::*start)(Engine::Callback<>));
  void ExitPowerUpMode(bool wasUsed);

  Puzzle::LevelInProgression _levelRecord;
  std::optional<Engine::TaskSource<bool>> _powerUpInHand;  // until it has its target, or is put back
};

}  // namespace Play
