/*
 * Plays the river adventure through its screens, from the invitation to a win, a loss, an exit at
 * a checkpoint or an expiry, and on to the next attempt or week. Tests set a date and a profile,
 * start with SetOut, add progress with WinUnseen and then open the board, which shows the moves
 * that have piled up and pays what is due. The controller's saved record links these steps and
 * outlives restarts, kills and changes of the clock. The last tests hand a Claim to ExpectPaidOnce
 * to prove that interruptions neither lose nor double a reward.
 */
#include <gmock/gmock.h>

#include "ads/AdVisibilityBanManager.h"
#include "engine/draw/Screen.h"
#include "engine/storage/Preferences.h"
#include "liveops/river/RiverAdventureController.h"
#include "liveops/river/RiverAdventureMachine.h"
#include "liveops/views/ChallengeDevMenu.h"
#include "screens/booster/BoosterTutorial.h"
#include "screens/leaderboard/LWKLeaderBoardController.h"
#include "support/EventGame.h"
#include "support/Observed.h"
#include "support/Photograph.h"

namespace {

using namespace LiveOps;
using Belongings = EventGame::Belongings;
using testing::AllOf;
using testing::HasSubstr;

constexpr const char* RiverButton = "RiverAdventureButton/Open";

// Asks for the controller at each call, so that a test which restarts the game doesn't hold on to
// the one from before.
RiverAdventureController& River() {
  return *RiverAdventureController::Get();
}

// Early levels are quick to play.
EventGame::Options RiverWeek(std::string date = "2026-03-04T12:00",
                             std::string changes = R"("minimumLevel": 12)") {
  return {.events = {"River"},
          .date = std::move(date),
          .level = 12,
          .profiles = {R"({"records": {"RiverAdventureProperties": {"tier7Rewards": [{)" +
                       Goods("coins", 30) + "}, {" + Goods("freeze", 1) + R"(}], "tier14Rewards": [{)" +
                       Goods("coins", 60) + "}], " + changes + "}}}"},
          .saved = [] { Engine::Preferences::SetInt("showedRiverTutorial", 1); }};
}

void SaveRiverPicture(EventGame& game, const std::string& name, double after = 0.5) {
  game.Play(after);
  Photograph(game, "river-" + name);
}

// The board must be gone and the play button within reach, as a panel can still cover the home
// screen after the board has closed.
void WaitForHome(EventGame& game) {
  game.PlayUntil([&] { return !River().IsVisible() && game.finger.CanTap("PlayButton"); }, 20);
}

// Accepts the invitation and closes the board again. The adventure's day is running from here on.
void SetOut(EventGame& game) {
  game.Tap("Continue");
  game.Tap("Header/Close");
  WaitForHome(game);
}

// Reports wins to the controller without playing them. The board isn't shown meanwhile, so the
// hops wait until a test opens it.
void WinUnseen(int levels) {
  for (int level = 0; level < levels; ++level)
    River().CanMoveForward(true);
}

void OpenRiverChest(EventGame& game) {
  game.TapThroughChestsUntil([] { return !River().IsVisible(); });
}

TEST(River, IsWonPastBothBoatsAndReturnsNextWeek) {
  EventGame::Options options = RiverWeek();
  // Without the saved mark the tutorial appears, which this test taps away with GotIt.
  options.saved = nullptr;
  EventGame game(options);
  SaveRiverPicture(game, "activator", 1.5);
  game.Tap("Continue");
  SaveRiverPicture(game, "info", 2.5);
  game.Tap("GotIt");
  SaveRiverPicture(game, "start");
  // 99 opponents and the player make up the hundred.
  EXPECT_TRUE(game.Sees("100/100"));
  EXPECT_TRUE(game.Sees("You"));
  game.Tap("Header/Close");

  game.WinLevel();
  ASSERT_TRUE(game.PlayUntil([] { return River().Data().lastStageVisited == 1; }, 30));
  SaveRiverPicture(game, "hop", 0.9);
  EXPECT_FALSE(game.finger.CanTap("Header/Info")) << "the board is about to close";
  SaveRiverPicture(game, "sinking", 0.75);
  game.PlayUntil([] { return !River().IsVisible(); });
  SaveRiverPicture(game, "results");
  game.LeaveResults();
  game.Play(3);  // the home screen has asked for its popups

  // One win and six more lead to the checkpoint at 7, and another seven to the one at 14.
  for (const int wins : {6, 7}) {
    WinUnseen(wins);
    game.Tap(RiverButton);
    game.PlayUntil([&] { return game.finger.CanTap("Stay"); }, 15);
    SaveRiverPicture(game, "checkpoint");
    game.Tap("Stay");
    SaveRiverPicture(game, "boat", 1.6);
    WaitForHome(game);
    // Whoever was to leave at this checkpoint must be out of the record once the player has
    // stayed.
    EXPECT_EQ(
        std::ranges::count(River().Data().riverBot, River().Data().currentScore, &RiverBot::dropOutLevel), 0);
  }

  const Belongings before = EventGame::Owned();
  // Counted before the finish, because the prize is divided among these opponents and the player.
  // With 6 others it is 1000 / 7, rounded to 143.
  const auto others = std::ranges::count(River().Data().riverBot, RiverFinish, &RiverBot::roundLimit);
  WinUnseen(8);  // one too many
  game.Tap(RiverButton);
  game.PlayUntil([&] { return game.finger.CanTap("Collect"); }, 15);
  SaveRiverPicture(game, "winner", 0.3);
  // The gain is compared before Collect is tapped: the prize is booked when the board offers it,
  // and the tap only leads on to the chest.
  EXPECT_EQ(EventGame::GainedSince(before), (Belongings{{"coins", std::lround(1000.0 / (others + 1.0))}}));
  game.Tap("Collect");
  OpenRiverChest(game);
  WaitForHome(game);
  EXPECT_THAT(LastChallengeEnd(), AllOf(HasSubstr("completed"), HasSubstr("21"), HasSubstr("20260303")));
  EXPECT_FALSE(game.finger.CanTap(RiverButton));

  // A long name is cut to six letters and three dots. The eight letters of the name in a later
  // test still fit.
  Screens::LWKLeaderBoardController::SetPlayerName("Adalbert Stormy");
  game.ReturnAt("2026-03-10T09:00");  // never opened in between
  game.Tap("Continue");
  SaveRiverPicture(game, "named", 1);
  EXPECT_TRUE(game.Sees("Adalbe..."));
  game.Tap("Header/Close");
  WaitForHome(game);
  // This flag tells that an adventure is under way, here the new one, which starts again from
  // score 0.
  EXPECT_TRUE(River().Data().showWhatYouLose);
  EXPECT_EQ(River().Data().currentScore, 0);
}

TEST(River, ATokenReachesItsSeatAlsoWhenTheWindowChangesInItsJump) {
  WholeGame game({.scene = "Gallery/River/Move", .events = {"River"}});
  // The position is relative to the token's seat, so zero means seated and more than 50 means in
  // the middle of a jump.
  const auto place = [&] {
    return game.Find<RiverAdventureMachine>().riverBotObjects.at(0)->Object().LocalPosition().XY();
  };
  game.PlayUntil([&] { return River().IsVisible() && place().Length() > 50; });
  // The new window size moves the seats while the token is in the air. A target fixed in the old
  // layout would leave it beside its seat.
  Engine::Screen::Resize(1920, 1080);
  game.Play(0.8);
  EXPECT_LT(place().Length(), 1);
}

TEST(River, IsLeftAtACheckpointUntilMidnight) {
  EventGame game(RiverWeek());
  SetOut(game);
  WinUnseen(7);
  game.Tap(RiverButton);
  ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("TakeBoat"); }, 15));
  // 21 levels less the 7 won leave 14, and a little of the 24 hours has passed.
  EXPECT_TRUE(game.Sees("14 more levels") && game.Sees("23h"));
  game.Tap("TakeBoat");
  SaveRiverPicture(game, "leaving", 1.8);
  OpenRiverChest(game);
  WaitForHome(game);
  EXPECT_THAT(LastChallengeEnd(), HasSubstr("exit"));
  // Leaving with a reward closes the river until the next midnight, unlike a loss, after which the
  // wait is less than an hour.
  EXPECT_EQ(River().Data().retryLimitTime, Engine::DateTime(2026, 3, 5).Ticks());
  EXPECT_FALSE(River().Data().boat7Left);

  game.Tap(RiverButton);
  SaveRiverPicture(game, "retry");
  game.Tap("Wait");
  game.ReturnAt("2026-03-05T00:05");
  SetOut(game);
  // The exit has counted as the end of the first attempt.
  EXPECT_EQ(River().Data().GetAttempt(), 2);
}

