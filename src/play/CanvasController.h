#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"
#include "play/BoardDriver.h"

namespace Puzzle {
class ThemeController;
}

namespace Play {

class SceneGradient;

// For those who build levels: puts any level on the board, mirrored and recoloured on request, fires the
// power-ups, and plays through the progression by itself.
class CanvasController : public BoardDriver {
 public:
  Engine::Ref<Engine::InputField> inpLevel, inpColorSeed;  // whole numbers; levels count from 1
  Engine::Ref<Engine::Button> btnLevel, btnNextLevel, btnPreviousLevel, btnSolveLevel;
  Engine::Ref<Engine::Button> btnPowerUp1, btnPowerUp2, btnPowerUp3;
  Engine::Ref<Engine::Toggle> btnAutoPlay, invertX, invertY;
  Engine::Ref<Puzzle::ThemeController> themeController;
  Engine::Ref<SceneGradient> sceneGradient;
  // Seen while a power-up waits for its target.
  Engine::Ref<Engine::SceneObject> powerUpMode;
  Engine::Ref<Engine::Label> txtPowerUp;
  Engine::Ref<Engine::Button> btnCancelPowerUp;

  float delayBetweenDestroyingPieces = 0.5f;
  bool visualizeHammer = false;

  void OnStart() override;

  void LoadLevel(int level);
  void OnLevelFinished(bool won);  // on to the next, won or not
  void ToggleAutoPlay(bool autoEnabled);
  void AutoPlay(bool solveLevels);
  void AutoSolveLevel();

  void StartPowerUpDestroyPiece();
  void StartPowerUpVacuum();
  void StartPowerUpBomb();
  void CancelPowerUpMode();
  void ExitPowerUpMode();

 private:
  using PieceAndExit = RUV::Core::LevelController::PieceAndExit;

  std::shared_ptr<Puzzle::LevelDataScriptable> CreateVariant(int level) const;
  Engine::Routine LoadConsecutiveLevels(int startIndex, bool solveLevels);
  Engine::Routine AutoSolveLevelRoutine();
  std::optional<PieceAndExit> ChoosePair() const;
  void EnterPowerUpMode(const char* description);
  void LoadNumberPlus(int step);
};

}  // namespace Play
