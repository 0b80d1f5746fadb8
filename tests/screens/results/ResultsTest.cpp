#include <gtest/gtest.h>

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/draw/Camera.h"
#include "engine/flow/Waits.h"
#include "engine/objects/Templates.h"
#include "metagame/DataManager.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/popups/PopupManager.h"
#include "metagame/progress/WisdomController.h"
#include "metagame/time/AppTime.h"
#include "play/BoardDriver.h"
#include "play/RuvGamePlayManager.h"
#include "presentation/shared/IHomeAsynchronousAnimation.h"
#include "presentation/shared/IHomeAutoRewardAnimation.h"
#include "presentation/shared/IHomeSynchronousAnimation.h"
#include "presentation/shared/IResultsAppearAnimation.h"
#include "puzzle/levels/LevelsLibrary.h"
#include "screens/LoomwickView.h"
#include "screens/economy/CollectableGroupUIPrefab.h"
#include "screens/home/HomeProgressIndicator.h"
#include "screens/home/IWeeklyAnimation.h"
#include "screens/home/TopHudCoins.h"
#include "screens/leaderboard/LWKLeaderBoardController.h"
#include "screens/results/ResultsPanel.h"
#include "screens/results/ResultsPanelWithChallenges.h"
#include "screens/results/StarsScreenAnimator.h"
#include "support/FakeAds.h"
#include "support/Observed.h"
#include "support/WholeGame.h"

namespace {

using namespace Engine;
using namespace Metagame;
using namespace Presentation;
using Screens::ResultsPanelWithChallenges;
using Placement = ChallengeResultsButtonPlacement;

constexpr const char* NextLevel = "NextLevel/PlayButton";
constexpr const char* FundedByAds = R"({"records": {"GameConfiguration": {"MonetizationStrategy": "AD"}}})";
constexpr const char* Celebrates = R"({"remote": {"LWK_results_flow": {"showGoalReached": true}}})";

// Without the moves: these tests are about what follows.
void WinAtOnce(WholeGame& game) {
  // Tests that need something from the level before the win open it themselves, and after a tap on
  // the next level one is already open, so it is opened here only from home.
  if (FlowState() == GameFlowState::Home) game.OpenLevel();
  game.Play(0.5);
  // The win and the end of its visuals are reported separately, and in this order.
  DataManager::Get()->OnLevelWon();
  DataManager::Get()->OnLevelVisualyCompleted();
}

bool WaitForButton(WholeGame& game, const char* button = NextLevel) {
  // Asks whether the button can be tapped and not whether it exists, because it is on the panel
  // but locked while animations and popups are running.
  return game.PlayUntil([&] { return game.finger.CanTap(button); }, 20);
}

// What the stand-ins below have done, in order.
std::string& Steps() {
  // Tests compare the whole string, so it has to be empty at the start of each run, which a plain
  // static wouldn't be.
  static RunLocal<std::string> steps;
  return *steps;
}

struct Appearing : Component, IResultsAppearAnimation, IHomeAsynchronousAnimation {
  // One number gives both orders, and lower values come first. Priorities 1 and 5 appear as 1, 5
  // but animate on their own as -5, -1, which is the other way round.
  int priority = 0;

  int AppearPriority() const override { return priority; }
  int AsynchronousPriority() const override { return -priority; }
  int MillisecondsDelayAfterAppear() const override { return 100; }
  void SetupBeforeResultsAppear() override {}
  Task<void> ResultsAppearAnimation() override { return Do("appear"); }
  Task<void> AnimateAsynchronous() override { return Do("alone"); }