TEST(River, IsLostByGivingUpAndStartedAgainFromTheFooter) {
  EventGame game(RiverWeek());
  SetOut(game);
  WinUnseen(7);  // the loss must not turn into the checkpoint's choice
  game.OpenLevel();
  game.SitThroughLessons();
  game.Tap("PauseButton");
  game.Tap("Quit");
  SaveRiverPicture(game, "warning", 1);
  // The warning may come in English or in German, and either wording passes.
  EXPECT_TRUE(game.Sees("river adventure will end") || game.Sees("Flussabenteuer endet"));
  while (game.TapIfOffered("QuitLevel"))
    game.Play(0.5);  // a page for each thing that is lost
  game.Tap("LevelFailedLivesPanel/Container/Panel/Close");

  game.PlayUntil([&] { return game.finger.CanTap("LeaveRiver"); }, 20);
  SaveRiverPicture(game, "lost", 0.1);
  EXPECT_FALSE(game.finger.CanTap("Stay"));
  // The player's token must no longer lead the list once the loss is shown.
  EXPECT_FALSE(River().machine->riverBotObjects.front()->GetData().isPlayer);
  game.Tap("LeaveRiver");
  EXPECT_THAT(LastChallengeEnd(), HasSubstr("lost"));

  game.Tap("PlayButton");
  SaveRiverPicture(game, "invitation");
  game.Tap("OpenRiver");
  // The first tap comes too early and meets the wait. At 12:40 the same button starts the second
  // attempt.
  game.Tap("Wait");
  game.StayUntil("2026-03-04T12:40");
  game.Tap("OpenRiver");
  game.Tap("Header/Close");
  EXPECT_TRUE(River().Data().showWhatYouLose);
  WinUnseen(3);
  Screens::LWKLeaderBoardController::SetPlayerName("Adalbert");
  SaveRiverPicture(game, "footer", 1);
  EXPECT_TRUE(game.Sees("Adalbert"));
  game.Tap("OpenRiver");
  game.PlayUntil([] { return River().Data().lastStageVisited == 3; });
}

