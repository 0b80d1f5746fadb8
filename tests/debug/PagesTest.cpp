/*
 * Drives the game's debug pages through their own controls, for a tester and for an ordinary
 * player, and checks what the pages then show, log and leave behind. PageWalker does the broad
 * work: Visit opens a page, NextControl picks a control that hasn't been used, Use operates it by
 * its kind, and AnswerDialogs clears the ads and alerts that follow. The other tests press named
 * buttons through Tester and read the page's text back. Each test builds a WholeGame of its own,
 * with a profile, a level or neither.
 */
#include <gmock/gmock.h>

#include <cstdlib>
#include <set>

#include "debug/console/DebugConsoleManager.h"
#include "debug/console/InGameDebugPopupCustom.h"
#include "debug/floating/DebugFloatingPage.h"
#include "debug/performance/ProfilerOverlay.h"
#include "engine/base/Run.h"
#include "engine/draw/Clipboard.h"
#include "engine/input/Keyboard.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Text.h"
#include "framework/firebase/Firebase.h"
#include "platform/ads/TestAdPanel.h"
#include "platform/links/Links.h"
#include "platform/popups/AlertPanel.h"
#include "support/Photograph.h"
#include "support/RemoteValues.h"
#include "support/Tester.h"
#include "support/WholeGame.h"

namespace {

using Engine::Ref;
using Platform::AlertPanel;
using testing::HasSubstr;
using testing::Not;

// Goes through pages as a thorough tester does.
class PageWalker {
 public:
  explicit PageWalker(WholeGame& game) : _game(game) {}

  // Ends when NextControl finds no control with an unused key, so a page whose presses kept making
  // new names would keep the loop going.
  void Visit(const std::string& title) {
    SCOPED_TRACE(title);
    Tester::Open(_game, title);
    EXPECT_NE(Tester::Page(), "");
    Photograph(_game, title);

    std::set<std::string> used;  // by their texts: pages rebuild their rows, and a press may unfold more
    while (Engine::Control* control = NextControl(used)) {
      Use(*control);
      // A press may close the menu, and the next search needs the page's controls. The set of used
      // keys outlives the reopening, so the walk goes on instead of starting over.
      if (!Tester::Menu().IsOpened()) Tester::Open(_game, title);
    }
    // Runs while the trace is still in force, so a failure in this frame is reported with the
    // page's title.
    _game.Frame(1.1);
  }

 private:
  static bool IsMeantToFail(const std::string& label) {
    // A word anywhere in the label is enough, whatever its case: "Throw Error" is passed over, and
    // so would "Quite fast" be, since it contains "quit".
    return std::ranges::any_of(
        std::array{"crash", "quit", "delete account", "throw", "out of bounds"},
        [&](const char* word) { return Engine::Text::ContainsIgnoreCase(label, word); });
  }

  static Engine::Control* NextControl(std::set<std::string>& used) {
    // Numbers controls of the same name within one search, so two called "Add" get the keys Add1
    // and Add2 and both have their turn. The count starts afresh in each call, which gives a
    // rebuilt row the key it had before.
    std::map<std::string, int> twins;
    for (Engine::Control* control : Tester::Menu().pageArea->GetAllInChildren<Engine::Control>()) {
      const std::string& name = control->Name();
      // The key goes into the set before the label is judged, so a control that is meant to fail
      // is passed over and marked as used as well.
      if (used.insert(name + std::to_string(++twins[name])).second && !IsMeantToFail(name)) return control;
    }
    return nullptr;
  }