  // Waits a frame first, so that parts run side by side would show up in the order of steps. The
  // step is written before the error is thrown, which lets a test see that a failing part had its
  // turn. The text is taken by value because it must outlive the wait.
  Task<void> Do(std::string step) {
    co_await NextFrame();
    Steps() += step + Name() + " ";
    if (Name() == "Broken") throw Error("it broke");
  }
};

struct EveryPart final : Appearing,
                         IHomeSynchronousAnimation,
                         IHomeAutoRewardAnimation,
                         Screens::IWeeklyAnimation {
  Task<void> AnimateSynchronous() override { return Do("together"); }
  Task<void> AutoAnimateReward() override { return Do("auto"); }
  Task<std::optional<BaseReward>> WeeklyAnimation(bool) override {
    // If this part is the broken one, the error leaves here and no reward is granted.
    co_await Do("weekly");
    BaseReward reward = BaseReward::Of("coins", 25);
    reward.RewardContents.push_back({InventoryItemId::Named("powerup1"), 1});
    // The part grants its reward itself before returning it, so the inventory already has the 25
    // coins when the panel shows them.
    DataManager::Get()->UpdateUserInventoryFromReward(reward);
    co_return reward;
  }
};

template <class Part>
void AddToResults(const std::string& name, int priority, Placement placement = Placement::Left) {
  // The name given here becomes the name of the object, which is what the steps print and what
  // decides whether a part breaks.
  const ObjectTemplate button(name, [priority](SceneObject& root) {
    root.Add<Rectangle>();
    root.Add<Part>().priority = priority;
  });
  ASSERT_TRUE(Screens::LoomwickView::Get()->AddButtonToResults<Part>(button, placement));
}

// Shows nothing, and is closed by the test.
struct DuePopup final : Component, IPopupHandler, IPopup {
  Presentation::SequencePriority pass = Presentation::SequencePriority::BeforeChest;
  bool due = true, open = false;

  void OnCreate() override { SendMyselfToPopup(); }
  Presentation::SequencePriority SequencePriority() const override { return pass; }
  int Priority() const override { return 1; }
  void SendMyselfToPopup() override { Metagame::PopupManager::Instance().AddPopupHandler(this); }
  // Offers itself only while it is due and not yet open, so being asked again during its showing
  // doesn't open it twice.
  IPopup* HandlePopupToShow() override { return due && !open ? this : nullptr; }
  void Show() override {
    open = true;
    // From here the manager counts a popup as active, and the sequence stands still until Close
    // reports the end.
    Metagame::PopupManager::Instance().SetActivePopup(this);
  }
  void Close() {
    // Cleared before the manager is told, or the popup would offer itself again the next time it
    // is asked.
    due = open = false;
    Metagame::PopupManager::Instance().OnPopupClosed();
  }
};

}  // namespace

TEST(Results, AWinIsCelebratedCountedAndLeadsToTheNextLevelOnce) {
  WholeGame game({.profiles = {FundedByAds, Celebrates}, .level = 2});
  int opened = 0;
  // Added after the game has started, so only openings from here on are counted.
  LoomwickEventsManager::Get()->OnLevelOpeningEvent.Add([&] { ++opened; });
  game.WinLevel();
  ASSERT_TRUE(game.PlayUntil([&] { return game.Sees("G\no\na\nl\n"); }));
  EXPECT_TRUE(BannersAreBannedFor("results"));
  ASSERT_TRUE(game.PlayUntil([&] { return game.Sees("Level complete!"); }));
  // Gives the stars time to appear one after the other before they are counted.
  game.Play(1.2);
  const auto& stars = game.Find<Screens::StarsScreenAnimator>().stars;
  EXPECT_EQ(std::ranges::count_if(stars, [](const auto& star) { return star->Object().IsActive(); }),
            DataManager::Get()->CurrentLevelRuntimeData()->Stars);

  ASSERT_TRUE(WaitForButton(game));
  auto& results = game.Find<ResultsPanelWithChallenges>();
  EXPECT_TRUE(game.Sees("Level 3"));
  EXPECT_EQ(results.Object().GetInChildren<Screens::HomeProgressIndicator>()->Progress(),
            Metagame::WisdomController::Instance().WisdomPoints());

  game.Tap(NextLevel);
  // Taps the place of the button even if it no longer takes taps. The impatient second tap must
  // not open another level, so one opening is expected.
  game.finger.TapOver(*results.continueButton);
  game.Play(1);
  EXPECT_EQ(opened, 1);
  EXPECT_FALSE(results.IsOpen());
  EXPECT_FALSE(BannersAreBannedFor("results"));
}