TEST(River, IsLostByAKillAndOfferedAgainAfterAnother) {
  EventGame game(RiverWeek());
  SetOut(game);
  game.OpenLevel();
  game.Kill();
  game.Start();
  // The level was cut off by the kill, so the next start has to show the loss by itself.
  game.PlayUntil([] { return River().IsVisible(); });
  game.Play(0.3);
  game.Kill();  // while the loss is shown
  game.Start();
  // The second kill must neither bring the loss back nor swallow it: the retry panel is due at
  // once.
  EXPECT_TRUE(River().ShouldShowRetryPanel());
  game.ReturnAt("2026-03-04T12:45");
  SetOut(game);
}

TEST(River, AnotherAttemptNeedsTimeForItsWait) {
  struct Case {
    const char* date;
    bool withRewards, completes;
  };
  EventGame game(RiverWeek());
  SetOut(game);
  // An attempt can follow if its wait ends before the window does, at midnight after March 6. With
  // rewards the wait lasts until midnight, which leaves Friday on Thursday evening but nothing on
  // Friday at 01:00. Without rewards, 23:20 still leaves room and 23:40 doesn't. Where no attempt
  // can follow, the event is completed.
  for (const Case& end : {Case{"2026-03-05T18:00", true, false},
                          {"2026-03-06T01:00", true, true},
                          {"2026-03-06T23:20", false, false},
                          {"2026-03-06T23:40", false, true}}) {
    game.StayUntil(end.date);
    // Clears what the case before has left, since all four share one game.
    River().DevelopmentReset();
    River().DropOutReset(end.withRewards);
    EXPECT_EQ(River().Data().isCompleted, end.completes) << end.date;
    EXPECT_EQ(River().ShouldShowRetryPanel(), !end.completes) << end.date;
  }

  game.ReturnAt("2026-03-02T12:00");  // the clock was set back, to before the window
  River().DevelopmentReset();
  River().DropOutReset(false);
  EXPECT_FALSE(River().Data().isCompleted);
}

