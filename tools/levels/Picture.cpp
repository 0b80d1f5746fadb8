/*
 * Starts a run of the engine, builds a camera and a board in it, steps one frame and saves the
 * screen. The step comes after the level is loaded and the camera is placed, so that the frame is
 * drawn with both.
 */
#include "Picture.h"

#include "engine/base/Run.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Scenes.h"
#include "play/CameraLevelFitter.h"
#include "puzzle/LevelController.h"
#include "puzzle/look/BoardTemplate.h"
#include "puzzle/look/Themes.h"

namespace LevelTools {

void Picture::Save(const Puzzle::LevelDataScriptable& level, const std::string& path) {
  Engine::RunOptions options;
  options.width = 480;
  options.height = 600;
  Engine::Run run(options);
  run.Start();
  auto& camera = Engine::SceneObject::Make("Camera").Add<Engine::Camera>();
  auto& board = Engine::Instantiate<RUV::Core::LevelController>(Puzzle::Look::BoardTemplate());
  board.LoadLevel(std::make_shared<Puzzle::LevelDataScriptable>(level), {}, camera, 30, 1,
                  Puzzle::Look::Dusk());
  Engine::Bounds bounds{{}, {}};
  // Rows go downwards, so the height is negative: a board of 8 by 10 reaches from the origin to
  // (8, -10).
  bounds.Include({static_cast<float>(level.gridSize.x), -static_cast<float>(level.gridSize.y)});
  Play::CameraLevelFitter::MoveCameraToLevel(camera, bounds, 0, 0.02f, nullptr);
  run.Step(1.0 / 60);
  Engine::Screen::Save(path);
}

}  // namespace LevelTools
