/*
 * Checks lives, coins, engagement groups and the welcome-back gift in a running game, mostly
 * across launches and long absences. Profiles override remote values, records and services by
 * JSON, while a hook for saved data writes records for the launch to find. The gift tests share
 * LastPlayed, which dates the last visit, and then move the clock or the time service to see which
 * absences count. The amounts and the text on screen are read only after some play, because the
 * gift needs time to appear.
 */
#include <gtest/gtest.h>

#include "analytics/customevents/CustomEventLib.h"
#include "engine/storage/Preferences.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/segmentation/EngagementLevelController.h"
#include "metagame/time/AppTime.h"
#include "metagame/welcomeback/WelcomeBackBonusController.h"
#include "platform/time/LocalTimeService.h"
#include "screens/leaderboard/LeaderBoardButton.h"
#include "support/WholeGame.h"

namespace {

using Metagame::DataManager;

TEST(EconomyInTheGameTest, WithAdsThereAreNoLivesAndAWinMovesTheGroup) {
  // The two groups start at levels 1 and 2, so a single win is enough to pass from "New" to
  // "Hooked".
  WholeGame game({.profiles = {"ads", R"({"remote": {"LWK_engagement_level": [
      {"startingLevel": 1, "engagement": "New"}, {"startingLevel": 2, "engagement": "Hooked"}]}})"}});
  const auto& engagement = Metagame::GameConfiguration::Get().EngagementLevelController();
  EXPECT_FALSE(Metagame::GameFeatures::LivesEnabled());
  EXPECT_TRUE(Metagame::AppTime::Get().OnlineTimeConnected());
  EXPECT_EQ(engagement.GroupName(), "New");
  game.WinLevel();
  game.PlayUntil([] { return DataManager::Get()->GlobalLevelIndex() == 2; });
  EXPECT_EQ(engagement.GroupName(), "Hooked");
}

TEST(EconomyInTheGameTest, EveryRecordMayBeGarbageAndTheGameStillStarts) {
  // Being static, the array can be used in the lambda below without a capture.
  static constexpr const char* Keys[] = {
      "level-attempt",        "APP_TIME_SAVE_KEY",   "lives_InventoryItem",      "Lives_Refresh_Timer",
      "booster1_Timer",       "winning-streak-data", "lives_bank_InventoryItem", "tutorial-data",
      "Hammer_Tutorial_step", "player-profile-data", "welcome_back_bonus"};
  const auto spoil = [] {
    for (const char* key : Keys)
      Engine::Preferences::SetString(key, "\x01garbage");
  };
  WholeGame game({.level = 8, .items = {{"coins", 77}}, .saved = spoil});
  for (const char* key : Keys)
    EXPECT_TRUE(game.Logged("\"" + std::string(key) + "\" can't be read")) << key;
  EXPECT_EQ(DataManager::Get()->GlobalLevelIndex(), 8);
  EXPECT_EQ(DataManager::Get()->GetInventoryAmountOf("coins"), 77);
}

// Returns a hook and writes nothing yet. Now() is read when the hook runs, so the distance in days
// is measured from the clock of that game.
std::function<void()> LastPlayed(double daysAgo) {
  return [daysAgo] {
    const std::int64_t lastSeen = Engine::DateTime::Now().AddDays(-daysAgo).Ticks();
    Metagame::SavedRecords::Write("welcome_back_bonus", Metagame::WelcomeBackSaveData{lastSeen, 0, 0, 3});
  };
}

TEST(EconomyInTheGameTest, APlayerWhoComesBackGetsOneGiftHoweverTheyLeaveIt) {
  for (const bool isKilled : {false, true}) {
    WholeGame game({.level = 8, .items = {{"coins", 10}}, .saved = LastPlayed(4)});
    Engine::Application::Current().SetFocus(false);  // they look elsewhere while it starts
    ASSERT_TRUE(game.PlayUntil([&] { return game.Sees("Welcome back!"); }));
    game.Leave(5 * 3600);
    game.Play(1);
    // A kill leaves the gift unseen, so it is shown again at the next start; closing it with Back
    // settles it. In both cases the coins go from 10 to 210, so showing it twice does not pay
    // twice.
    if (isKilled) {
      game.Kill();
      game.Start();
    } else {
      game.Back();
      game.Back();
      game.Play(6);
      game.Restart();
    }
    game.Play(1);
    EXPECT_EQ(game.Sees("Welcome back!"), isKilled) << "nobody had touched it";
    EXPECT_EQ(DataManager::Get()->GetInventoryAmountOf("coins"), 210);
    EXPECT_TRUE(DataManager::Get()->GetUnlimitedStateOf("extra_time_booster"));
  }
}