TEST(River, AnAdventureOfLastWeekEndsBeforeTheNextBegins) {
  EventGame game(RiverWeek("2026-03-06T14:00"));
  SetOut(game);
  // Started on Friday at 14:00, the adventure would last into Saturday, but the window cuts it off
  // at midnight.
  EXPECT_EQ(River().Data().currentAdventureEndTime, River().Data().eventEndTime);
  WinUnseen(2);
  game.ReturnAt("2026-03-11T10:00");
  game.Tap("LeaveRiver");
  // The end is reported with the start date of last week's window, though it is shown in the next
  // one.
  EXPECT_THAT(LastChallengeEnd(), AllOf(HasSubstr("expired"), HasSubstr("20260303")));
  game.Restart();
  SetOut(game);
  // The count of attempts begins anew with each window.
  EXPECT_EQ(River().Data().GetAttempt(), 1);
}

TEST(River, AFinishReachedInTimeIsPaidHoweverLate) {
  EventGame game(RiverWeek());
  SetOut(game);
  const Belongings before = EventGame::Owned();
  WinUnseen(RiverFinish);
  // A level lost after the finish must not cost the prize.
  River().CanMoveForward(false);
  game.ReturnAt("2026-03-11T10:00");
  game.Tap("Collect", 20);
  OpenRiverChest(game);
  EXPECT_GT(EventGame::GainedSince(before)["coins"], 0);
  EXPECT_THAT(LastChallengeEnd(), AllOf(HasSubstr("completed"), HasSubstr("20260303")));

  WaitForHome(game);
  game.Restart();
  SetOut(game);
  // More than 24 hours after the new start at about 10:00.
  game.StayUntil("2026-03-12T10:30");
  WinUnseen(1);
  EXPECT_EQ(River().Data().currentScore, 0) << "A win after the adventure's day is no hop.";
}

TEST(River, ADayThatEndsAtHomeIsShownByTheButtonAndPaysTheBoatThatWaited) {
  EventGame game(RiverWeek("2026-03-04T12:20"));
  SetOut(game);
  // The day that began at 12:20 still has ten minutes left, so the seven wins count. At 12:30 it
  // is over.
  game.StayUntil("2026-03-05T12:10");
  game.Play(3);  // the home screen has asked for its popups
  WinUnseen(7);
  const Belongings before = EventGame::Owned();
  game.StayUntil("2026-03-05T12:30");
  game.Tap(RiverButton);
  game.Tap("LeaveRiver", 20);
  // The waiting boat pays the reward of checkpoint 7 although the player never chose to take it.
  EXPECT_EQ(EventGame::GainedSince(before), (Belongings{{"coins", 30}, {"freeze", 1}}));
  EXPECT_THAT(LastChallengeEnd(), HasSubstr("expired"));
  EXPECT_TRUE(River().ShouldShowRetryPanel());
  // Turning the clock back into the adventure's day must not bring the paid boat back.
  game.ReturnAt("2026-03-05T11:00");
  EXPECT_FALSE(River().Data().BoatWaits()) << "It was paid under a clock that was ahead.";
}

