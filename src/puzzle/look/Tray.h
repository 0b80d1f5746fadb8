#pragma once

#include "engine/objects/Component.h"
#include "puzzle/LevelController.h"

namespace Puzzle::Look {

// Draws the tray around the board that the controller has built: the frame, and the bed below the floor.
// Walls that reach the border are part of the frame. A win lights the floor and sends the tray away.
class Tray final : public Engine::Component {
 public:
  Engine::Ref<RUV::Core::LevelController> levelController;

  void OnCreate() override;
  void LateUpdate() override;

 private:
  void Build();
  void LightFloor(float delay);
  void SlideAway();

  Engine::Ref<Engine::SceneObject> _board;
  std::weak_ptr<const RUV::Core::Grid::GridManager> _drawn;
};

}  // namespace Puzzle::Look