// The first, from the tenth on, whose successor has another backdrop.
int LevelBeforeAnotherHardness() {
  // Needed only while the levels are read, and gone again before the test starts its own game.
  const Stage stage;
  const auto& levels = Puzzle::LevelsLibrary::BuiltIn().levels;
  const auto differ = [](const auto& one, const auto& next) { return one.hardnessInt != next.hardnessInt; };
  // The search begins at index 9, the tenth level, and finds the first of two neighbours that
  // differ. If levels 12 and 13 do, the index is 11 and the result 12. With no such pair the
  // result would be one more than the number of levels.
  return static_cast<int>(std::adjacent_find(levels.begin() + 9, levels.end(), differ) - levels.begin()) + 1;
}

TEST(Results, TheNextLevelIsFiveSecondsAwayAndItsSceneComesOnce) {
  WholeGame game({.level = LevelBeforeAnotherHardness()});
  game.OpenLevel();
  // A reference, so later reads give the backdrop of that moment, while the copy below keeps that
  // of the finished level for comparison.
  const auto& scene = game.Find<Play::RuvGamePlayManager>().board->myCamera->backdrop;
  const Image ofThisLevel = scene;
  WinAtOnce(game);
  const double end = game.clock.steady;
  game.Play(1);
  // The panel covers the board with the picture of the level just won, so the change of scene
  // stays hidden until the player goes on.
  EXPECT_TRUE(game.Find<ResultsPanelWithChallenges>().backgroundRawImage->image == ofThisLevel);
  ASSERT_TRUE(WaitForButton(game));
  EXPECT_LT(game.clock.steady - end, 5);

  game.Tap(NextLevel);
  // The new backdrop must already be there when the boosters are offered, and starting the level
  // must not change it a second time.
  const Image besideTheBoosters = scene;
  game.Tap("StartLevel");
  game.Play(0.5);
  EXPECT_FALSE(besideTheBoosters == ofThisLevel);
  EXPECT_TRUE(besideTheBoosters == scene);
}

TEST(Results, EventsTakeTheirTurnsAndTheButtonWaitsForFlightsAndPopups) {
  WholeGame game({.level = 3, .items = {{"coins", 100}}});
  // Added out of order on purpose, so that the order of the steps can come only from the
  // priorities.
  AddToResults<Appearing>("A", 5);
  AddToResults<EveryPart>("W", 3, Placement::Weekly);
  AddToResults<Appearing>("B", 1, Placement::Chest);
  AddToResults<Appearing>("C", 5, Placement::Right);
  game.OpenLevel();
  auto& popup = game.Add<DuePopup>();
  WinAtOnce(game);

  ASSERT_TRUE(game.PlayUntil([&] { return popup.open; }, 20));
  // All parts appear first, by priority 1, 3, 5, 5. Then A, C and B animate alone. W could do that
  // too, but it has a synchronous animation and runs that in its place, followed by its automatic
  // reward and the weekly one. The popup opens only after all of these.
  EXPECT_EQ(Steps(), "appearB appearW appearA appearC aloneA aloneC aloneB togetherW autoW weeklyW ");
  auto& results = game.Find<ResultsPanelWithChallenges>();
  // The 100 coins at the start and the 25 of the weekly reward.
  EXPECT_EQ(results.Object().GetInChildren<Screens::TopHudCoins>()->amount->text, "125");
  EXPECT_FALSE(results.continueButton->IsInteractable()) << "the flight has given back more than it took";
  // The flights are over, but the popup is still open, so both the button and the blocker have to
  // stay locked.
  EXPECT_TRUE(results.blockerForAnimations->IsActive());

  popup.Close();
  ASSERT_TRUE(WaitForButton(game));
  EXPECT_EQ(results.Object().GetInChildren<Screens::HomeProgressIndicator>()->Progress(), 4);
}