TEST(River, AFinishOfYesterdayIsPaidOnTheBoardThatTheFooterOpens) {
  EventGame game(RiverWeek("2026-03-04T12:20"));
  SetOut(game);
  game.StayUntil("2026-03-05T12:10");
  game.Play(3);  // the home screen has asked for its popups
  WinUnseen(RiverFinish);
  game.StayUntil("2026-03-05T12:30");
  game.Tap("PlayButton");
  game.Play(1);
  // The first visit to the booster panel opens its tutorial, which would cover the river's button.
  Screens::LoomwickView::Get()->boosterPanel->tutorial->ContinueTutorial();
  game.Tap("OpenRiver");
  game.Tap("Collect", 20);
  EXPECT_THAT(LastChallengeEnd(), HasSubstr("completed"));
}

TEST(River, TheBoatPaysWhateverIsAnsweredAfterTheDay) {
  for (const char* answer : {"Stay", "TakeBoat"}) {
    SCOPED_TRACE(answer);
    EventGame game(RiverWeek("2026-03-04T12:20"));
    SetOut(game);
    WinUnseen(7);
    game.Tap(RiverButton);
    ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap(answer); }, 15));
    const Belongings before = EventGame::Owned();
    // 25 hours, one more than the day lasts, pass while the question stands open.
    game.Leave(25 * 3600);
    game.Tap(answer);
    game.TapThroughChestsUntil([&] { return !River().IsVisible() || game.finger.CanTap("LeaveRiver"); });
    // Staying leads to the panel of the expired adventure, while the boat ends it directly. The
    // string makes this a comparison of text and not of pointers.
    EXPECT_EQ(game.TapIfOffered("LeaveRiver", 10), answer == std::string("Stay"));
    EXPECT_EQ(EventGame::GainedSince(before), (Belongings{{"coins", 30}, {"freeze", 1}}));
    // An end that was counted twice would make this 3.
    EXPECT_EQ(River().Data().GetAttempt(), 2) << "It ends once.";
    WaitForHome(game);
  }
}

TEST(River, SharesTheBoosterPanelWithARaceThatBeganBeforeIt) {
  using Ads::AdVisibilityBanManager;
  // At level 12 the race may start and the river may not. Lowering the river's minimum afterwards
  // lets it join a race that is already running.
  EventGame::Options options = RiverWeek("2026-03-04T12:00", R"("minimumLevel": 13)");
  options.events.emplace_back("Race");
  options.profiles.emplace_back(R"({"records": {"CarRaceProperties": {"minimumLevel": 12}}})");
  EventGame game(options);
  game.Tap("Start");
  game.Tap("Header/Close");
  River().Properties().minimumLevel = 12;
  River().OfferAdventure();
  WaitForHome(game);

  game.Tap("PlayButton");
  game.Play(1);
  Screens::LoomwickView::Get()->boosterPanel->tutorial->ContinueTutorial();
  SaveRiverPicture(game, "both", 1);
  EXPECT_TRUE(game.finger.CanTap("RaceStrip"));
  game.Tap("OpenRiver");
  game.Tap("Header/Close");
  River().ShowActivatorPanel();  // late from the queue
  // The late invitation must not undo the adventure that has begun.
  EXPECT_TRUE(River().Data().RaceStarted());

  // River and race each ban the banner from their own footer, and both bans must be lifted when
  // the panel closes.
  const auto footerBans = [] {
    return std::ranges::count_if(AdVisibilityBanManager::BanReasons(Quillon::QZAdType::Banner),
                                 [](const std::string& reason) { return reason.ends_with("footer"); });
  };
  game.Play(1);
  EXPECT_EQ(footerBans(), 2);
  game.Back();
  game.Play(1);
  EXPECT_EQ(footerBans(), 0);
}

