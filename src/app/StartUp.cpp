#include "app/StartUp.h"

#include <cstdlib>

#include "content/Scenes.h"
#include "engine/draw/Painter.h"

namespace App {

using Engine::StartPhase;

Engine::RunOptions Options(const std::string& scene) {
  Engine::RunOptions options;
  options.title = "Tray Away";
  options.startUp = {
      {StartPhase::CodeLoaded, "scenes", Content::RegisterScenes},
  };
  options.firstScene = scene.empty() ? Content::FirstScene : scene;
  return options;
}

std::string DataFolder() {
  if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) {
    return std::string(data) + "/tray-away";
  }
  const char* home = std::getenv("HOME");
  return home ? std::string(home) + "/.local/share/tray-away" : "";
}

void SavePicture(const std::string& file) {
  Engine::Painter::Current().Save(file);
}

}  // namespace App
