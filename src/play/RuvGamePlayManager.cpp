#include "play/RuvGamePlayManager.h"

#include "engine/flow/Waits.h"
#include "engine/sound/Audio.h"
#include "metagame/DataManager.h"
#include "metagame/time/TimeUtilities.h"
#include "play/BoardDriver.h"
#include "play/LevelRuntimeData.h"
#include "puzzle/movement/PieceInputManager.h"

namespace Play {

using Engine::Audio;
using Metagame::DataManager;
using Metagame::GameFlowState;

void RuvGamePlayManager::OnStart() {
  pauseButton->onClick.Add([] { DataManager::Get()->ShowPauseGamePanel(); });
  restartButton->onClick.Add([] { DataManager::Get()->ShowRestartPanel(); });
  RUV::Core::LevelController& puzzle = *board->levelController;
  puzzle.OnLevelFinished.Add(this, &RuvGamePlayManager::OnLevelFinished);
  puzzle.OnPieceRemovedFromBoard.Add(this, [](auto&, auto* exit) {
    if (exit) Audio::PlayOneShot("leave");
  });
  auto& hand = puzzle.Need<RUV::Core::Movement::PieceInputManager>();
  hand.OnPieceBeginDrag.Add(this, [](auto&) { Audio::PlayOneShot("pick_up"); });
  hand.OnPieceSnappedToPosition.Add(this, [](auto&) { Audio::PlayOneShot("put_down"); });
}

void RuvGamePlayManager::OpenLevel(const LevelRuntimeData& levelRuntimeData, bool, bool, bool,
                                   Metagame::IGameMode&,
                                   Engine::Callback<> onAnimationFinishedAndGameCanStart) {
  StopAllRoutines();
  levelNumber->SetText(std::to_string(levelRuntimeData.GlobalLevelIndex));
  board->PutOnBoard(levelRuntimeData.LevelIndexInProgression() + 1);
  onAnimationFinishedAndGameCanStart();
}

void RuvGamePlayManager::Revive(bool, int, Metagame::LoseType, Engine::Callback<> onReviveVisualyCompleted) {
  StopAllRoutines();
  board->levelController->Revive(onReviveVisualyCompleted);
}

void RuvGamePlayManager::CloseLevel() {
  StopAllRoutines();
  board->levelController->ResetLevel(false);
}

void RuvGamePlayManager::OnGamePaused() {
  board->levelController->PauseGame();
}

void RuvGamePlayManager::OnGameContinued() {
  board->levelController->ContinueGame();
}

void RuvGamePlayManager::OnUpdateTimer(float timeRemaining, bool, float, int) {
  timeLeft->SetText(Metagame::TimeUtilities::GetTimeFormatFromSeconds(timeRemaining));
}

void RuvGamePlayManager::OnLevelFinished(bool) {
  StartRoutine(ReportWin());
}

// The last piece can finish its way out under a panel. The flow takes a win only while the clock runs.
Engine::Routine RuvGamePlayManager::ReportWin() {
  co_await Engine::Until(
      [] { return DataManager::Get()->CurrentState() == GameFlowState::LevelTimerRunning; });
  DataManager::Get()->OnLevelWon();
  board->levelController->ResetLevel(false);
  DataManager::Get()->OnLevelVisualyCompleted();
}

int RuvGamePlayManager::CalculateStars(const LevelRuntimeData& currentLevelRuntimeData) {
  const std::optional<int> duration = currentLevelRuntimeData.LevelDefaultLevelTimeDuration();
  if (!duration) return 1;
  const int tenths = 10 * static_cast<int>(currentLevelRuntimeData.CompletionTime());
  return tenths <= 8 * *duration ? 3 : tenths <= 12 * *duration ? 2 : 1;
}

void RuvGamePlayManager::CalculateSkill(
    std::vector<Metagame::LevelDataForSkill>& levelDataForSkillCategorization) {
  const std::size_t tracked =
      GetMaximumTrackingLevelForSkillCategorization() + 1 - GetMinimumTrackingLevelForSkillCategorization();
  if (levelDataForSkillCategorization.size() > tracked) levelDataForSkillCategorization.resize(tracked);
}

}  // namespace Play
