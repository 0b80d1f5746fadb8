/*
 * Checks the debug menu with a few small pages of its own instead of the game's. The fixture fills
 * the list of page types, and Start builds the menu from it, so whatever a test adds, stores or
 * switches before Start shapes the result. Other pages are made by title while the menu exists.
 * The tests open a page, work its rows by finger or key, and read the tabs, the title and the row
 * texts.
 */
#include <gmock/gmock.h>

#include <charconv>

#include "debug/menu/MenuInitializers.h"
#include "engine/base/Device.h"
#include "engine/draw/Clipboard.h"
#include "engine/draw/Screen.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/storage/Preferences.h"
#include "support/Finger.h"
#include "support/Tester.h"

namespace {

using namespace QuillonCore::DebugSystem;
using Engine::Color;
using Tester::Menu;
using testing::ElementsAre;

template <char Letter>
struct LetterPage : DebugMenuPage {
  std::string PageTitle() const override { return {Letter}; }
};
struct ZetaPage : LetterPage<'Z'> {
  void OnStart() override { AddButton<&ZetaPage::Count>("More"); }
  void Count() { ++presses; }
  int presses = 0;
};
// The small letter tests the sorting: by character codes a (97) would come after Z (90), yet this
// tab is expected before Z.
struct alphaPage : LetterPage<'a'> {};
struct FirstPage : LetterPage<'F'> {};
struct PublicPage : LetterPage<'P'> {
  bool IsAvailableInProduction() const override { return true; }
};
struct DeclinedPage : LetterPage<'D'> {
  bool ShouldCreatePage() const override { return false; }
};
// Throws while the pages are being made, which must be logged and must not keep the others from
// appearing.
struct BrokenPage : LetterPage<'B'> {
  bool ShouldCreatePage() const override { throw Engine::Error("This page is broken."); }
};

struct Gate : IDebugMenuController {
  bool IsEnabled() override { return enabled; }
  void OnMenuOpenAttempt() override {}
  bool enabled = true;
};

class DebugMenuTest : public testing::Test {
 protected:
  DebugMenuTest() {
    DebugPages::Types().clear();  // of the game's own
    // Added in mixed order: the pages with orders 0 and 1 have to come first, and those without
    // one follow by name.
    DebugPages::Add<ZetaPage>();
    DebugPages::Add<DeclinedPage>();
    DebugPages::Add<PublicPage>({.order = 1});
    DebugPages::Add<alphaPage>();
    DebugPages::Add<FirstPage>({.order = 0});
  }
  // Kept out of the constructor, so a test can first add pages, turn the gate off or store
  // preferences.
  void Start() {
    DebugMenuSystemInitializer::InitializeBeforeSceneLoad();
    Menu().SetController(gate);
  }
  // An empty page, shown.
  ExternalPage& ShowPage() {
    Start();
    ExternalPage& page = Menu().CreateExternalPage("Temp");
    Tester::Open(stage, "Temp");
    return page;
  }
  void PressD() {
    Engine::Keyboard::InjectPress('d');
    stage.Frame();
  }

