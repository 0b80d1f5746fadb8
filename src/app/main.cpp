#include <unistd.h>

#include <atomic>
#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <optional>

#include "app/CommandLine.h"
#include "engine/base/Application.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/desktop/Desktop.h"
#include "engine/desktop/SecondStart.h"
#include "engine/desktop/Window.h"
#include "engine/draw/Screen.h"
#include "engine/flow/Workers.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "engine/values/DateTime.h"
#include "platform/notifications/DesktopReminders.h"

namespace {

constexpr const char* Title = "Tray Away";

// Few players read the log. They hear of each file of theirs that was set aside, and of the first file of the
// game that is missing or damaged: a screen may stay empty for want of it.
void TellOfDamage(const Engine::LogEntry& entry) {
  if (entry.level < Engine::LogLevel::Error) return;
  const auto names = [&](std::string_view what) { return entry.text.find(what) != entry.text.npos; };
  const auto show = [](std::string text) {
    Engine::Workers::PostToMain([text = std::move(text)] { Engine::Desktop::ShowMessage(Title, text); });
  };
  if (names(Engine::Files::DamagedMark)) return show(entry.text);
  static Engine::RunLocal<std::atomic<bool>> told;
  if (names(Engine::Assets::Folder()) && !told->exchange(true))
    show("A part of the game can't be read. Please install it again.\n\n" + entry.text);
}

void Play(Engine::Run& run, const App::CommandLine& line) {
  Engine::Log::Info(std::string(Title) + " " + Engine::Application::Current().version +
                    Engine::DateTime::Now().ToString(", yyyy-MM-dd HH:mm:ssK"));
  if (run.Options().window) Engine::Log::Current().written.Add(TellOfDamage);
  Engine::Preferences::Flush();  // throws when there is a saved game that can't be read: nobody starts anew
                                 // then
  Engine::Painter::Current();    // opens the window: without one there is nothing to start
  run.Start();
  run.Loop(line.End());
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
      std::cout << "The game runs already and comes forward. For other options close it first, or name "
                   "another --data.\n";
      return;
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
  std::error_code error;
  std::filesystem::directory_iterator(Engine::Assets::Folder(), error);
  if (error) {
    throw Engine::IoError("The game's files can't be read. Please install the game again.\n\n" +
                          Engine::Assets::Folder() + ": " + error.message());
  }
  if (line.offScreen) {
    PlayOffScreen(line);
  } else if (Engine::Desktop::HasDisplay()) {
    PlayInWindow(line);
  } else if (!line.remind.empty()) {
    throw Engine::IoError("There is no display on which the reminder could open the game.");
  } else {
    std::cout << "There is no display: the game runs off screen for a few seconds and saves a picture.\n";
    line.offScreen = true;
    line.picture = line.picture.empty() ? "tray_away.png" : line.picture;
    PlayOffScreen(line);
  }
}

}  // namespace

int main(int count, char** texts) {
  bool wantsWindow = count == 1;
  try {
    // The sound library's settings. Later there are threads, which may read the environment meanwhile.
    setenv("ALSOFT_CONF", Engine::Assets::Path("openal.conf").c_str(), 0);
    const auto line = App::CommandLine::Read({texts + 1, texts + count});
    if (line.help) {
      std::cout << App::CommandLine::Help;
    } else if (line.remind.empty() || Platform::DesktopReminders::Show(line.remind)) {
      wantsWindow = !line.offScreen;
      ShowWhatCanBeShown(line);
    }
    return 0;
  } catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    if (wantsWindow && !isatty(STDERR_FILENO) && Engine::Desktop::HasDisplay()) {
      Engine::Desktop::ShowMessage(Title, error.what());
    }
    return 1;
  }
}
