/*
 * Checks the floating debug panels, first the language panel alone on a bare Stage and then
 * several of them in a whole game with the tester profile. In the game the tests press buttons by
 * their labels and compare the effect in DataManager, in a small event of their own or in the
 * panel's texts. The level test is one long run in which each part starts from the state the part
 * before has left, so its steps can't be reordered freely.
 */
#include <gmock/gmock.h>

#include "debug/floating/DebugFloatingCore.h"
#include "debug/floating/DebugFloatingHomeButtons.h"
#include "debug/floating/DebugFloatingLanguage.h"
#include "engine/base/Application.h"
#include "engine/objects/Templates.h"
#include "engine/ui/Picture.h"
#include "liveops/ChallengeShowButton.h"
#include "metagame/DataManager.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/collectables/CollectablesManager.h"
#include "presentation/localization/LocalizationController.h"
#include "presentation/localization/LocalizationSettings.h"
#include "screens/holidays/HolidayThemesGameObjectSpawner.h"
#include "screens/home/ButtonScreenManager.h"
#include "support/Tester.h"
#include "support/WholeGame.h"

namespace {

using namespace DebugMenu;
using namespace Brisoka::Localization::Core;
using Metagame::DataManager;

void AddLanguagePanel(bool onATestDevice) {
  // Set before the panel is made, since it decides whether the panel destroys itself.
  Engine::Application::Current().isDevelopmentBuild = onATestDevice;
  LocalizationSettings::Load();
  LocalizationController::Settings()->supportAllLanguages = true;
  Engine::Instantiate(Engine::Templates::Get("DebugFloatingLanguage"));
}

TEST(FloatingPanel, DestroysItselfOnAPlayersDevice) {
  Stage stage;
  AddLanguagePanel(false);
  EXPECT_FALSE(Engine::Scenes::Find<DebugFloatingPage>(true));
}

TEST(FloatingPanel, OpensOnTheSideOfItsButtonAndStaysOpenAfterAQuickDoubleTap) {
  Stage stage;
  AddLanguagePanel(true);
  auto& panel = stage.Find<DebugFloatingLanguage>();
  stage.Frame();
  // The drag moves the button to the other side without counting as a tap, so the panel stays
  // closed. Its content must later be anchored at 1, 1 to match.
  Finger(stage).Drag(Finger::MiddleOf(*panel.openCloseButton), {530, 300});
  EXPECT_FALSE(panel.IsOpen());

  // Open, close, open: the two quick taps after the first must leave the panel open. The 0.3 s
  // played afterwards would reveal a closing that ends late and hides the content.
  for (int tap = 0; tap < 3; ++tap) {
    Finger(stage).Tap("ABC button");
  }
  stage.Play(0.3);
  EXPECT_TRUE(panel.content->Object().IsActive());
  EXPECT_EQ(panel.content->AnchorMin(), (Engine::Vector2{1, 1}));
}

TEST(FloatingPanel, StepsBackFromTheFirstLanguageToTheLast) {
  Stage stage;
  AddLanguagePanel(true);
  // Afrikaans is the first of the list, so one step back has to wrap round to number 42.
  // Supporting all languages in the settings is what makes the list this long.
  LocalizationController::ChangeLanguage(DeviceLanguage::Afrikaans);
  auto& panel = stage.Find<DebugFloatingLanguage>();
  panel.OpenClose();
  panel.previousLanguage->Click();
  EXPECT_EQ(panel.languageText->text, "Language: 42 - ChineseTraditional");
}

// An event that wants three tokens in every level.
struct TokenEvent : Engine::Component, Metagame::ICollectableHandler {
  Engine::Record<Metagame::Collectable> GetCollectable() override { return kind; }
  void NotifyCollectableObtained(int amount, int) override { won += amount; }
  std::vector<Metagame::CollectableGameplayData> GetCollectablesGameplayData() override {
    return {{kind, 3}};
  }

