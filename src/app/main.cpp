#include <unistd.h>

#include <iostream>
#include <optional>

#include "app/CommandLine.h"
#include "engine/base/Errors.h"
#include "engine/base/Run.h"
#include "engine/desktop/Desktop.h"
#include "engine/desktop/SecondStart.h"
#include "engine/desktop/Window.h"
#include "engine/draw/Screen.h"

namespace {

void Play(Engine::Run& run, const App::CommandLine& line) {
  Engine::Painter::Current();  // opens the window: without one there is nothing to start
  run.Start();
  run.Loop(line.seconds);
  if (!line.picture.empty()) {
    Engine::Screen::Save(line.picture);
    std::cout << "The last picture: " << line.picture << "\n";
  }
}

void PlayInWindow(const App::CommandLine& line) {
  const Engine::RunOptions options = line.ToOptions();
  std::optional<Engine::Run> run;
  try {
    run.emplace(options);
  } catch (const Engine::IoError&) {
    if (Engine::SecondStart::Call(options.dataFolder)) {
      return;  // the game that runs already comes forward
    }
    run.emplace(options);  // it may have been about to end
  }
  if (line.size.empty() && options.width == Engine::RunOptions().width &&
      options.height == Engine::RunOptions().height) {  // nobody asks for a size
    Engine::Window::OpenAsItWasLeft();
  }
  Play(*run, line);
}

void PlayOffScreen(const App::CommandLine& line) {
  Engine::Run run(line.ToOptions());
  Play(run, line);
}

void ShowWhatCanBeShown(App::CommandLine line) {
  if (line.offScreen) {
    PlayOffScreen(line);
  } else if (Engine::Desktop::HasDisplay()) {
    PlayInWindow(line);
  } else {
    std::cout << "There is no display: the game runs off screen for a few seconds and saves a picture.\n";
    line.offScreen = true;
    line.seconds = line.seconds > 0 ? line.seconds : 4;
    line.picture = line.picture.empty() ? "tray_away.png" : line.picture;
    PlayOffScreen(line);
  }
}

}  // namespace

int main(int count, char** texts) {
  try {
    const auto line = App::CommandLine::Read({texts + 1, texts + count});
    if (line.help) {
      std::cout << App::CommandLine::Help;
    } else {
      ShowWhatCanBeShown(line);
    }
    return 0;
  } catch (const Engine::Error& error) {
    std::cerr << error.what() << "\n";
    const bool startedFromMenu = count == 1 && !isatty(STDERR_FILENO);
    if (startedFromMenu && Engine::Desktop::HasDisplay()) {
      Engine::Desktop::ShowMessage("Tray Away", error.what());
    }
    return 1;
  }
}
