#include "Picture.h"

#include "content/BoardTemplate.h"
#include "content/board/Themes.h"
#include "engine/base/Run.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Scenes.h"
#include "play/CameraLevelFitter.h"
#include "puzzle/LevelController.h"

namespace LevelTools {

void Picture::Save(const Puzzle::LevelDataScriptable& level, const std::string& path) {
  Engine::RunOptions options;
  options.width = 480;
  options.height = 600;
  Engine::Run run(options);
  run.Start();
  auto& camera = Engine::SceneObject::Make("Camera").Add<Engine::Camera>();
  auto& board = Engine::Instantiate<RUV::Core::LevelController>(Content::BoardTemplate());
  board.LoadLevel(std::make_shared<Puzzle::LevelDataScriptable>(level), {}, camera, 30, 1,
                  Content::Board::Dusk());
  Engine::Bounds bounds{{}, {}};
  bounds.Include({static_cast<float>(level.gridSize.x), -static_cast<float>(level.gridSize.y)});
  Play::CameraLevelFitter::MoveCameraToLevel(camera, bounds, 0, 0.02f, nullptr);
  run.Step(1.0 / 60);
  Engine::Screen::Save(path);
}

}  // namespace LevelTools