TEST(Results, NeitherFailingAnimationsNorMidnightLockThePlayerOut) {
  // There is no celebration to build either, so the sequence also has to get by without its
  // prefab.
  WholeGame game(
      {.profiles = {R"({"records": {"GameConfiguration": {"GoalReachedSfxPrefab": null}}})"}, .level = 3});
  game.Allow("it broke");
  AddToResults<EveryPart>("Broken", 1, Placement::Weekly);
  WinAtOnce(game);
  ASSERT_TRUE(WaitForButton(game));
  // Each stage still follows although the one before it threw an error.
  EXPECT_EQ(Steps(), "appearBroken togetherBroken autoBroken weeklyBroken ");

  // Both arrive when the panel is already waiting for the player, and then the day changes. They
  // have to get their turns all the same.
  DuePopup* popups[] = {&game.Add<DuePopup>(), &game.Add<DuePopup>()};
  AppTime::Get().MoveByHour(24);
  ASSERT_TRUE(game.PlayUntil([&] {
    for (DuePopup* popup : popups) {
      // Closes whichever is open, frame by frame, as the second may open only after the first has
      // gone.
      if (popup->open) popup->Close();
    }
    return !popups[0]->due && !popups[1]->due;
  }));
  // Leaving and starting another level shows that nothing is still blocking the player.
  game.LeaveResults();
  game.OpenLevel();
}

TEST(Results, ATapSpeedsAllButThePopupsUp) {
  WholeGame game({.profiles = {R"({"remote": {"LWK_results_flow": {"useTapToSkip": true}}})"}, .level = 3});
  game.OpenLevel();
  auto& popup = game.Add<DuePopup>();
  WinAtOnce(game);
  // The blocker lies over the panel during the sequence, so it is what catches a tap made
  // anywhere.
  game.Tap("ResultsPanelWithChallenges/Container/Blocker");
  EXPECT_EQ(Time::Scale(), 3);
  ASSERT_TRUE(game.PlayUntil([&] { return popup.open; }, 3));
  // A popup runs at normal speed because the player has to read it. The triple speed returns when
  // it closes and ends for good when the panel is left, or the next level would run too fast.
  EXPECT_EQ(Time::Scale(), 1);
  popup.Close();
  ASSERT_TRUE(WaitForButton(game));
  EXPECT_EQ(Time::Scale(), 3);
  game.LeaveResults();
  EXPECT_EQ(Time::Scale(), 1);
}

TEST(Results, ALevelThatAPopupStartsEndsTheSequence) {
  WholeGame game({.profiles = {FundedByAds}, .level = 3});
  game.OpenLevel();
  auto &starter = game.Add<DuePopup>(), &later = game.Add<DuePopup>();
  // Its turn would come later in the same sequence, which makes it the proof that the sequence was
  // given up.
  later.pass = SequencePriority::AfterChest;
  WinAtOnce(game);
  ASSERT_TRUE(game.PlayUntil([&] { return starter.open; }));
  // Opens the level while the popup is still open, as a popup with a play button would. Closing it
  // afterwards must not resume the sequence over the running level.
  DataManager::Get()->OpenLevel();
  starter.Close();
  game.Play(1);
  EXPECT_FALSE(later.open);
  EXPECT_FALSE(BannersAreBannedFor("results"));
  EXPECT_FALSE(game.Find<ResultsPanelWithChallenges>().IsOpen());

  // Otherwise it would open during the next showing and keep the button locked, as nobody closes
  // it there.
  later.due = false;
  WinAtOnce(game);
  EXPECT_TRUE(WaitForButton(game)) << "the next showing starts afresh";
}

