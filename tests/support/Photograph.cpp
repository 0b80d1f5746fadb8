/*
 * Saves the screen as a PNG in the folder the environment names, creating it when needed.
 */
#include "support/Photograph.h"

#include <cstdlib>
#include <filesystem>

#include "engine/draw/Screen.h"

namespace {

const char* PhotographFolder() {
  return std::getenv("TRAY_PICTURES");
}

}  // namespace

bool TakesPhotographs() {
  return PhotographFolder() != nullptr;
}

void Photograph(Stage& stage, const std::string& name, double afterSeconds) {
  if (!TakesPhotographs()) return;
  // Time passes before the picture is taken, so it shows the later moment.
  stage.Play(afterSeconds);
  std::filesystem::create_directories(PhotographFolder());
  Engine::Screen::Save(std::string(PhotographFolder()) + "/" + name + ".png");
}