  Gate gate;
  Stage stage;
  // Built from stage, so it has to be declared after it.
  Finger finger{stage};
};

TEST_F(DebugMenuTest, TabsFollowOrderThenNameAndABrokenPageCostsOnlyItself) {
  DebugPages::Add<BrokenPage>();
  Start();
  Menu().CreateExternalPage("Temp");
  Menu().CreateExternalPage("Temp");
  // ZetaPage already has its page and gets no second one, whereas two external pages may share a
  // title. That makes 6; the declined page and the broken one have none.
  Menu().CreatePage(PageType::Of<ZetaPage>());

  EXPECT_THAT(Tester::Tabs(), ElementsAre("F", "P", "a", "Z", "Temp", "Temp"));
  EXPECT_EQ(Menu().pageArea->ChildCount(), 6);
  EXPECT_TRUE(stage.Logged("This page is broken."));
}

TEST_F(DebugMenuTest, ATesterPicksAPageAndThePressIsLogged) {
  Start();
  PressD();
  finger.Tap("Pages");
  finger.Tap("Z tab");
  stage.Frame();
  finger.Tap("More");

  EXPECT_EQ(Menu().Title->text, "Z");
  EXPECT_EQ(stage.Find<ZetaPage>().presses, 1);
  EXPECT_TRUE(stage.Logged("ZetaPage->[More] caller `Count()`"));
  EXPECT_EQ(
      std::ranges::count_if(Menu().tabList->GetAllInChildren<Engine::Toggle>(true), &Engine::Toggle::IsOn),
      1);

  finger.Tap("Close");
  EXPECT_FALSE(Menu().IsOpened());
  // Opening the menu again returns to the page left last, not to the first tab.
  PressD();
  EXPECT_EQ(Menu().Title->text, "Z");
  stage.Frame();
  Engine::Pointer::InjectBack();
  stage.Frame();
  EXPECT_FALSE(Menu().IsOpened());
}

TEST_F(DebugMenuTest, OtherDevicesGetThePublicPageAtThe21stTap) {
  gate.enabled = false;
  Engine::Preferences::SetInt("DEBUG_DISABLED", 1);
  Start();
  // Twenty calls change nothing. The next one opens the menu and clears DEBUG_DISABLED, and after
  // that a single call is enough, as the end of the test shows.
  for (int tap = 0; tap < 20; ++tap) {
    Menu().OpenMenuWithProductionSecurity();
  }
  EXPECT_FALSE(Menu().IsOpened());
  EXPECT_EQ(Engine::Preferences::GetInt("DEBUG_DISABLED"), 1);

  Menu().OpenMenuWithProductionSecurity();
  // Even a page made after the menu has opened gets no tab here, as it isn't available in
  // production.
  Menu().CreateExternalPage("Late");
  EXPECT_TRUE(Menu().IsOpened());
  EXPECT_EQ(Menu().Title->text, "P");
  EXPECT_THAT(Tester::Tabs(), ElementsAre("P"));
  EXPECT_EQ(Engine::Preferences::GetInt("DEBUG_DISABLED"), 0);

  Menu().CloseMenu();
  Menu().OpenMenuWithProductionSecurity();
  EXPECT_TRUE(Menu().IsOpened());
}

TEST_F(DebugMenuTest, PagesStayClearOfNotchesAndBanner) {
  Engine::Device::Current().insets = {.top = 40, .bottom = 20};
  const Engine::Rect area = ShowPage().Need<Engine::Rectangle>().WorldBounds();
  // The bottom inset of 20 and the banner's 75, which is 50 dp at 1.5 per dp, put the lower edge
  // at 95.
  EXPECT_FLOAT_EQ(area.y, 20 + 75);  // the banner is 50 dp high
  EXPECT_FLOAT_EQ(stage.Find("Header").Need<Engine::Rectangle>().WorldBounds().Max().y, 920);
}

TEST_F(DebugMenuTest, LiveValuesFollowRealTimeWhileTheyAreSeen) {
  int asked = 0;
  // Game time stands still at scale 0, so a value that goes on changing must follow real time.
  Engine::Time::SetScale(0);
  auto& row = ShowPage().AddText(
      "Asked", [&] { return std::to_string(++asked); }, 1);
  stage.Frame();
  EXPECT_EQ(row.ValueText->text, "1");
  // Asked at once and then after each second, so 2.5 s bring the count to 3. Once the menu is
  // closed, 3 more seconds add nothing.
  stage.Play(2.5);
  EXPECT_EQ(row.ValueText->text, "3");

  Menu().CloseMenu();
  stage.Play(3);
  EXPECT_EQ(asked, 3);
}

TEST_F(DebugMenuTest, ATypedInputTakesWhatItsValidationAcceptsAndKeepsTheDKey) {
  std::vector<int> taken;
  const auto parse = [](const std::string& text, int& number) {
    // The whole text has to be read as a number: 12 passes, but in 12d reading stops before the d,
    // so the last value taken stays 12.
    return std::from_chars(text.data(), text.data() + text.size(), number).ptr == text.data() + text.size();
  };
  auto& row = ShowPage().AddTextWithInput<int>("Level", parse, [&](int number) { taken.push_back(number); });
  EXPECT_EQ(row.valueText->text, "0");
  stage.Frame();
  finger.Tap(*row.inputField);
  // Each key is sent both as text and as a key press. The d is also the menu's own key, which must
  // leave the menu open while the field has the input.
  for (const char* key : {"1", "2", "d"}) {
    Engine::Screen::InjectText(key);
    Engine::Keyboard::InjectPress(key[0]);
    stage.Frame();
  }
  EXPECT_THAT(taken, ElementsAre(1, 12));
  EXPECT_EQ(row.valueText->text, "12");
  EXPECT_TRUE(Menu().IsOpened());
}

TEST_F(DebugMenuTest, ARepeatButtonStopsWhenItIsHidden) {
  int runs = 0;
  auto& row = ShowPage().AddRepeatButton("Hold", [&] { ++runs; });
  stage.Frame();
  finger.Press(Finger::MiddleOf(row));
  // The press itself may already have run the action, so counting starts anew from here, with one
  // run per frame.
  runs = 0;
  stage.Frames(5);
  EXPECT_EQ(runs, 5);

  // The menu closes while the finger is still down, so the release reaches no visible button. The
  // action must still not go on when the page is shown again.
  Menu().CloseMenu();
  finger.Release();
  Tester::Open(stage, "Temp");
  EXPECT_EQ(runs, 5);
}

TEST_F(DebugMenuTest, TogglesTellOnlyOfChangesAndCopyTakesTheTextAsBuilt) {
  ExternalPage& page = ShowPage();
  std::vector<bool> told;
  std::string id = "first";
  // The starting value true isn't told. The single tap below turns it to false, which is the one
  // value that arrives.
  page.AddToggle("Sound", true, [&](bool on) { told.push_back(on); });
  auto& row = page.AddTextWithButton([&] { return id; }, "");
  // Changed after the row was built: its label follows and shows second, while the copy button
  // keeps the text from the time of building.
  id = "second";
  stage.Frame();
  finger.Tap("Sound");
  finger.Tap(*row.button);

  EXPECT_THAT(told, ElementsAre(false));
  EXPECT_EQ(Tester::Page(), "Sound\nsecond\nCopy\n");
  EXPECT_EQ(Engine::Clipboard::Text(), "first");
}

TEST_F(DebugMenuTest, APageRemovesOnlyItsOwnRowsAndKeepsItsPanels) {
  ExternalPage& page = ShowPage();
  page.BeginBackground();
  auto& inside = page.AddText("Inside", "1");
  page.EndBackground();
  // The row belongs to the first page, so this call from another page must leave it in place.
  Menu().CreateExternalPage("Other").RemoveItem(&inside);
  EXPECT_EQ(stage.Find("Background").ChildCount(), 1);

  // Removes the row inside the background but keeps the panel itself, which is found again below
  // with its colour unchanged.
  page.ClearPage();
  EXPECT_EQ(stage.Find("Background").ChildCount(), 0);
  EXPECT_EQ(stage.Find("Background").Need<Engine::Picture>().color, (Color{0.5f, 0.5f, 0.5f, 1}));
}

}  // namespace