TEST(Results, BadgesCountDownWhatIsUnlimitedAndExplainIt) {
  WholeGame game({.level = 3});
  game.OpenLevel();
  // For 30 minutes. Only this badge can be tapped, as the other boosters and the streak aren't
  // unlimited.
  DataManager::Get()->BuyUnlimitedItemFromStore("extra_time_booster", 30);
  WinAtOnce(game);
  ASSERT_TRUE(WaitForButton(game));
  EXPECT_FALSE(game.finger.CanTap("booster1"));
  EXPECT_FALSE(game.finger.CanTap("winning_streak"));
  EXPECT_TRUE(game.Sees("30m\n"));

  game.Tap("extra_time_booster");
  // Ten minutes away bring the badge from 30 to 20 minutes, and the second or so of play lets the
  // text catch up.
  game.Leave(600);
  game.Play(1.1);
  EXPECT_TRUE(game.Sees("Extra time"));
  EXPECT_TRUE(game.Sees("20m\n"));
  EXPECT_FALSE(game.Sees("30m\n"));
  EXPECT_FALSE(game.finger.CanTap(NextLevel));
  game.Tap("BoosterInfo/Panel/Close");
  EXPECT_TRUE(WaitForButton(game));
  // 1300 seconds are more than the 20 minutes, or 1200 seconds, that were left, so the badge has
  // to go.
  game.Leave(1300);
  game.Play(0.5);
  EXPECT_FALSE(game.finger.CanTap("extra_time_booster"));
}

TEST(Results, OneInterstitialComesAfterTheCelebrationOrElseAfterTheStars) {
  for (const bool celebrates : {true, false}) {
    SCOPED_TRACE(celebrates);
    WholeGame game({.profiles = {FundedByAds, celebrates ? Celebrates : "{}"},
                    .level = 30,
                    .prepare = FakeAds::Install});
    game.OpenLevel();
    bool starsShown = false;
    Listen(HubChannels::Get().OnStarsScreenShowEvent, &game.Add<Rectangle>(), [&] { starsShown = true; });
    game.PassTime(600);
    // Looked up after the ten minutes have passed, since these must be the ads that the game holds
    // at the moment of the win.
    FakeAd &interstitial = FakeAds::Latest("local-interstitial"), &mrec = FakeAds::Latest("local-mrec");
    interstitial.Fill();
    mrec.Fill();
    WinAtOnce(game);

    ASSERT_TRUE(game.PlayUntil([&] { return interstitial.onScreen; }));
    game.Play(0.5);
    // With a celebration the ad comes between it and the stars, so these haven't been shown yet.
    // Without one it has to wait until the stars are there.
    EXPECT_EQ(starsShown, !celebrates);
    interstitial.Close();
    // Another ten minutes and another filled ad would allow a second interstitial. It must not
    // come, or the button couldn't be tapped.
    game.PassTime(600);
    game.Frames(3);
    FakeAds::Latest("local-interstitial").Fill();
    ASSERT_TRUE(WaitForButton(game));
    EXPECT_TRUE(mrec.onScreen);
    game.Tap(NextLevel);
    // The large ad belongs to the panel and has to leave the screen with it, before the board is
    // used.
    EXPECT_FALSE(mrec.onScreen);
  }
}

TEST(Results, TheWinThatBringsTheLargeAdvertisementIntoTheGameDoesNotShowIt) {
  WholeGame game({.profiles = {FundedByAds}, .level = 7, .prepare = FakeAds::Install});
  // The first pass wins level 7, which brings this ad into the game, and it stays hidden although
  // it is filled. The second pass wins the level after it and does show it.
  for (const bool isInTheGame : {false, true}) {
    WinAtOnce(game);
    ASSERT_TRUE(WaitForButton(game));
    game.Play(1);
    FakeAd& mrec = FakeAds::Latest("local-mrec");
    mrec.Fill();
    EXPECT_EQ(mrec.onScreen, isInTheGame);
    game.Tap(NextLevel);
    // The next win is reported only when the board is ready, because it must find an open level.
    ASSERT_TRUE(game.PlayUntil(WholeGame::BoardTakesDrags));
  }
}

