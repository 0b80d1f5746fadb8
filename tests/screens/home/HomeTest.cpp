/*
 * Plays the home screen of a whole running game by taps, swipes and a moved clock, then checks
 * what can be tapped, what is shown and what the player owns. Each test starts its own game at a
 * level and often with chosen items, and reaches the same running state through singletons: the
 * data manager for inventory and flow state, the view for panels, the footer controller for pages.
 * Since animations take time, checks mostly follow a stretch of play or wait until something
 * becomes tappable.
 */
#include <gtest/gtest.h>

#include "engine/draw/ParticleEmitter.h"
#include "engine/flow/Waits.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Records.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/inventory/PowerUpPriceSettings.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/progress/UserData.h"
#include "metagame/streak/WinningStreakController.h"
#include "metagame/time/AppTime.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/shared/IHomeAutoRewardAnimation.h"
#include "presentation/shared/IHomeSynchronousAnimation.h"
#include "presentation/themes/ColorPaletteController.h"
#include "screens/LoomwickView.h"
#include "screens/booster/BoosterPanel.h"
#include "screens/community/LiveRequestController.h"
#include "screens/home/ButtonScreenManager.h"
#include "screens/home/FooterController.h"
#include "screens/home/HomeScreenPanel.h"
#include "screens/home/IWeeklyAnimation.h"
#include "screens/home/PlayButtonWithStreakCrown.h"
#include "screens/lives/LivesBankController.h"
#include "screens/lives/LivesPanel.h"
#include "support/EventGame.h"
#include "support/FakeAds.h"
#include "support/Observed.h"
#include "support/WholeGame.h"

