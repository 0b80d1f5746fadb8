#pragma once

#include <memory>

#include "engine/objects/Component.h"
#include "puzzle/LevelController.h"
#include "puzzle/themes/VNTheme.h"

namespace Puzzle {
class LevelsLibrary;
}

namespace Play {

class GameplayBounds;

// Puts levels of the built-in progression on the board of its scene and fits the camera to them.
class BoardDriver : public Engine::Component {
 public:
  static constexpr float PieceMoveSpeed = 30;

  Engine::Ref<RUV::Core::LevelController> levelController;
  Engine::Ref<Engine::Camera> myCamera;
  Engine::Ref<GameplayBounds> gameplayBounds;
  Puzzle::VNTheme theme;

  const Puzzle::LevelsLibrary& Library() const;
  // `level` counts from 1. The board can be played at once.
  void PutOnBoard(int level, bool invertX = false, bool invertY = false, int colorSeed = -1);
  void AdjustCameraToFitGrid(const Puzzle::LevelDataScriptable& levelDataScriptable);

  void OnCreate() override;
  void LateUpdate() override;

 private:
  void FitAgain();

  float _lastBottom = 0;  // of the room, in pixels
};

}  // namespace Play