TEST(ClassicResults, ShowsWhatWasCollectedAndLeadsHome) {
  WholeGame game({.profiles = {R"({"records": {"PrefabFactory": {"resultsPanelPrefab": "ResultsPanel"},
      "GameConfiguration": {"AGoalReachedBehaviour": "GoalReachedOneAttemptZeroRevivesBehaviour"}}})"},
                  .level = 3});
  // This panel has no places for buttons, so the call is refused with false and a line in the log.
  EXPECT_FALSE(Screens::LoomwickView::Get()->AddButtonToResults(Templates::Get("Mascot"), Placement::Left));
  EXPECT_TRUE(game.Logged("Unsupported"));

  WinAtOnce(game);
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("F\ni\nr\ns\nt\n"); }));
  ASSERT_TRUE(WaitForButton(game, "Continue"));
  auto& results = game.Find<Screens::ResultsPanel>();
  // Nothing was collected in this level, so the empty row is hidden.
  EXPECT_FALSE(results.collectedItemsContainer->Object().IsActive());
  EXPECT_EQ(Screens::LWKLeaderBoardController::TrackedStars(),
            DataManager::Get()->CurrentLevelRuntimeData()->Stars);
  const auto timer =
      std::shared_ptr<GameplayTimer>(DataManager::Get()->CurrentLevelRuntimeData(),
                                     &DataManager::Get()->CurrentLevelRuntimeData()->GameplayTimer());

  // Three of one group and a plain one, after a revive: two views spaced as four, and no celebration.
  const auto grouped = std::make_shared<Collectable>(), plain = std::make_shared<Collectable>();
  grouped->LosableItem = plain->LosableItem = true;
  grouped->groupIcon = Image::Load("icons/gem");
  grouped->iconVariations = {3, grouped->groupIcon};
  plain->iconVariations = {Image::Load("icons/key")};
  const std::vector<CollectableData> collected{{0, grouped, 9, 2, 1, true},
                                               {0, plain, 9, 7, 1, true},
                                               {1, grouped, 9, 3, 1, true},
                                               {2, grouped, 9, 4, 1, true}};
  // The function gives the list above in place of a real board and holds it by reference, so the
  // list has to live as long as this level.
  const auto level = std::make_shared<Metagame::LevelRuntimeData>(
      3, DataManager::Get()->GetLevelInformationForCurrentLevel(), [&](int) { return collected; }, timer);
  // Two stars, which is why the third, at index 2, must stay hidden below.
  level->OnLevelWon(2);
  // One revive is enough to break the rule of one attempt without revives, so no letters are shown
  // and the button is there within 1.5 seconds.
  level->TotalTimeRunsOutRevivesUsed = 1;
  results.Show(*level, [] { DataManager::Get()->ReturnToHomeScreen(); });
  ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("Continue"); }, 1.5));
  const auto& row = *results.collectablesHorizontalLayoutGroup;
  // The three entries that share a group become one view and the plain one has its own. The
  // spacing still follows the four entries.
  ASSERT_EQ(row.Object().ChildCount(), 2);
  EXPECT_EQ(row.spacing, 25);
  EXPECT_EQ(row.Object().Child(1).Need<Screens::CollectableGroupUIPrefab>().collectableAmount->text, "9");
  EXPECT_FALSE(results.stars[2]->Object().IsActive());

  game.Tap("Continue");
  EXPECT_EQ(FlowState(), GameFlowState::Home);
  EXPECT_FALSE(BannersAreBannedFor("results"));
}