namespace {

using namespace Engine;
using namespace Metagame;
using Screens::FooterController;

// An event's button with every part that one can play in the dispatch.
struct BusyEvent final : Component,
                         Screens::IWeeklyAnimation,
                         Presentation::IHomeSynchronousAnimation,
                         Presentation::IHomeAutoRewardAnimation {
  // Each part appends its name when it starts, so the string shows both the order of the dispatch
  // and how far it has come.
  std::string steps;
  // The test holds this open and completes it by hand, which lets it look at the game in the
  // middle of a dispatch.
  TaskSource<void> together;

  // The inventory is changed before the reward is returned, so the coins are owned by the time the
  // dispatch animates them: 4000 + 25 gives the 4025 the test looks for. Adding the booster's
  // content makes it a reward of two kinds.
  Task<std::optional<BaseReward>> WeeklyAnimation(bool) override {
    steps += "weekly ";
    BaseReward reward = BaseReward::Of("coins", 25);
    reward.RewardContents.push_back(BaseReward::Of("booster1", 2).RewardContents[0]);
    DataManager::Get()->UpdateUserInventoryFromReward(reward);
    co_return reward;
  }
  Task<void> AnimateSynchronous() override {
    steps += "together ";
    return together.Get();
  }
  Task<void> AutoAnimateReward() override {
    steps += "reward ";
    co_return;
  }
};

TEST(Home, TheDispatchKeepsThePlayerOutUntilItEndsHoweverItEnds) {
  WholeGame game({.level = 4, .items = {{"coins", 4000}}});
  game.PlayUntil([&] { return game.finger.CanTap("PlayButton"); });
  const ObjectTemplate button("Busy", [](SceneObject& root) { root.Add<BusyEvent>(); });
  auto& event = Screens::LoomwickView::Get()->AddButtonToHome<BusyEvent>(
      button, Presentation::ChallengeHomeButtonPlacement::Weekly);

  AppTime::Get().MoveByDay(1);  // the hour changes too
  // The task of the synchronous part is still pending here, so the reward step must not have
  // begun.
  game.PlayUntil([&] { return event.steps == "weekly together "; });
  EXPECT_TRUE(game.Sees("4025"));
  EXPECT_FALSE(game.finger.CanTap("PlayButton")) << "the flight has lifted the dispatch's lock";
  EXPECT_FALSE(game.finger.CanTap("StoreTab"));
  event.together.Succeed();
  game.PlayUntil([&] { return game.finger.CanTap("PlayButton"); });
  EXPECT_EQ(event.steps, "weekly together reward ");

  event.steps.clear();
  // The first source has already succeeded, so the second run needs a fresh one. It fails before
  // the clock moves, and the dispatch therefore meets the exception as soon as it waits for this
  // part.
  event.together = {};
  event.together.Fail(std::make_exception_ptr(Error("The animation broke")));
  AppTime::Get().MoveByHour(1);
  game.PlayUntil([&] { return game.finger.CanTap("PlayButton"); });
  // The reward step still follows the failed one and the play button comes back, so one broken
  // animation neither cuts the dispatch short nor leaves the player locked out.
  EXPECT_EQ(event.steps, "weekly together reward ");
  EXPECT_TRUE(game.Logged("The animation broke"));

  game.OpenLevel();
  // With a level open, the change of hour must add nothing to the record.
  AppTime::Get().MoveByHour(1);
  EXPECT_EQ(event.steps, "weekly together reward ");
}

TEST(Home, PagesFollowTabsAndSwipesAndTheCommunityOpensOnce) {
  WholeGame game({.level = 23});
  // Gives the page 0.6 seconds to settle and also checks that the tab of that page is switched on,
  // so every use tests tabs and pages together.
  const auto pageAtRest = [&] {
    game.Play(0.6);
    const auto footer = FooterController::Get();
    const int page = footer->scrollSnap->CurrentPage();
    EXPECT_TRUE(footer->tabs[page].toggle->IsOn());
    return page;
  };
  // Level 23 is one short of the community's level, so neither the tap nor the swipe towards it
  // may leave the home page.
  game.Tap("CommunityButton");
  game.finger.Drag({480, 400}, {60, 400});
  EXPECT_EQ(pageAtRest(), FooterController::HomePage);
  EXPECT_TRUE(game.Sees("Unlocks at level 24"));
  game.finger.Drag({60, 400}, {480, 400});
  EXPECT_EQ(pageAtRest(), FooterController::LivesPage);
  game.Tap("CoinsButton");
  EXPECT_EQ(pageAtRest(), FooterController::StorePage);

  int flights = 0;
  FooterController::Get()->CloseStorePopup([&] { ++flights; });
  // The callback must not run inside the call itself. After the player has been home and moved on
  // to the lives page, it must have run exactly once.
  EXPECT_EQ(flights, 0);
  EXPECT_EQ(pageAtRest(), FooterController::HomePage);
  game.Tap("LivesTab");
  EXPECT_EQ(pageAtRest(), FooterController::LivesPage);
  EXPECT_EQ(flights, 1);

  // One step up reaches level 24, and after the restart the game offers the community by itself.
  DataManager::Get()->UserProgressionSave().IncreaseCurrentLevelIndex();
  game.Restart();
  game.Tap("OpenCommunity");
  EXPECT_EQ(pageAtRest(), FooterController::CommunityPage);

  // The community was opened in the previous run, so this start must leave the play button free
  // for a tap.
  game.Restart();
  game.Tap("PlayButton");
}

TEST(Home, APageIsThereForTapsAndForTheNextSwipeAsSoonAsItRests) {
  WholeGame game({.level = 23});
  game.Play(1);
  const auto& pages = FooterController::Get()->tabs;
  game.finger.Drag({60, 400}, {480, 400});
  // Long enough for the page to come to rest after the swipe; a longer wait would hide a page that
  // takes taps too late.
  game.Play(0.3);
  EXPECT_TRUE(Interface::StateOf(pages[FooterController::LivesPage].page->Object()).interactable);
  // The finger stays down: the neighbouring page must already be enabled while it is being dragged
  // in, not only after the release.
  game.finger.Press({60, 400});
  game.finger.MoveEvenly({300, 400}, 5);
  EXPECT_TRUE(pages[FooterController::StorePage].page->Enabled()) << "it slides in";
}

TEST(Home, APlayButtonThatSlidesPastTheFingerOpensNoLevel) {
  WholeGame game({.level = 30});
  game.Tap("LivesTab");
  game.Play(0.6);
  // Home lies between the lives and community pages, so this button passes across the screen
  // during the change. The reference is taken beforehand and the taps follow the button wherever
  // it is.
  const auto& play = *game.Find<Screens::HomeScreenPanel>().HomePlayButton().playButton;
  game.Tap("CommunityTab");
  for (int taps = 0; taps < 5; ++taps)
    game.finger.TapOver(play);
  game.Play(0.6);
  EXPECT_EQ(FooterController::Get()->scrollSnap->CurrentPage(), FooterController::CommunityPage);
  EXPECT_EQ(DataManager::Get()->CurrentState(), Metagame::GameFlowState::Home);
}

TEST(Home, TheCrownFliesInOnceForEveryChangeOfTheStreak) {
  WholeGame game({.level = 30});
  game.PlayUntil([&] { return game.finger.CanTap("PlayButton"); });
  auto& play = game.Find<Screens::PlayButtonWithStreakCrown>();
  // Runs one showing of the play button and names what the crown did. A flight that is done at
  // once means nothing changed, so the crown is simply worn or absent; otherwise the crown must be
  // hidden before the flight and active after it, or the answer is "lost".
  const auto crown = [&]() -> std::string {
    play.SetupBeforeShow();
    const bool worn = play.streakCrownImage->Object().IsActive();
    const Task<void> flight = play.AnimationAfterShow();
    if (flight.Done()) return worn ? "worn" : "none";
    game.PlayUntil([&] { return flight.Done(); }, 1);
    return !worn && play.streakCrownImage->Object().IsActive() ? "flown in" : "lost";
  };
  EXPECT_EQ(crown(), "none");
  // Raises the streak until a step reports something other than zero, so the test need not know at
  // which win the crown is earned. The limit of 30 ends the loop if that never happens.
  for (int wins = 0; wins < 30 && DataManager::Get()->WinningStreakController().IncreaseStreak() == 0;)
    ++wins;
  EXPECT_EQ(crown(), "flown in");
  // The streak has not changed since the last showing, so the crown is there from the start and
  // does not fly again.
  EXPECT_EQ(crown(), "worn");

  // On the results it names the level only after it has appeared.
  play.SetupBeforeResultsAppear();
  const Task<void> appearing = play.ResultsAppearAnimation();
  // Half a second in, the animation is still under way and the general text must still stand; the
  // level's number replaces it by the end.
  game.Play(0.5);
  EXPECT_TRUE(game.Sees("Next level"));
  game.PlayUntil([&] { return appearing.Done(); }, 0.6);
  EXPECT_TRUE(game.Sees("Level 30"));
}

TEST(Home, BoostersAreTaughtOneAShowingAndOnlySpentOnPlaying) {
  WholeGame game({.level = 17, .items = {{"booster1", 2}, {"extra_time_booster", 0}}});
  game.Tap("PlayButton");
  game.Play(0.6);
  // Going back must not get the player out of the lesson: afterwards only the booster being taught
  // can be tapped.
  game.Back();
  EXPECT_FALSE(game.finger.CanTap("StartLevel"));
  EXPECT_FALSE(game.finger.CanTap("Booster2"));
  game.Tap("Booster1");
  game.Tap("Close");
  // Choosing a booster and closing the panel costs nothing; both are still owned.
  EXPECT_EQ(AmountOwned("booster1"), 2);

  game.Tap("PlayButton");
  game.Play(0.6);
  // The second showing teaches the next booster, and now the first one is out of reach.
  EXPECT_FALSE(game.finger.CanTap("Booster1"));
  game.Tap("Booster2");
  EXPECT_FALSE(DataManager::Get()->GetInventoryManager().Item("extra_time_booster").Active)
      << "there is none";
  game.Tap("NoThanks");  // so it is offered for coins
  game.Tap("StartLevel");
  game.PlayUntil([] { return DataManager::Get()->LevelIsActive(); });
  // Nothing tapped Booster1 in this showing, so the choice made in the first one has outlasted the
  // close. It is paid for only now that the level is active, from 2 down to 1.
  EXPECT_EQ(AmountOwned("booster1"), 1);
}

TEST(Home, ComesWhileTheBoostersGoButAPausedLevelWaitsForTheirEnd) {
  WholeGame game({.level = 12});
  const char* close = "BoosterPanel/Container/Panel/Close";
  const auto& view = *Screens::LoomwickView::Get();
  game.WinLevel();
  game.Tap("NextLevel/PlayButton");
  game.Tap(close);
  game.Frames(2);
  // Two frames after the close the panel is still on its way out, and home must already be there
  // beneath it.
  EXPECT_TRUE(view.boosterPanel->container->IsActive());
  EXPECT_TRUE(view.homeScreenPanel->container->IsActive());

  game.OpenLevel();
  const char* restart = "RestartPanel/Container/Panel/Line/Restart";
  // The restart button inside the panel is tapped twice because the first press only brings up the
  // warning about what will be lost.
  for (const char* button : {"RestartButton", restart, restart}) {
    game.Tap(button);
    game.Play(0.5);
  }
  game.Tap(close);
  game.Frames(2);
  // Unlike home, the level must not run on while the panel is still leaving; its timer starts
  // within the second that follows.
  EXPECT_EQ(DataManager::Get()->CurrentState(), GameFlowState::LevelRestart);
  EXPECT_TRUE(game.PlayUntil(
      [] { return DataManager::Get()->CurrentState() == GameFlowState::LevelTimerRunning; }, 1));
}

TEST(Home, TheTapThatALessonAsksForNeverPutsTheBoosterBack) {
  WholeGame game({.level = 17});
  // Unlimited use means that the booster can be chosen without taking from a stock.
  DataManager::Get()->BuyUnlimitedItemFromStore("booster1", 10);
  game.Tap("PlayButton");
  game.Play(0.6);
  game.Tap("Booster1");
  const auto& booster = DataManager::Get()->GetInventoryManager().Item("booster1");
  // The tap the lesson asks for must leave the booster chosen. Half a second later the same tap is
  // an ordinary one and takes the choice back.
  EXPECT_TRUE(booster.Active);
  game.Play(0.5);
  game.Tap("Booster1");
  EXPECT_FALSE(booster.Active) << "the lesson is over";
}

TEST(Home, ALockedBoosterIsOnlyUsedWhileItIsFree) {
  WholeGame game({.level = 10, .items = {{"booster1", 2}}});
  // The free use is bought once, before the loop. It covers the first round, and the 61 spent away
  // at the end of that round outlasts it, so the second round must start without the booster.
  DataManager::Get()->BuyUnlimitedItemFromStore("booster1", 1);
  for (const bool isFree : {true, false}) {
    game.OpenLevel();
    EXPECT_EQ(DataManager::Get()->CurrentLevelRuntimeData()->BoostersUsed.contains("booster1"), isFree);
    game.GiveUpLevel();
    game.Leave(61);
  }
  // Neither round may touch the stock: the first used the free supply and the second used none.
  EXPECT_EQ(AmountOwned("booster1"), 2);
}

TEST(Home, LivesThatHaveComeBackAreNotSoldAgain) {
  WholeGame game({.level = 4, .items = {{"lives", 0}, {"coins", 350}}});
  // The price is changed in the live record, so the panel has to read it when it opens. One refill
  // then leaves 350 - 77 = 273 coins.
  Engine::Records::Get<PowerUpPriceSettings>("lives")->coinsCost = 77;  // the game runs already
  game.Tap("PlayButton");
  game.PlayUntil([&] { return game.finger.CanTap("RefillLives"); });
  EXPECT_TRUE(game.Sees("77")) << game.Texts();
  game.Tap("RefillLives");
  EXPECT_FALSE(game.finger.CanTap("RefillLives"));
  EXPECT_EQ(AmountOwned("coins"), 273);
  game.Tap("Continue");

  // One life short of what the refill gave, so the panel has something to sell again.
  DataManager::Get()->DebugChangeInventoryItemAmount("lives", -1);
  game.Tap("LivesButton");
  game.PlayUntil([&] { return game.finger.CanTap("RefillLives"); });
  // The lives return while the panel is open, so its offer has to turn into a plain way on without
  // being reopened.
  game.Leave(3600);
  game.PlayUntil([&] { return game.finger.CanTap("Continue"); });
  game.Back();
  game.Tap("LivesButton");
  game.Play(0.6);
  EXPECT_TRUE(game.Sees("Full\n"));
  EXPECT_TRUE(game.finger.CanTap("PlayButton")) << "full lives open no panel";
}

TEST(Home, ARefillIsSoldOnceHoweverManyLivesItBrings) {
  // The refill is tried with two pack sizes, and either way it must be charged once: 350 - 100 =
  // 250 coins.
  for (const char* amount : {"3", "5"}) {
    SCOPED_TRACE(amount);
    WholeGame game(
        {.profiles = {R"({"records": {"lives.PowerUpPriceSettings": {"coinsCost": 100, "packAmount": )" +
                      std::string(amount) + "}}}"},
         .level = 60,
         .items = {{"lives", 0}, {"coins", 350}}});
    int tries = 0;
    Screens::LoomwickView::Get()->ShowLevelFailedLivesPanel(false, 0, [&] { ++tries; }, {});
    game.Tap("TryAgain");
    game.Tap("RefillLives");
    game.Tap("TryAgain");
    game.Play(0.5);
    // The first tap on TryAgain met zero lives and led to the refill, so only the one after the
    // purchase may run the callback.
    EXPECT_EQ(tries, 1);
    EXPECT_EQ(AmountOwned("coins"), 250);
  }
}

TEST(Home, WhoIsOutOfLivesHearsOfThoseThatCome) {
  WholeGame game({.level = 60, .items = {{"lives", 0}}});
  auto& requests = *Screens::LivesBankController::Get()->requestSystem;
  requests.GeneratePlayerRequest();
  // One answer is due after 5 seconds and one after 20. Playing 6 seconds puts the panel's opening
  // between them, so it starts at 1 and must count up to 2 while it is open.
  requests.PlayerRequest()->BotResponsesInSecondsSinceStart = {5, 20};
  game.Play(6);
  int tries = 0;
  Screens::LoomwickView::Get()->ShowLevelFailedLivesPanel(false, 0, [&] { ++tries; }, {});
  game.Tap("TryAgain");
  game.Play(0.6);
  const auto& free = *game.Find<Screens::LivesPanel>().useFreeLivesText;
  EXPECT_EQ(free.Text(), "1");
  EXPECT_TRUE(game.PlayUntil([&] { return free.Text() == "2"; }, 20));

  // Half an hour brings a life by itself, after which the open panel has to withdraw its offer and
  // let the attempt through.
  game.PassTime(30 * 60);
  EXPECT_TRUE(game.PlayUntil([&] { return !game.finger.CanTap("RefillLives"); }, 2)) << "there is one";
  game.Tap("TryAgain");
  game.Play(0.5);
  EXPECT_EQ(tries, 1);
}

TEST(Home, LivesFromTheBankLetAFailedLevelBeTriedAgain) {
  WholeGame game({.level = 60, .items = {{"lives", 0}, {"lives_bank", 2}}, .prepare = FakeAds::Install});
  // The advertisement has to be requested before it can be filled, and filled before the panel
  // opens, so that there is one to show over it.
  game.PlayUntil([] { return FakeAds::Count("local-mrec") > 0; }, 30);
  FakeAd& ad = FakeAds::Latest("local-mrec");
  ad.Fill();
  int tries = 0;
  Screens::LoomwickView::Get()->ShowLevelFailedLivesPanel(false, 0, [&] { ++tries; }, {});
  game.Tap("TryAgain");
  game.Tap("UseFreeLives");
  // Both lives in the bank move over at once, from 0 to 2. The advertisement stays, since the
  // panel is still open.
  EXPECT_EQ(AmountOwned("lives"), 2);
  EXPECT_TRUE(ad.onScreen);
  game.Tap("TryAgain");
  // A second tap on a button that has already done its work must not start another attempt.
  game.finger.TapOver(game.Find("TryAgain").Need<Rectangle>());
  game.Play(0.5);
  EXPECT_EQ(tries, 1);
  EXPECT_FALSE(ad.onScreen);

  DataManager::Get()->DebugChangeInventoryItemAmount("lives", -2);
  Screens::LoomwickView::Get()->ShowLivesPanel([&] { ++tries; }, {});
  // Four frames leave the popup in the middle of opening. The life that arrives then must run the
  // callback without any tap and take the advertisement down as well.
  game.Frames(4);
  DataManager::Get()->BuyItemFromStore("lives", 1);
  game.Play(0.5);
  EXPECT_EQ(tries, 2) << "one has come while the popup opened";
  EXPECT_FALSE(ad.onScreen);
}

}  // namespace

