/*
 * Checks the in-game log console: the popup that appears at errors, the window with the lines, and
 * lines written by several threads at once. The fixture clears the shared log and sets up the
 * console on a Stage; the tests write through Log and then look at the popup or at the window's
 * text. Frames are run in between, so the console has a chance to take in what was written.
 */
#include <gmock/gmock.h>

#include <thread>

#include "debug/console/DebugConsoleManager.h"
#include "debug/console/InGameDebugLogManagerCustom.h"
#include "debug/console/InGameDebugPopupCustom.h"
#include "engine/input/Pointer.h"
#include "platform/links/Links.h"
#include "support/Finger.h"
#include "support/Tester.h"

namespace {

using namespace Quillon;
using Engine::Log;

class LogConsole : public testing::Test {
 protected:
  LogConsole() {
    Log::Current().Clear();
    DebugConsoleManager::SetupRequirements();
    stage.Frame();
    stage.Allow("Trouble");
  }
  static InGameDebugPopupCustom& Popup() { return *DebugConsoleManager::LogPopup(); }
  bool PopsUpAt(void (*log)(std::string_view, std::string_view), const std::string& text) {
    // Hidden first, so a popup seen afterwards comes from this line and not from an earlier one.
    Popup().Hide();
    log(text, "");
    stage.Frames(2);
    return Popup().IsVisible();
  }
  void Tap(std::initializer_list<const char*> names) {
    for (const char* name : names) {
      Finger(stage).Tap(name);
      stage.Frame();
    }
  }

  Stage stage;
};

TEST_F(LogConsole, PopsUpAtErrorsUnlessThatOneIsSuppressed) {
  EXPECT_FALSE(Popup().IsVisible());
  EXPECT_FALSE(PopsUpAt(Log::Warning, "Trouble ahead"));
  EXPECT_TRUE(PopsUpAt(Log::Error, "Trouble"));

  Tap({"Console popup", "Line", "Suppress Popup", "Email", "Close"});
  EXPECT_THAT(Platform::Links::Opened().back(), testing::EndsWith("body=Trouble"));
  EXPECT_TRUE(PopsUpAt(Log::Error, "Trouble of another kind"));
  EXPECT_FALSE(PopsUpAt(Log::Error, "Trouble"));

  Popup().ShowIfHidden();
  stage.Frame();
  // Pressing the same button a second time lifts the suppression, so the plain text pops up again
  // below.
  Tap({"Console popup", "Line", "Suppress Popup"});
  Engine::Pointer::InjectBack();
  stage.Frame();
  EXPECT_TRUE(Popup().IsVisible()) << "the back key has closed the window";
  EXPECT_TRUE(PopsUpAt(Log::Error, "Trouble"));
}

TEST_F(LogConsole, TellsWhenALineWasWritten) {
  Log::Warning("Trouble at noon");
  // An hour passes before the window opens, so a time taken on showing would read 13:00:00.
  stage.Frame(3600);
  auto& console = stage.Find<InGameDebugLogManagerCustom>();
  console.ShowLogWindow();
  EXPECT_THAT(Tester::TextsOn(*console.window), testing::HasSubstr("12:00:00  Trouble at noon"));
}

TEST_F(LogConsole, TakesEveryLineOfSeveralThreadsWhileItsWindowIsOpen) {
  auto& console = stage.Find<InGameDebugLogManagerCustom>();
  console.ShowLogWindow();
  std::vector<std::jthread> writers;
  for (int writer = 0; writer < 4; ++writer) {
    writers.emplace_back([] {
      for (int line = 0; line < 200; ++line) {
        Log::Error("Trouble " + std::to_string(line));
      }
    });
  }
  // Four writers with 200 lines each make 800. Adding suppressed texts meanwhile changes that list
  // while the writers may still be logging.
  stage.WaitFor([&] {
    console.AddToSuppressedLogs("Trouble " + std::to_string(console.Count(ConsoleLine::Error)) + "\n");
    return console.Count(ConsoleLine::Error) == 800;
  });
  EXPECT_THAT(Tester::TextsOn(*console.window), testing::HasSubstr("Trouble 199"));

  Tap({"Clear"});
  EXPECT_THAT(Tester::TextsOn(*console.window), testing::Not(testing::HasSubstr("Trouble")));
}

}  // namespace
