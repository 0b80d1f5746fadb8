/*
 * Runs the inventory, its timers and its reward texts on a stage whose clock and storage the tests
 * control. PassMinutes lets time go by, a change of clock.utcTicks alone sets the clock, and
 * Reload starts again from what was saved. The numbers build on a stock of 400 coins, 3 booster1,
 * 3 freeze and 5 lives, which is also the most lives one can have, and on 30 minutes for each life
 * that comes back.
 */
#include <gtest/gtest.h>

#include "metagame/inventory/InventoryItemsDatabase.h"
#include "metagame/inventory/LivesBankInventoryItem.h"
#include "metagame/progress/LevelAttemptData.h"
#include "metagame/progress/UserData.h"
#include "metagame/rewards/InventoryExtensions.h"
#include "metagame/time/BaseTimerController.h"
#include "screens/economy/RewardView.h"
#include "support/Economy.h"

namespace {

using namespace Metagame;
using Engine::Preferences;

class InventoryTest : public testing::Test, public EconomyStage {
 protected:
  int Lives() const { return inventory->GetAmountOf("lives"); }
  BaseTimerController& Refill() const { return *inventory->GetSpecialTimerOfLives(); }
};

// Of 400 coins 401 can't be spent and 280 leave 120. An unknown item throws instead of returning
// false, so a wrong id isn't taken for a lack of coins.
TEST_F(InventoryTest, SpendingIsSavedAtOnceAndNeverOverdraws) {
  EXPECT_FALSE(inventory->Consume("coins", 401));
  EXPECT_TRUE(inventory->Consume("coins", 280));
  EXPECT_EQ(Preferences::GetString("coins_InventoryItem"),
            R"({"CurrentAmount":120,"UserCurrentlyHasUnlimited":false,"Active":false})");
  EXPECT_THROW(inventory->Consume("pearls", 1), Engine::KeyNotFoundError);
}

TEST_F(InventoryTest, LivesStayWithinBoundsAndComeBackWhileTheGameRuns) {
  // The first loss starts a wait of 30 minutes. Losing more after 10 minutes stops at 0 lives and
  // doesn't start the wait anew, so after 31 minutes one life is back and the next is 29 minutes
  // away.
  inventory->ChangeInventoryItemAmount("lives", -1, true);
  PassMinutes(10);
  EXPECT_EQ(inventory->ChangeInventoryItemAmount("lives", -9, true), 0);
  PassMinutes(21);  // the wait goes on from the first loss
  Frame();
  EXPECT_EQ(Lives(), 1);
  EXPECT_NEAR(Refill().TimeRemaining().TotalMinutes(), 29, 0.01);
  Reload();
  EXPECT_EQ(Lives(), 1) << "the life is saved with the new period";
  // The call returns the new amount, which stops at 5. With nothing left to refill the timer stops
  // as well.
  EXPECT_EQ(inventory->ChangeInventoryItemAmount("lives", 10, true), 5);
  EXPECT_FALSE(Refill().IsRunning());
}

// Each case starts with 2 lives and a new wait. After 70 minutes two lives are back and 10 minutes
// of the third wait are gone, so 20 are left. 150 minutes would give five, but three fill the
// stock and the timer's record goes. A clock that went back gives nothing and costs at most the
// full 30 minutes.
TEST_F(InventoryTest, LivesCatchUpOnTheOldSchedule) {
  const struct {
    double away;
    int lives;
    double left;
  } cases[] = {{20, 2, 10}, {70, 4, 20}, {150, 5, 0}, {-45, 2, 30}, {-5e5, 2, 30}};
  for (const auto& [away, lives, left] : cases) {
    // Filling up first ends the wait of the case before, so that the loss in the next line begins
    // a new one.
    inventory->ChangeInventoryItemAmount("lives", 5, false);
    inventory->ChangeInventoryItemAmount("lives", -3, false);
    clock.utcTicks += Engine::TimeSpan::FromMinutes(away).Ticks();
    Reload();
    EXPECT_EQ(Lives(), lives) << away;
    EXPECT_EQ(Preferences::Has("Lives_Refresh_Timer"), left > 0) << away;
    if (left > 0) {
      EXPECT_NEAR(Refill().TimeRemaining().TotalMinutes(), left, 0.01) << away;
    }
  }
}

// After 10 of 30 minutes another 30 are added, which makes 50. While they last, 99 can be consumed
// without touching the stock of 3.
TEST_F(InventoryTest, UnlimitedTimeAddsUpOutlastsACrashAndEnds) {
  inventory->Grant(BaseReward::Of("booster1_unlimited", 30));
  PassMinutes(10);
  inventory->Grant(BaseReward::Of("booster1_unlimited", 30));
  Reload();
  EXPECT_NEAR(inventory->GetUnlimitedTimerOf("booster1")->TimeRemaining().TotalMinutes(), 50, 0.01);
  EXPECT_TRUE(inventory->Consume("booster1", 99));
  EXPECT_EQ(inventory->GetAmountOf("booster1"), 3);

  PassMinutes(51);
  Reload();
  EXPECT_FALSE(inventory->GetUnlimitedState("booster1"));
  Reload();  // and is no damage the next time
}

// An empty battery shows an old date, at each start about the same.
TEST_F(InventoryTest, UnlimitedTimeOutlastsAClockThatIsBehindForAWhile) {
  inventory->Grant(BaseReward::Of("booster1_unlimited", 30));
  PassMinutes(10);
  const auto left = [&] {
    return inventory->GetUnlimitedTimerOf("booster1")->TimeRemaining().TotalMinutes();
  };
  const std::int64_t right = clock.utcTicks, wrong = right - Engine::TimeSpan::FromDays(100).Ticks();
  // The second start shows a date 3 seconds before that of the first, so it lies before anything
  // saved under the wrong clock too. Both starts show the full 30 minutes, from which 5 are then
  // played.
  for (const double sooner : {0, 3}) {  // seconds
    clock.utcTicks = wrong - Engine::TimeSpan::FromSeconds(sooner).Ticks();
    Reload();
    EXPECT_NEAR(left(), 30, 0.01);
    PassMinutes(5);
  }
  inventory->Grant(BaseReward::Of("booster1_unlimited", 10));
  EXPECT_NEAR(left(), 35, 0.01);
  // The right time is back, 10 minutes after it was lost. Of 30 + 10 granted minutes 10 had gone
  // before and 10 since, so 20 remain.
  clock.utcTicks = right + Engine::TimeSpan::FromMinutes(10).Ticks();
  Reload();
  EXPECT_NEAR(left(), 20, 0.01);
}

// Both waits begin by a clock that is 25 minutes fast. Once it is right, 26 minutes pass and 4 of
// 30 must remain. Counted from the fast clock's time, just 1 minute would have gone and 29 would
// remain.
TEST_F(InventoryTest, AWaitThatBeganUnderAClockThatWasAheadDoesNotBeginAgain) {
  const std::int64_t ahead = Engine::TimeSpan::FromMinutes(25).Ticks();
  clock.utcTicks += ahead;
  inventory->ChangeInventoryItemAmount("lives", -1, false);
  inventory->Grant(BaseReward::Of("booster1_unlimited", 30));
  clock.utcTicks -= ahead;
  Reload();
  PassMinutes(26);
  Reload();
  EXPECT_NEAR(Refill().TimeRemaining().TotalMinutes(), 4, 0.01);
  EXPECT_NEAR(inventory->GetUnlimitedTimerOf("booster1")->TimeRemaining().TotalMinutes(), 4, 0.01);
}

TEST_F(InventoryTest, SettingTheClockWhileTheGameRunsNeitherEndsNorLengthensAWait) {
  inventory->ChangeInventoryItemAmount("lives", -3, false);
  inventory->Grant(BaseReward::Of("booster1_unlimited", 60));
  double left = 30;
  for (const double hours : {5, -10}) {
    PassMinutes(5);
    clock.utcTicks += Engine::TimeSpan::FromHours(hours).Ticks();
    // The running game has to meet the jump before the reload. A jump that only the reload sees
    // counts as time spent away and would bring lives back.
    Frame();
    Reload();
    left -= 5;
    EXPECT_EQ(Lives(), 2) << hours;
    EXPECT_NEAR(Refill().TimeRemaining().TotalMinutes(), left, 0.01) << hours;
    EXPECT_NEAR(inventory->GetUnlimitedTimerOf("booster1")->TimeRemaining().TotalMinutes(), left + 30, 0.01);
  }
}

// One life is left when 65 minutes go by, and two full waits of 30 bring it to 3, whatever the 15
// unlimited minutes did meanwhile.
TEST_F(InventoryTest, UnlimitedLivesThatEndedWhileAwayLeaveTheRefillAlone) {
  inventory->ChangeInventoryItemAmount("lives", -4, false);
  inventory->Grant(BaseReward::Of("lives_unlimited", 15));
  PassMinutes(65);
  Reload();
  EXPECT_EQ(Lives(), 3);
  EXPECT_FALSE(inventory->GetUnlimitedState("lives"));
}

TEST_F(InventoryTest, ADamagedRecordIsSetAsideAndTheRestIsKept) {
  inventory->ChangeInventoryItemAmount("freeze", 4, false);
  inventory->ChangeInventoryItemAmount("lives", -2, false);
  Preferences::SetString("coins_InventoryItem", "{oops");
  // A wait of no length is as good as no record, so a new one must begin for the two missing
  // lives.
  Preferences::SetString("Lives_Refresh_Timer", R"({"requestedDuration":0,"elapseOffline":true})");
  Reload();
  EXPECT_TRUE(Logged("coins_InventoryItem"));
  // The text that can't be read is kept under a key of its own, and the item falls back to its
  // starting amount.
  EXPECT_EQ(Preferences::GetString("coins_InventoryItem_unreadable"), "{oops");
  EXPECT_EQ(inventory->GetAmountOf("coins"), 400);
  EXPECT_EQ(inventory->GetAmountOf("freeze"), 7);
  EXPECT_TRUE(Logged("Loading lives timer with no save state"));
  EXPECT_TRUE(Refill().IsRunning());
}

// The largest 32-bit number would overflow with anything added to it. Amounts are held between 0
// and 999,999,999 on loading, on a change and on data from the cloud.
TEST_F(InventoryTest, NoStoredAmountMakesACountNegative) {
  Preferences::SetString("coins_InventoryItem", R"({"CurrentAmount":2147483647})");
  Preferences::SetString("freeze_InventoryItem", R"({"CurrentAmount":-7})");
  Reload();
  EXPECT_TRUE(Logged("The stored amount of"));
  EXPECT_EQ(inventory->ChangeInventoryItemAmount("coins", 2'000'000'000, false), 999'999'999);
  EXPECT_EQ(inventory->GetAmountOf("freeze"), 0);
  inventory->UpdateItemAmountFromCloudData("coins", 2'000'000'000);
  EXPECT_EQ(inventory->GetAmountOf("coins"), 999'999'999);
}

TEST_F(InventoryTest, TheBankKeepsLivesWithoutItsController) {
  inventory->Grant(BaseReward::Of("lives_bank", 2));
  Reload();
  EXPECT_EQ(inventory->GetAmountOf("lives_bank"), 2);
  EXPECT_EQ(dynamic_cast<LivesBankInventoryItem&>(inventory->Item("lives_bank")).GetHeldLives()[1].sender,
            "FREE LIVES");

  std::string lives = "{}";
  // One entry stands already, so the loop makes it 5,000, of which 100 are kept.
  for (int i = 1; i < 5000; ++i)
    lives += ",{}";
  Preferences::SetString("lives_bank_InventoryItem", R"({"LivesHeld":[)" + lives + "]}");
  Reload();
  EXPECT_EQ(inventory->GetAmountOf("lives_bank"), 100) << "each gets a view";
}

TEST_F(InventoryTest, NobodyStartsWithMoreLivesThanTheyCanHave) {
  // Without a saved record the item takes its StartingAmount, and this has to obey the limit of 5
  // as well.
  Preferences::Delete("lives_InventoryItem");
  inventory->Item("lives").StartingAmount = 10;
  Reload();
  EXPECT_EQ(Lives(), 5);
}

// With nothing to merge the list stays as it is, both coin entries included. With something to
// merge equal ids are added up: coins make 70, and freeze comes to 5 - 5 = 0 and drops out. The
// total for lives counts the 30 unlimited minutes too, 2 + 30 = 32, while grouping takes the plain
// id alone.
TEST_F(InventoryTest, RewardsAreGroupedInTheOrderOfFirstMeeting) {
  const auto of = BaseReward::Of;
  Rewards rewards{of("coins", 50), of("lives", 2), of("coins", 20), of("freeze", 5)};
  InventoryExtensions::MergeRewardsLists(rewards, {});
  EXPECT_EQ(rewards.size(), 4u);
  InventoryExtensions::MergeRewardsLists(rewards, {of("freeze", -5), of("lives_unlimited", 30)});
  EXPECT_EQ(rewards, (Rewards{of("coins", 70), of("lives", 2), of("lives_unlimited", 30)}));

  const auto lives = InventoryItemId::Named("lives");
  EXPECT_EQ(InventoryManager::GetTotalAmountOfItemsInABaseRewardsList(lives, rewards), 32);
  EXPECT_EQ(InventoryManager::GroupItemsInABaseRewardsList({lives}, rewards), Rewards{of("lives", 2)});
}

TEST_F(InventoryTest, EveryIdHasAViewAndAmountsReadAsTheirKind) {
  for (const auto& item : GameConfiguration::Get().InventoryDatabase->AllInventoryItemsOfCurrentGame) {
    // There is nothing to compare here: an id without a view fails the test by throwing.
    for (const auto& id : item->possibleAssetIds)
      Screens::RewardView::Show({{{id, 2}}}, Make());
  }
  const std::tuple<const char*, int, const char*> cases[] = {{"coins", 120, "120"},
                                                             {"freeze", 3, "x3"},
                                                             {"lives_unlimited", 59, "59 min"},
                                                             {"lives_unlimited", 60, "1h"},
                                                             {"lives_unlimited", 61, "1h 1m"}};
  for (const auto& [id, amount, text] : cases) {
    EXPECT_EQ(inventory->GetAmountForRewardFormattedText(BaseReward::Of(id, amount)), text);
  }
}

TEST_F(InventoryTest, SeveralItemsShowAsAGiftAndOneCanBeDoubled) {
  const BaseReward mixed{{{InventoryItemId::Named("freeze"), 2}, {InventoryItemId::Named("coins"), 5}}};
  Screens::RewardView& gift = Screens::RewardView::Show(mixed, Make());
  EXPECT_EQ(gift.itemImage->image.Name(), "icons/gift");
  EXPECT_EQ(gift.itemAmount->text, "x2 + 5");

  const BaseReward freeze = BaseReward::Of("freeze", 2);
  Screens::RewardView& view = Screens::RewardView::Show(freeze, Make());
  // The amount stays x2 for more than a second and has become 2 * 2 = 4 after 1.8 seconds.
  view.MultiplyAmountWithAnimation(freeze, 2, 0.5f, true);
  Play(1.1);
  EXPECT_EQ(view.itemAmount->text, "x2");
  Play(0.7);
  EXPECT_EQ(view.itemAmount->text, "x4");
}

// The change from level 6 to 7 starts the count again, so three tries of 7 give 3. The text holds
// both numbers under two names each.
TEST(ProgressTest, AttemptsCountPerLevelAndAreKept) {
  Stage stage;
  LevelAttemptData attempts;
  for (int level : {6, 7, 7, 7})
    attempts.UpdateLevelIndexAndAttempts(level);
  EXPECT_EQ(Preferences::GetString("level-attempt"),
            R"({"_currentLevelIndex":7,"_attemptNumber":3,"AttemptNumber":3,"CurrentLevelIndex":7})");
  LevelAttemptData later;
  later.Load();
  EXPECT_EQ(later.AttemptNumber(), 3);
}

TEST(ProgressTest, WhatIsNoLevelNumberIsSetAside) {
  Stage stage;
  Preferences::SetString("game-data", "twelve");
  UserData::Data progress;
  progress.Load();
  EXPECT_EQ(progress.CurrentLevelIndex(), 1);
  EXPECT_TRUE(stage.Logged("game-data"));
}

}  // namespace