  // Read from the database when the struct is made, so a TokenEvent has to be added after the game
  // has been set up.
  Engine::Record<Metagame::Collectable> kind =
      Metagame::CollectablesManager::CollectablesDatabase().gemCollectable;
  int won = 0;
};

TEST(FloatingPanel, ATesterCheatsThroughALevel) {
  WholeGame game({.profiles = {"tester"}, .level = 4});
  const auto data = DataManager::Get();
  auto& event = game.Add<TokenEvent>();
  // Started before the level is opened, so that the level can take the event's three tokens into
  // account.
  Metagame::CollectablesManager::Get()->StartHandler(&event);
  game.OpenLevel();
  game.Tap("LWK button");
  game.Play(0.2);

  const int lives = data->LivesCount();
  game.Tap("-1 life");
  EXPECT_EQ(data->LivesCount(), lives - 1);
  game.Tap("Items");
  game.Play(0.1);
  auto& core = game.Find<DebugFloatingCore>();
  const int coins = data->GetInventoryAmountOf("coins");
  // Clicks whatever buttons the page holds without naming them, so buttons added later are tried
  // as well.
  for (Engine::Button* button : core.debugButtons.parent->GetAllInChildren<Engine::Button>()) {
    button->Click();
  }
  EXPECT_GT(data->GetInventoryAmountOf("coins"), coins);
  // The minus comes first and has to stop at zero, so the count goes 0, 0, 1, 2. Falling to -1
  // would end at 1, not at the 2 the event is told of after the win.
  for (const char* label : {"Collectables", "-", "+", "+"}) {
    Tester::Press(game, label);
  }

  for (const char* label : {"Leaderboard", "+50 stars", "+1 star"}) {
    Tester::Press(game, label);
  }
  EXPECT_EQ(core.totalStars->text, "Total Stars: 51");

  game.Tap("Complete");
  EXPECT_EQ(data->GlobalLevelIndex(), 5);
  EXPECT_TRUE(game.PlayUntil([&] { return data->CurrentState() == Metagame::GameFlowState::Results; }));
  EXPECT_EQ(event.won, 2);

  // A word and a 0 are both refused with a message and leave the level at 5, where the win has
  // taken it from 4. The 12 that follows is accepted.
  core.inpLevelIndex->SetText("twelve");
  game.Tap("Go to level");
  EXPECT_TRUE(game.Logged("not in a correct format"));
  core.inpLevelIndex->SetText("0");
  game.Tap("Go to level");
  EXPECT_TRUE(game.Logged("'level'"));
  EXPECT_EQ(data->GlobalLevelIndex(), 5);
  core.inpLevelIndex->SetText("12");
  game.Tap("Go to level");
  EXPECT_EQ(data->GlobalLevelIndex(), 12);

  // Closed while the game goes through the results into the next level, then opened again there
  // for the checks on Complete.
  core.OpenClose();
  game.LeaveResults();
  game.OpenLevel();
  core.OpenClose();
  game.Play(0.2);
  EXPECT_TRUE(game.finger.CanTap("Complete"));
  data->ShowPauseGamePanel();
  game.Play(0.5);
  EXPECT_FALSE(game.finger.CanTap("Complete")) << "the pause panel would stay over the results";
  game.Back();
  game.Play(0.5);
  // Runs the timer out, so the level is lost without being played.
  data->DecreaseTimer(600);
  ASSERT_TRUE(game.PlayUntil([&] { return game.Sees("Time is up!"); }));
  EXPECT_FALSE(game.finger.CanTap("Complete")) << "what is lost can't be won";
}

TEST(FloatingPanel, AtHomeATesterSeesTheEventsButtonsAndTriesAHoliday) {
  WholeGame game({.profiles = {"tester"}, .level = 4});
  auto& manager = game.Find<Screens::ButtonScreenManager>();
  // Added out of order, with 903 marked as not active now. The left side therefore lists 901 and
  // 902, the page of all buttons lists 903 too, and both are sorted by priority.
  for (const int priority : {902, 903, 901}) {
    auto& icon = Engine::AddWidget<Engine::Picture>(game.Make(), "Event");
    auto& button = icon.Add<LiveOps::ChallengeShowButton>();
    button.buttonIcon = icon;
    button.ButtonPriority = priority;
    button.IShouldBeActiveNow = priority != 903;
    manager.PopulateRightAndLeftSide(button, Presentation::ChallengeHomeButtonPlacement::Left);
  }
  game.Tap("BTN button");
  game.Tap("Left side");
  game.Tap("All buttons");
  auto& panel = game.Find<DebugFloatingHomeButtons>();
  // Comparing the end alone leaves room for the game's own buttons ahead of these.
  EXPECT_THAT(Tester::TextsOn(*panel.leftSide.holder), testing::EndsWith("901\n902\n"));
  EXPECT_THAT(Tester::TextsOn(*panel.allSides.holder), testing::EndsWith("901\n902\n903\n"));
  game.Tap("BTN button");

  auto& spawner = Engine::AddWidget<Engine::Rectangle>(manager.Object(), "Spot")
                      .Add<Loomwick::HolidayThemes::Scripts::HolidayThemesGameObjectSpawner>();
  // The spawner is already in place when the holiday is picked, so it has to follow later choices:
  // one child after Christmas and none after Today.
  game.Tap("DAY button");
  game.Tap("Christmas");
  EXPECT_TRUE(game.PlayUntil([&] { return spawner.Object().ChildCount() == 1; }));
  game.Tap("Today");
  EXPECT_TRUE(game.PlayUntil([&] { return spawner.Object().ChildCount() == 0; }));
}

}  // namespace