  void Use(Ref<Engine::Control> control) {
    // Copied, because the control may be gone by the time the message at the end needs its name.
    const std::string name = control->Name();
    // Errors are compared before and after, not with zero, so a fault is blamed on the control
    // that caused it and not on those used later.
    const std::size_t errors = ErrorCount();
    if (auto* dropdown = control->Get<Engine::Dropdown>()) {
      // Counts down, so three options are set as 2, 1, 0 and the first one stays chosen. The
      // control is tested before each step, since a choice may rebuild the page and take the
      // dropdown with it.
      for (int option = int(dropdown->options.size()); control && option-- > 0;) {
        dropdown->SetValue(option);
      }
    } else if (auto* field = control->Get<Engine::InputField>()) {
      field->SetText("1");
    } else if (auto* toggle = control->Get<Engine::Toggle>()) {
      // Two clicks leave the setting as it was found. The frame between them lets the first take
      // effect, which may remove the toggle, so the control is tested again.
      toggle->OnPointerClick({});
      _game.Frame();
      if (control) toggle->OnPointerClick({});
    } else if (auto* button = control->Get<Engine::Button>()) {
      button->Click();
    }
    // Has to come before the errors are counted, so that what goes wrong in the following frames
    // or in a dialog's answer still counts against this control.
    AnswerDialogs();
    EXPECT_EQ(ErrorCount(), errors) << "after pressing " << name;
  }

  void AnswerDialogs() {
    _game.Frames(2);
    if (Platform::TestAdPanel::OnScreen()) _game.WatchAd();
    // An answer may open another alert, so the newest is asked for afresh each time. The limit of
    // 20 keeps an alert that always returns from hanging the test.
    for (int most = 20; most > 0 && AlertPanel::Newest(); --most) {
      AlertPanel::Newest()->ChooseStars(5);  // where it has some
      AlertPanel::Newest()->Press(AlertPanel::Button::Positive);
      _game.Frames(3);
    }
  }

  static std::size_t ErrorCount() {
    return std::ranges::count_if(Engine::Log::Current().Entries(),
                                 [](const auto& entry) { return entry.level >= Engine::LogLevel::Error; });
  }

