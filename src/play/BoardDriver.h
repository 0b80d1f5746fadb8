#pragma once

#include "engine/objects/Component.h"
#include "puzzle/LevelController.h"

namespace Play {

class GameplayBounds;

// Has the board of its scene and keeps the camera fitted to it.
class BoardDriver : public Engine::Component {
 public:
  static constexpr float PieceMoveSpeed = 30;

  Engine::Ref<RUV::Core::LevelController> levelController;
  Engine::Ref<Engine::Camera> myCamera;
  Engine::Ref<GameplayBounds> gameplayBounds;

  void AdjustCameraToFitGrid(const Puzzle::LevelDataScriptable& levelDataScriptable);

  void OnCreate() override;
  void LateUpdate() override;

 private:
  void FitAgain();

  float _lastBottom = 0;  // of the room, in pixels
};

}  // namespace Play