TEST(Home, AWideWindowShowsTheCastlesRoofsAndSnowsToBothEdges) {
  for (const char* width : {"900", "1080", "1920"}) {
    SCOPED_TRACE(width);
    EventGame game({.events = {"Weekly", "Chests"},
                    .date = "2026-12-24T12:00",
                    .level = 30,
                    .profiles = {R"({"screen": {"height": 1080, "width": )" + std::string(width) + "}}"}});
    game.DismissPopups();
    const Rect world = game.Find("HomePage/World/Drawing").Need<Rectangle>().WorldBounds();
    // The strip of the drawing that must stay uncovered: the middle 40 percent of its width and a
    // tenth of its height, starting at 55 percent. In a drawing 1000 wide with its left edge at 0,
    // that is from 300 to 700.
    const Rect roofs{world.x + 0.3f * world.width, world.y + 0.55f * world.height, 0.4f * world.width,
                     0.1f * world.height};
    const auto& places = game.Find<Screens::HomeScreenPanel>().HomeButtonScreenManager();
    for (const auto& place : {places.weeklyParent, places.abovePlayButtonParent}) {
      // An empty place would make the overlap check below pass without checking anything.
      ASSERT_FALSE(place->Object().Children().empty());
      for (SceneObject* button : place->Object().Children())
        EXPECT_FALSE(button->Need<Rectangle>().WorldBounds().Overlaps(roofs)) << button->Name();
    }

    const SceneObject& snow = game.Find("ChristmasSnowfall");
    // The emitter has to spread at least as wide as its own rectangle, or the snow would leave
    // bare strips at the sides.
    EXPECT_GE(snow.GetInChildren<ParticleEmitter>()->extent.x, snow.Need<Rectangle>().Width());
  }
}

TEST(Home, TakesItsColoursFromThePaletteAndKnowsOfTheMusicSwitch) {
  using namespace Loomwick::ColorPaletteCore;
  WholeGame game({.level = 4});
  game.PlayUntil([&] { return game.finger.CanTap("PlayButton"); });
  EXPECT_TRUE(Presentation::LwkAudioManager::Get()->hasMusicSettingsEntry);
  const auto& bar = game.Find("Footer/Ground").Need<Engine::Picture>();
  const auto base = ColorPaletteController::GetColor(LwkColorType::NavigationBarBaseColor);
  // The palette gives channels from 0 to 255 and the picture holds them from 0 to 1, hence the
  // division and the small tolerance.
  EXPECT_NEAR(bar.color.r, base[0] / 255.f, 0.01f);

  auto red = std::make_shared<ColorPaletteScriptable>();
  red->colors = {{"NavigationBarBaseColor", {1, 0, 0, 1}}};
  ColorPaletteController::OverrideColorPalette(red);
  // The reference was taken before the override, so this checks that the bar already on screen is
  // recoloured in place.
  EXPECT_EQ(bar.color, (Engine::Color{1, 0, 0, 1}));
}
