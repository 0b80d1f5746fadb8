/*
 * Leads the player from level to level. OnStart connects sounds, pausing and the board's signals
 * and opens the first level; a finished level starts CelebrateAndGoOn, which after a wait opens
 * the next. OpenLevel is the one way to a new board and first stops a celebration still running,
 * so a restart in the midst of it does not jump ahead afterwards.
 */
#include "play/BoardGame.h"

#include "engine/draw/ParticleEmitter.h"
#include "engine/draw/Screen.h"
#include "engine/flow/Waits.h"
#include "engine/motion/Moves.h"
#include "engine/sound/Audio.h"
#include "metagame/DataManager.h"
#include "puzzle/Utilities.h"
#include "puzzle/elements/Exit.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/levels/LevelsLibrary.h"
#include "puzzle/movement/PieceInputManager.h"

namespace Play {

using Engine::Audio;
using RUV::Core::GridElements::Exit;
using RUV::Core::GridElements::Piece;

namespace {

constexpr float CelebrationSeconds = 1.6f;
constexpr int RepeatsFrom = 100;  // after the last level those from here on come again

}  // namespace

void BoardGame::OnStart() {
  levelController->OnLevelFinished.AddOnce(this, &BoardGame::OnLevelFinished);
  levelController->OnPieceRemovedFromBoard.AddOnce(this, &BoardGame::OnPieceRemoved);
  auto& hand = levelController->Need<RUV::Core::Movement::PieceInputManager>();
  hand.OnPieceBeginDrag.Add(this, [](Piece&) { Audio::PlayOneShot("pick_up"); });
  hand.OnPieceSnappedToPosition.Add(this, [](Piece&) { Audio::PlayOneShot("put_down"); });

  auto& flow = Metagame::DataManager::Get();
  flow.levelPaused.Add(this, [this] { levelController->PauseGame(); });
  flow.levelContinued.Add(this, [this] { levelController->ContinueGame(); });
  // Whatever the signal carries, the present level is opened again.
  flow.levelOpened.Add(this, [this](bool) { OpenLevel(_level); });
  OpenLevel(firstLevel);
}

void BoardGame::OpenLevel(int level) {
  _celebration.Stop();
  _level = level;
  // Only the board gets the wrapped number; `_level` and the label keep counting beyond the last
  // built-in level.
  PutOnBoard(RUV::Core::Utilities::GetWrappedLevelIndex(level, RepeatsFrom, Library().GetLevelsCount()) + 1);
  levelNumber->SetText(std::to_string(level));
  cheer->Object().SetActive(false);
}

void BoardGame::Update() {
  if (Engine::Screen::TypedText().find_first_of("rR") != std::string::npos) {
    OpenLevel(_level);
  }
}

void BoardGame::OnPieceRemoved(Piece&, Exit* exit) {
  // A piece can also be removed without an exit; then no sound is played here.
  if (exit) {
    Audio::PlayOneShot("leave");
  }
}

void BoardGame::OnLevelFinished(bool) {
  // A further report during the celebration is ignored, so it does not start over.
  if (!_celebration.IsRunning()) {
    _celebration = StartRoutine(CelebrateAndGoOn());
  }
}

Engine::Routine BoardGame::CelebrateAndGoOn() {
  levelController->PauseGame();
  Audio::PlayOneShot("win");
  confetti->Play();
  cheer->Object().SetActive(true);
  // Grows from nothing to full size in a quarter of a second, well within the celebration.
  cheer->Object().SetLocalScale(0);
  Scale(cheer->Object(), 1, 0.25f).Ease(Engine::Ease::OutBack);
  co_await Engine::Seconds(CelebrationSeconds);
  // OpenLevel stops this very routine, so the call has to stay the last step.
  OpenLevel(_level + 1);
}

}  // namespace Play
