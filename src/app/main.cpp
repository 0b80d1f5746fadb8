#include <cstdlib>
#include <iostream>

#include "app/CommandLine.h"
#include "engine/base/Errors.h"
#include "engine/base/Run.h"
#include "engine/draw/Screen.h"

namespace {

bool HasDisplay() {
  return std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY");
}

void Play(App::CommandLine line) {
  const bool lacksDisplay = !line.offScreen && !HasDisplay();
  line.offScreen |= lacksDisplay;
  Engine::Run run(line.ToOptions());
  if (lacksDisplay) {
    std::cout << "There is no display: the game runs off screen for a few seconds and saves a picture.\n";
    line.seconds = line.seconds > 0 ? line.seconds : 4;
    line.picture = line.picture.empty() ? "tray_away.png" : line.picture;
  }
  Engine::Painter::Current();  // opens the window: without one there is nothing to start
  run.Start();
  run.Loop(line.seconds);
  if (!line.picture.empty()) {
    Engine::Screen::Save(line.picture);
    std::cout << "The last picture: " << line.picture << "\n";
  }
}

}  // namespace

int main(int count, char** texts) {
  try {
    const auto line = App::CommandLine::Read({texts + 1, texts + count});
    if (line.help) {
      std::cout << App::CommandLine::Help;
    } else {
      Play(line);
    }
    return 0;
  } catch (const Engine::Error& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}