TEST(River, TheMineCartComesAndGoesAndIsBackAfterAnHour) {
  EventGame game(RiverWeek());
  game.Tap("Continue");
  // The cart is out of reach at 19 seconds and must be there within the next 15.
  game.Play(19);
  EXPECT_FALSE(game.finger.CanTap("MineCart"));
  game.Tap("MineCart", 15);
  SaveRiverPicture(game, "cart", 0.6);
  // Summer time ends at the moment of the tap. The hour must still last an hour: the cart is
  // missing at 12:55 and back at 13:05.
  game.clock.summerEnds = game.clock.utcTicks;
  for (const auto& [date, loaded] : {std::pair{"2026-03-04T12:55", false}, {"2026-03-04T13:05", true}}) {
    game.Tap("Header/Close");
    WaitForHome(game);
    game.StayUntil(date);
    game.Tap(RiverButton);
    EXPECT_EQ(game.TapIfOffered("MineCart", 4), loaded) << date;
  }
}

TEST(River, AClockThatWasAYearAheadLeavesNeitherAWaitNorAnEmptyMine) {
  EventGame game(RiverWeek("2027-03-03T12:00"));
  game.Tap("Continue");
  game.Tap("MineCart", 40);
  game.Tap("Header/Close");
  WaitForHome(game);
  // The loss and the cart's tap are both stamped with 2027, so after the return to 2026 their
  // waits would last a year if they were taken at their word.
  River().EndAdventure("lost");
  EXPECT_TRUE(River().ShouldShowRetryPanel());
  game.ReturnAt("2026-03-04T12:00");
  game.Tap("Continue");
  game.Tap("MineCart", 40);
}

TEST(River, AStartAfterTheWindowIsRefused) {
  EventGame game(RiverWeek("2026-03-06T20:00"));
  game.PlayUntil([&] { return game.finger.CanTap("Continue"); });
  // The invitation was opened on Friday and is answered ten minutes after the window has closed.
  game.StayUntil("2026-03-07T00:10");
  game.Tap("Continue");
  WaitForHome(game);
  EXPECT_FALSE(River().Data().showWhatYouLose || River().Data().isExpired);
}

TEST(River, AWinOfflineEarnsNothingAndAWrongClockCostsNothing) {
  EventGame game(RiverWeek());
  SetOut(game);
  WinUnseen(2);
  River().Data().MarkAsShown();
  game.setup.profiles.emplace_back("offline");
  // The missing network is logged, which this test expects.
  game.Allow("without a network");
  game.ReturnAt("2026-03-21T12:00");
  WinUnseen(1);
  game.Play(2);
  game.setup.profiles.pop_back();
  game.ReturnAt("2026-03-04T13:00");
  // The win reported offline isn't added to the two before, and the date far beyond the window
  // hasn't ended the adventure.
  EXPECT_EQ(River().Data().currentScore, 2);
  EXPECT_TRUE(River().Data().showWhatYouLose);
}

TEST(River, AFlightWestOnTheFirstDayLeadsBackBeforeItAndEndsNothing) {
  EventGame game(RiverWeek("2026-03-03T03:00"));
  SetOut(game);
  // Dates given to the clock are UTC. Eight hours west, 04:00 on Tuesday is still 20:00 on Monday,
  // before the window, and 12:00 is 04:00 on Tuesday, inside it.
  game.clock.localOffsetTicks = Engine::TimeSpan::FromHours(-8).Ticks();
  game.StayUntil("2026-03-03T04:00");
  EXPECT_FALSE(River().IsEventPeriodActive());
  game.Tap(RiverButton);
  game.Tap("Header/Close");  // the board's, not the end's
  game.StayUntil("2026-03-03T12:00");
  EXPECT_TRUE(River().IsEventPeriodActive());
  EXPECT_TRUE(River().Data().RaceStarted());
}

