/*
 * Checks the daily reward from its saved record up to the claim buttons on screen. The first test
 * asks the data manager directly; the others start a game from Calendar() or Videos(), and those
 * that need another day move the clock with ReturnAt or StayUntil. Results are read from the
 * widgets, from the goods gained since a snapshot of Owned(), and from the record in Preferences
 * or Daily(). Start dates and later dates depend on each other, so shifting one changes the
 * streaks and countdowns expected further down.
 */
#include <gmock/gmock.h>

#include "engine/storage/Preferences.h"
#include "framework/RemoteConfig.h"
#include "liveops/daily/DailyRewardController.h"
#include "liveops/daily/DailyRewardMachine.h"
#include "metagame/time/AppTime.h"
#include "platform/time/LocalTimeService.h"
#include "screens/startup/FirstOpenRemoteConfigFetchMonitor.h"
#include "support/EventGame.h"
#include "support/FakeAds.h"
#include "support/Photograph.h"

namespace {

using namespace LiveOps;
using Engine::Preferences;
using testing::ElementsAre;
using testing::Pair;

DailyRewardDataManager& Daily() {
  return DailyRewardController::Get()->Data();
}

EventGame::Options Calendar() {
  std::string days;
  // Six days of 50 coins, each followed by a comma, then a seventh that closes the list. Its
  // different amounts let a test tell the last day from the rest.
  for (int day = 1; day < 7; ++day)
    days += R"({"rewards": [{)" + Goods("coins", 50) + "}]}, ";
  days += R"({"rewards": [{)" + Goods("coins", 200) + "}, {" + Goods("lives_unlimited", 60) + "}]}";
  return {.events = {"DailyReward"},
          .date = "2026-03-05T12:00",
          .profiles = {R"({"records": {"DailyRewardProperties": {"dailyRewards": [)" + days + "]}}}"}};
}

// Starts ten minutes before midnight, so a video can begin on one day and end on the next after a
// short wait.
EventGame::Options Videos() {
  return {.events = {"DailyReward"},
          .date = "2026-03-05T23:50",
          .profiles = {"ads"},
          .prepare = FakeAds::Install};
}

TEST(DailyReward, TheStreakFollowsTheCalendar) {
  struct Case {
    int day, hour, streak;
    bool claimed;
  };
  Stage stage;
  auto& record = stage.Add<DailyRewardDataManager>();
  record.currentDailyRewardsStreak = 3;
  record.dailyRewardAlreadyClaimedToday = true;
  record.SetLastTimeTokenCollected(Engine::DateTime(2026, 3, 5, 12, 0, 0).Ticks());
  // The token was taken on the 5th with a streak of 3. On the 5th that day itself isn't counted,
  // hence 2; on the 6th all 3 count; by the 7th a whole day was missed, hence 0. A clock one day
  // back still finds the gift claimed, and two days back gives 3 again without a claim.
  for (const Case& one :
       {Case{5, 23, 2, true}, {6, 0, 3, false}, {7, 0, 0, false}, {4, 12, 2, true}, {3, 12, 3, false}}) {
    const Engine::DateTime now(2026, 3, one.day, one.hour, 0, 0);
    EXPECT_EQ(record.DaysBefore(now), one.streak) << one.day;
    EXPECT_EQ(record.IsClaimedOn(now), one.claimed) << one.day;
  }
  // The time is stored in ticks of 100 ns since the year 1, which makes noon on the 5th
  // 639083088000000000.
  EXPECT_EQ(
      Preferences::GetString("DAILY_REWARDS_SAVE_KEY"),
      R"({"EventEndTime":0,"LastTimeTokenCollected":639083088000000000,"LastTimeShown":0,)"
      R"("DailyRewardAlreadyClaimedToday":true,"CurrentDailyRewardsStreak":3,"FirstTimeShowing":true})");
}

TEST(DailyReward, AWeekOfGiftsLeadsIntoTheNextUntilADayIsMissed) {
  EventGame game(Calendar());
  game.Tap("Claim");
  game.Play(0.3);
  // The claim was made at noon, so midnight is 12 hours off less the moments already played.
  EXPECT_TRUE(game.Sees("11h 59m"));
  const auto& machine = game.Find<DailyRewardMachine>();
  const auto& message = machine.alreadyClaimedText->Need<Engine::Rectangle>();
  EXPECT_FALSE(machine.actualTimeText->Box().WorldBounds().Overlaps(message.WorldBounds()));
  EXPECT_FALSE(game.finger.CanTap("Day1"));
  game.Tap("Close");

  game.ReturnAt("2026-03-05T18:00");
  EXPECT_FALSE(game.TapIfOffered("Close", 1)) << "It pops up once a day.";
  // With the claim on the 5th these five days make six claims, so the 11th brings the seventh
  // gift.
  for (const char* day : {"06", "07", "08", "09", "10"}) {
    game.StayUntil(std::string("2026-03-") + day + "T00:00:01");
    game.PlayUntil([&] { return game.finger.CanTap("Claim"); });
    Photograph(game, std::string("daily-") + day);
    game.Tap("Claim");
    game.Tap("Close");
    // Waits until the panel has made way for the home screen before the clock moves on.
    game.PlayUntil([&] { return game.finger.CanTap("PlayButton"); });
  }

  game.ReturnAt("2026-03-11T09:00");
  // Taken before the tap, so the difference holds the seventh gift alone.
  const auto before = EventGame::Owned();
  game.Tap("Day7");
  EXPECT_THAT(EventGame::GainedSince(before), ElementsAre(Pair("coins", 200), Pair("lives_unlimited", 60)));
  game.Play(0.4);
  Photograph(game, "daily-week");
  game.StayUntil("2026-03-12T00:00:01");  // under the open panel
  // Seven claims are done, so the calendar now shows a second week that ends with day 14. Its
  // first cell is still named Day1, and claiming it raises the streak from 7 to 8.
  EXPECT_TRUE(game.Sees("Day 14"));
  game.Tap("Day1");
  EXPECT_EQ(Daily().currentDailyRewardsStreak, 8);
  game.Tap("Close");
  EXPECT_FALSE(game.TapIfOffered("Close", 3)) << "That day's is taken.";

  // The 13th passed without a claim, so the streak starts again at 1 instead of reaching 9.
  game.ReturnAt("2026-03-14T09:00");
  game.Tap("Day1");
  EXPECT_EQ(Daily().currentDailyRewardsStreak, 1);
}

TEST(DailyReward, AnEmptyBatteryCostsNoStreakAndBringsNoSecondGift) {
  EventGame game(Calendar());
  game.Tap("Claim");
  game.Tap("Close");
  const std::string record = Preferences::GetString("DAILY_REWARDS_SAVE_KEY");
  // The clock falls back by one day, by 30 days and by years, then returns to the day of the
  // claim. Comparing the whole saved text catches a change in any field, not just in the streak.
  for (const char* wrong : {"2026-03-04T12:00", "2026-02-03T12:00", "2020-01-01T00:00"}) {
    game.ReturnAt(wrong);
    EXPECT_FALSE(game.TapIfOffered("Claim", 1)) << wrong;
    game.ReturnAt("2026-03-05T18:00");
    game.Play(1);
    EXPECT_FALSE(DailyRewardController::Get()->IsVisible()) << wrong;
    EXPECT_EQ(Preferences::GetString("DAILY_REWARDS_SAVE_KEY"), record) << wrong;
  }
}

TEST(DailyReward, AMisspeltItemCostsThatRewardAlone) {
  auto options = Calendar();
  // A reference into the options, so the insert changes the profile the game is built from below.
  // The search stops at the first match, which puts the misspelt item in front of day 1's 50
  // coins.
  std::string& gifts = options.profiles.front();
  gifts.insert(gifts.find(R"({"RewardContents")"), "{" + Goods("coinz", 9) + "}, ");
  EventGame game(options);
  game.Allow("coinz");
  const auto before = EventGame::Owned();
  game.Tap("Claim");
  EXPECT_THAT(EventGame::GainedSince(before), ElementsAre(Pair("coins", 50)));
}

TEST(DailyReward, ComesWithTheWinThatUnlocksIt) {
  auto options = Calendar();
  options.level = 6;
  EventGame game(options);
  EXPECT_FALSE(game.TapIfOffered("DailyRewardButton", 1));
  // The button wasn't offered at level 6; this single win has to bring the panel by itself.
  game.WinLevel();
  game.Tap("Claim", 30);
  game.Tap("Close");
  game.PlayUntil([&] { return game.finger.CanTap("NextLevel/PlayButton"); });
  Photograph(game, "daily-results");
  game.Tap("DailyRewardButton");
  EXPECT_TRUE(DailyRewardController::Get()->IsVisible());
}

TEST(DailyReward, ComesWithoutAVisitWhenTheTimeServiceStaysSilent) {
  auto options = Calendar();
  // With this delay AppTime is still unsettled once the play button can be tapped, so the offer
  // can't have waited for the service's answer.
  options.prepare = [] { Platform::LocalTimeService::Get().seconds = 100; };
  for (const bool atHome : {true, false}) {
    EventGame game(options);
    if (!atHome) game.WinLevel();
    game.PlayUntil(
        [&] { return game.finger.CanTap(atHome ? "HomePlayButton/PlayButton" : "NextLevel/PlayButton"); });
    EXPECT_FALSE(Metagame::AppTime::Get().IsSettled());
    EXPECT_TRUE(game.TapIfOffered("Claim", 40)) << (atHome ? "at home" : "on the results");
  }
}

TEST(DailyReward, WaitsForTheMakersValuesOnlyOnce) {
  auto options = Calendar();
  options.profiles.emplace_back(R"({"standIns": {"RemoteConfig": {"silent": "Fetch"}}})");
  options.saved = [] { Preferences::SetInt(Screens::FirstOpenRemoteConfigFetchMonitor::FirstLaunchKey, 0); };
  for (const bool atHome : {true, false}) {
    SCOPED_TRACE(atHome ? "at home" : "on the results");
    EventGame game(options);
    EXPECT_FALSE(Quillon::RemoteConfig::Instance().IsSettled());
    if (!atHome) game.WinLevel();
    EXPECT_TRUE(game.TapIfOffered("Claim", 20)) << "it comes without a visit";
    game.ReturnAt("2026-03-06T08:00");
    // The first offer may take up to 20 because of the silent fetch. The next day's has to come
    // within 2, which leaves no room for waiting like that again.
    EXPECT_TRUE(game.TapIfOffered("Claim", 2));
  }
}

TEST(DailyReward, VideosPayInOrderAndAcrossMidnight) {
  EventGame game(Videos());
  game.Tap("Gift1/Claim");
  game.Play(0.45);
  Photograph(game, "daily-rising");
  EXPECT_GT(game.Find("Gift1/Line").ChildCount(), 0) << "while its rewards fly";
  game.Tap("Gift2/Claim");
  EXPECT_TRUE(game.Sees("Looking for a video"));
  // Just past the ten seconds after which the message changes. The request for Gift2 stays open,
  // which is why the video filled later needs no second tap.
  game.Play(10.1);
  EXPECT_TRUE(game.Sees("There is no video right now"));
  Photograph(game, "daily-search");

  // Waits for the video to come up, watches it and plays on long enough for the reward to arrive.
  const auto watch = [&] {
    game.PlayUntil([] { return FakeAds::Latest("local-rewarded").onScreen; });
    FakeAds::Latest("local-rewarded").Watch();
    game.Play(1.5);
  };
  const auto fill = [&] {
    FakeAds::Latest("local-rewarded").Fill();
    game.Frames(2);
  };
  fill();  // the video starts by itself
  watch();
  // Gift3 is next in the row, so the one after it must still be closed.
  EXPECT_FALSE(game.finger.CanTap("Gift4/Claim"));
  Photograph(game, "daily-videos");
  for (const char* cell : {"Gift3/Claim", "Gift4/Claim"}) {
    fill();
    game.Tap(cell);
    watch();
  }
  // Four gifts are taken, but the streak doesn't grow before Gift5 is paid.
  EXPECT_EQ(Daily().currentDailyRewardsStreak, 0);

  const auto before = EventGame::Owned();
  fill();
  game.Tap("Gift5/Claim");
  // The video runs across midnight. Its 100 coins are still paid and the old day still counts,
  // giving a streak of 1, while the row has already begun again at Gift1.
  game.StayUntil("2026-03-06T00:00:10");
  watch();
  EXPECT_THAT(EventGame::GainedSince(before), testing::Contains(Pair("coins", 100)));
  EXPECT_EQ(Daily().currentDailyRewardsStreak, 1);
  EXPECT_TRUE(game.finger.CanTap("Gift1/Claim"));
}

TEST(DailyReward, TheBackKeyGivesUpTheSearchAndLeavesThePanel) {
  EventGame game(Videos());
  game.Tap("Gift1/Claim");
  game.Tap("Gift2/Claim");
  game.Back();
  // The video arrives after the search was given up, so it must stay off the screen and leave
  // Gift2 to be asked for again.
  FakeAds::Latest("local-rewarded").Fill();
  game.Play(2);
  EXPECT_FALSE(FakeAds::Latest("local-rewarded").onScreen);
  EXPECT_TRUE(game.finger.CanTap("Gift2/Claim"));
  game.Back();
  EXPECT_TRUE(game.PlayUntil([] { return !DailyRewardController::Get()->IsVisible(); }));
}

TEST(DailyReward, TheCalendarPaysOnce) {
  ExpectPaidOnce({.game = Calendar(), .taps = {"DailyRewardButton", "Claim", "Close"}, .patience = 1});
}

TEST(DailyReward, TheRowPaysOnce) {
  const auto play = [](EventGame& game) {
    // The taps are made only if offered, so the play also gets through a row that is partly
    // claimed. Filling before the Gift2 tap has a video ready for it.
    game.TapIfOffered("DailyRewardButton", 1);
    game.TapIfOffered("Gift1/Claim", 1);
    FakeAds::Latest("local-rewarded").Fill();
    if (game.TapIfOffered("Gift2/Claim") &&
        game.PlayUntil([] { return FakeAds::Latest("local-rewarded").onScreen; }))
      FakeAds::Latest("local-rewarded").Watch();
  };
  EXPECT_EQ(ExpectPaidOnce({.game = Videos(), .play = play, .patience = 1}).size(), 2u);
}

}  // namespace