TEST(EconomyInTheGameTest, AGameThatStaysOpenCountsItsDaysAndKnowsWhoComesBack) {
  WholeGame game({.level = 8, .items = {{"coins", 10}}});
  const auto coins = [] { return DataManager::Get()->GetInventoryAmountOf("coins"); };
  // Ten absences of a day each raise the session count by one and bring no gift. The 73 hours
  // after the loop, just over three days, do.
  for (int day = 1; day <= 10; ++day) {
    game.OpenLevel();
    game.GiveUpLevel();
    EXPECT_EQ(Quillon::CustomEvents::CustomEventLib::Instance()->TotalDailySessions(), day);
    game.Leave(24 * 3600);
    game.Play(1);
    EXPECT_FALSE(game.Sees("Welcome back!")) << day;
  }
  game.OpenLevel();
  game.Leave(73 * 3600);
  game.Play(1);
  // The player is still in a level, so nothing has been paid yet. The gift comes once the level is
  // given up.
  EXPECT_EQ(coins(), 10);
  game.Back();  // to the level
  game.GiveUpLevel();
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("Welcome back!"); }));
  EXPECT_EQ(coins(), 210);
}

TEST(EconomyInTheGameTest, AFlightWestDelaysNoGift) {
  WholeGame game({.level = 8, .saved = LastPlayed(1)});
  game.Play(1);
  game.Quit();
  // Local time falls back by eight hours: 3.1 days are 74.4 hours, but the local clock advances by
  // only 66.4, less than three days. The gift must come all the same.
  game.clock.localOffsetTicks = Engine::TimeSpan::FromHours(-8).Ticks();
  game.PassDays(3.1);
  game.Start();
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("Welcome back!"); }));
}

TEST(EconomyInTheGameTest, ADevicesWrongClockIsNoAbsence) {
  // 691200 seconds are eight days. The record claims nine days of absence by the device's clock,
  // so only one is real. The other profile has no time service to ask, and there too no gift may
  // be given.
  const char* wrong = R"({"standIns": {"Time": {"deviceIsAhead": 691200, "seconds": 4}}})";
  for (const std::string service : {wrong, R"({"standIns": {"Time": {"present": false}}})"}) {
    WholeGame game({.profiles = {service}, .level = 8, .saved = LastPlayed(9)});
    game.Play(6);
    EXPECT_FALSE(game.Sees("Welcome back!")) << service;
    game.setup.profiles.clear();
    // The device's clock is now put right, eight days back, and the profile is dropped. The jump
    // must not look like an absence either.
    game.clock.utcTicks -= Engine::TimeSpan::FromDays(8).Ticks();
    game.Restart();
    game.Play(1);
    EXPECT_FALSE(game.Sees("Welcome back!")) << service;
  }
}

// A laptop that has just woken has none for some seconds. Then it may turn out that its clock was wrong.
TEST(EconomyInTheGameTest, AGiftWaitsForTheNetwork) {
  // With a correct clock four days of absence earn the gift. With a clock three days ahead only
  // one of them is real, and nothing is given or recorded.
  for (const int daysAhead : {0, 3}) {
    WholeGame game(
        {.profiles = {R"({"standIns": {"Time": {"fails": true}}})"}, .level = 8, .saved = LastPlayed(4)});
    game.Play(3);
    EXPECT_FALSE(game.Sees("Welcome back!"));
    // Moved from 8 to 9 while the service still fails, so that a recorded claim level of 9 proves
    // the claim was made after the network came back.
    DataManager::Get()->DebugSetGlobalLevelIndex(9);
    Platform::LocalTimeService::Get().deviceIsAhead = daysAhead * 86400;
    Platform::LocalTimeService::Get().fails = false;
    game.Play(12);
    EXPECT_EQ(game.Sees("Welcome back!"), daysAhead == 0);
    const auto saved = Metagame::SavedRecords::Read<Metagame::WelcomeBackSaveData>("welcome_back_bonus");
    EXPECT_EQ(saved->LastClaimLevel, daysAhead == 0 ? 9 : 0);
  }
}

TEST(EconomyInTheGameTest, ALockedLeaderboardSaysWhenItOpens) {
  WholeGame game({.profiles = {R"({"records": {"AppDeclinationAndroid": {"LeaderboardsEnabled": true}}})"},
                  .level = 19});
  game.Tap("LeaderBoardButton");
  game.Play(0.6);
  // A scale of 1 means that the hint has opened to its full size within the 0.6 seconds.
  EXPECT_EQ(game.Find<Screens::LeaderBoardButton>().leaderboardToolkit->LocalScale().x, 1);
}

}  // namespace