TEST(River, ALockedOneTellsItsLevel) {
  EventGame game(RiverWeek("2026-03-04T12:00", R"("minimumLevel": 41, "showAsLockedUnderMinLevel": true)"));
  game.Tap("RiverAdventureButton/Locked");
  SaveRiverPicture(game, "locked");
  EXPECT_TRUE(game.Sees("Level 41") || game.Sees("level 41"));
  game.Tap("Continue");
  EXPECT_FALSE(River().Data().showWhatYouLose);
}

TEST(River, TestersMoveEndAndReset) {
  EventGame game(RiverWeek());
  River().MakeDevMenu();
  game.Tap("Continue");
  game.Tap("DevOpen");
  game.Tap("+1 with the move");
  game.Tap("DevOpen");
  // These five follow from a single opening of the menu and bring the score to 6. The next one
  // with the move reaches the checkpoint at 7.
  for (int point = 0; point < 5; ++point)
    game.Tap("+1 at once");
  // Points added at once start no animation, so the board can be closed within a second.
  EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("Header/Close"); }, 1));
  game.Tap("+1 with the move");
  game.Tap("Stay", 15);
  WaitForHome(game);
  game.Tap(RiverButton);
  game.Tap("DevOpen");
  game.Tap("Reset");
  WaitForHome(game);
  EXPECT_EQ(River().Data().currentScore, 0);

  game.Tap(RiverButton);
  game.Tap("Continue");
  game.Tap("DevOpen");
  game.Tap("End the adventure");
  game.Tap("LeaveRiver");
  EXPECT_TRUE(River().ShouldShowRetryPanel());
}

// --- every claim, killed in every state ---

Claim RiverClaim(int wins, const char* button) {
  return {.game = RiverWeek(),
          .reach =
              [wins](EventGame& game) {
                SetOut(game);
                WinUnseen(wins);
              },
          .play =
              [button](EventGame& game) {
                if (!game.TapIfOffered(RiverButton) && !River().IsVisible()) return;
                if (game.TapIfOffered(button, 9)) game.Play(1);
              }};
}

TEST(River, ACheckpointPaysOnce) {
  EXPECT_EQ(ExpectPaidOnce(RiverClaim(7, "TakeBoat")), (Belongings{{"coins", 30}, {"freeze", 1}}));
  // The boat at 14 pays its own reward and not that of 7 on top.
  EXPECT_EQ(ExpectPaidOnce(RiverClaim(14, "TakeBoat")), (Belongings{{"coins", 60}}));

  Claim afterTheWeek = RiverClaim(14, "LeaveRiver");
  afterTheWeek.game.date = "2026-03-06T14:00";
  afterTheWeek.play = [](EventGame& game) {
    // The clock moves on the first time only. A play that is repeated after a kill finds it past
    // the window already.
    if (game.clock.utcTicks < Engine::DateTime(2026, 3, 7).Ticks()) game.ReturnAt("2026-03-07T10:00");
    game.TapIfOffered("LeaveRiver", 20);
  };
  EXPECT_EQ(ExpectPaidOnce(afterTheWeek), (Belongings{{"coins", 60}}));
}

TEST(River, ThePrizeIsPaidOnce) {
  // The amount isn't compared, as it depends on how many opponents were drawn to finish.
  ExpectPaidOnce(RiverClaim(21, "Collect"));
}

TEST(River, TheMineCartPaysOnceAnHour) {
  EXPECT_EQ(ExpectPaidOnce(RiverClaim(0, "MineCart")), (Belongings{{"coins", 10}}));
}

}  // namespace