  WholeGame& _game;
};

// Set TRAY_PICTURES to a folder to get a picture of each page.
TEST(DebugPagesOfTheGame, ATesterCanUseEveryControlOfEveryPage) {
  WholeGame game({.profiles = {"tester"}});
  Tester::Open(game, "Main");
  // Taken once before the walk, so a tab that a press adds later isn't visited.
  const std::vector<std::string> titles = Tester::Tabs();
  EXPECT_EQ(titles.at(1), "Info");
  EXPECT_THAT(Tester::Page(), HasSubstr("Status:  Ready 19\n"));  // every module, and none in another state
  for (const std::string& title : titles) {
    PageWalker(game).Visit(title);
  }
}

TEST(DebugPagesOfTheGame, APlayerReachesOnlyInfoAndLearnsNoToken) {
  WholeGame game;
  Engine::Keyboard::InjectPress('d');
  game.Frames(3);
  EXPECT_THAT(Tester::Tabs(), testing::ElementsAre("Info"));
  EXPECT_FALSE(Quillon::DebugConsoleManager::LogPopup());
  EXPECT_FALSE(Engine::Scenes::Find<DebugMenu::DebugFloatingPage>(true));

  const std::string token = Quillon::Firebase::Installations().Token();
  // An empty token is part of every text and would make the last check fail for the wrong reason,
  // so the test stops here.
  ASSERT_NE(token, "");
  Tester::Press(game, "Email Firebase Info");
  EXPECT_THAT(Tester::Page(), HasSubstr(Quillon::Firebase::Installations().Id()));
  // Page and link are joined so that one check looks for the token in both. The press above has to
  // have opened a link, or back() would have nothing to return.
  EXPECT_THAT(Tester::Page() + Platform::Links::Opened().back(), Not(HasSubstr(token)));
}

TEST(DebugPagesOfTheGame, ClearedPreferencesStayClearedWhenTheGameCloses) {
  WholeGame game({.profiles = {"tester"}, .level = 12});
  Tester::Open(game, "Main");
  Tester::Press(game, "Clear Player Prefs");
  game.Play(1);
  Engine::Run::Current().Close();
  // Read after the close, because coins still held in memory could be written back at that moment.
  EXPECT_THAT(Engine::Files::ReadAll(Engine::Preferences::FilePath()), Not(HasSubstr("coins")));
}

TEST(DebugPagesOfTheGame, ADeviceThatIsListedLaterGetsTheToolsOnce) {
  WholeGame game({.level = 4});
  const std::string id = Quillon::Firebase::Installations().Id();
  // Listed, not listed, listed again: if each listing made the tools anew, the third round would
  // leave 2 popups and 10 floating pages.
  for (const std::string& listed : {id, std::string("another"), id}) {
    FetchRemoteValues({{"DebugMenuConfig", R"({"EnabledDebugDeviceIds": [")" + listed + R"("]})"}});
    game.Frames(3);
  }
  EXPECT_EQ(Engine::Scenes::FindAll<Quillon::InGameDebugPopupCustom>(true).size(), 1);
  EXPECT_EQ(Engine::Scenes::FindAll<DebugMenu::DebugFloatingPage>(true).size(), 5);
}

TEST(DebugPagesOfTheGame, PagesShowWhatTheirButtonsDid) {
  WholeGame game({.profiles = {"tester", R"({"remote": {"a_record": {"size": 3}}})"}});
  const auto shownAfter = [&](const std::string& label) {
    Tester::Press(game, label);
    // Answers one alert after another until none is left. The page is read only after that and one
    // more frame.
    while (AlertPanel::Newest()) {
      AlertPanel::Newest()->Press(AlertPanel::Button::Positive);
      game.Play(0.4);
    }
    game.Frame(1.1);
    return Tester::Page();
  };

  Tester::Open(game, "Main");
  EXPECT_THAT(Tester::Page(), HasSubstr("ANRWatchCat - Ready"));
  EXPECT_THAT(Tester::Page(), HasSubstr("AiLogger - Ready"));

  Tester::Open(game, "Info");
  // Turns FPS on, RAM on and FPS off again, so the overlay's text has to begin with RAM. Turning
  // RAM off as well leaves nothing to show, and the overlay must be gone.
  for (const char* toggle : {"FPS Profiler", "RAM Profiler", "FPS Profiler"}) {
    Tester::Press(game, toggle);
  }
  EXPECT_THAT(Tester::TextsOn(game.Find("ProfilerOverlay")), testing::StartsWith("RAM"));
  Tester::Press(game, "RAM Profiler");
  EXPECT_FALSE(Engine::Scenes::Find<Quillon::ProfilerOverlay>(true));
  Tester::Press(game, "Log Firebase Info");
  EXPECT_FALSE(game.Logged(Quillon::Firebase::Installations().Token()));

  Tester::Open(game, "Native Popups");
  EXPECT_THAT(shownAfter("Test 5 Notices"), HasSubstr("SUCCESS"));

  Tester::Open(game, "Inventory");
  // The count of 2 is the lent item plus the one just added. 2147483647 is the largest signed
  // 32-bit number.
  EXPECT_THAT(shownAfter("Add 'No Mrecs Item'"), HasSubstr("item_no_mrecs\n2/2147483647"))
      << "a new player is lent one";
  EXPECT_THAT(shownAfter("Clear Inventory"), Not(HasSubstr("item_no_mrecs")));

  Tester::Open(game, "Remote Config");
  EXPECT_THAT(Tester::Page(), HasSubstr("LastFetchStatus: Success"));
  // The press unfolds the record: the profile has it on one line, the page shows it indented, and
  // Copy takes just the value without its source.
  EXPECT_THAT(shownAfter("a_record"), HasSubstr("Source: RemoteValue\n\n{\n  \"size\": 3\n}"));
  Tester::Press(game, "Copy");
  EXPECT_EQ(Engine::Clipboard::Text(), "{\n  \"size\": 3\n}");
  FetchRemoteValues({{"a_new_key", "abc"}});
  // A new fetch has to show up without another press. It also folds the open record, hence no
  // "Source:".
  EXPECT_THAT(Tester::Page(), testing::AllOf(HasSubstr("a_new_key"), Not(HasSubstr("Source:"))));
}

}  // namespace
