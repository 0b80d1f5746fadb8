/*
 * Plays the monthly pass on screen, from its introduction and tutorial through claims, VIP and the
 * bonus prize to the change of month, and checks the saved record, the reported events and the
 * goods gained. PassMonth describes a player who has yet to meet the pass; ActivePass adds a saved
 * record for March 2026, into which a test can put its own progress. OwnLadder fixes costs and
 * rewards, so the sums can be worked out by hand. Tests act through taps and debug calls, then
 * read Pass(), which fetches the controller afresh and so stays valid across restarts. Tier
 * numbers count from zero throughout.
 */
#include <gmock/gmock.h>

#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "liveops/pass/MonthlyPassController.h"
#include "liveops/pass/MonthlyPassHomeButton.h"
#include "liveops/pass/MonthlyPassLimitBar.h"
#include "liveops/pass/MonthlyPassViewMain.h"
#include "metagame/progress/UserData.h"
#include "platform/firebase/LocalAnalyticsService.h"
#include "presentation/localization/LocalizationController.h"
#include "store/vip/Vip.h"
#include "support/EventGame.h"
#include "support/Observed.h"
#include "support/Photograph.h"
#include "support/RemoteValues.h"

namespace {

using namespace LiveOps;
using namespace std::string_literals;
using Engine::DateTime;
using testing::AllOf;
using testing::HasSubstr;

constexpr const char *PassButton = "MonthlyPassButton/Open", *PassKey = "MONTHLY_PASS_SAVE_KEY";

MonthlyPassController& Pass() {
  return *MonthlyPassController::Get();
}

// The cast to a reference throws if the main panel is of another type, so a wrong panel ends the
// test at once.
MonthlyPassViewMain& Ladder() {
  return dynamic_cast<MonthlyPassViewMain&>(*Pass().GetMainPanel());
}

// Thirty rungs of three stars; the sixth holds chests.
std::string OwnLadder() {
  std::string rungs;
  for (int rung = 0; rung < 30; ++rung) {
    // Index 5 is the sixth rung. The chest fields go into both its free and its VIP reward,
    // because both are built by the lambda below.
    const std::string chest =
        rung == 5 ? R"("isChest": true, "chestSprite": "chests/generic", "origin": "GENERIC_CHEST", )" : "";
    const auto holding = [&](const std::string& goods) {
      return "{" + chest + R"("reward": {)" + goods + "}}";
    };
    // The first rung costs 1 star and the others 3. The third gives 15 minutes of unlimited lives
    // in the free column in place of coins, so that column holds 29 × 50 coins and not 30 × 50.
    rungs += (rung ? ", " : "") + R"({"tierCost": )"s + (rung ? "3" : "1") + R"(, "normalReward": )" +
             holding(rung == 2 ? Goods("lives_unlimited", 15) : Goods("coins", 50)) + R"(, "vipReward": )" +
             holding(Goods("coins", 100)) + "}";
  }
  return R"({"records": {"MonthlyPassProperties": {"tiers": [)" + rungs + R"(],
      "bonusPrize": {"reward": {)" +
         Goods("coins", 2000) + "}}}}}";
}

// The player's level equals the activation level, 12, so the pass is just open.
EventGame::Options PassMonth(const std::string& date = "2026-03-19T12:00") {
  return {.events = {"Pass"},
          .date = date,
          .level = 12,
          .profiles = {R"({"remote": {"LWK_monthly_pass": {"ActivationLevel": 12}}})", OwnLadder()}};
}

// A player who knows the pass, and has met this month's.
EventGame::Options ActivePass(const std::string& progress = R"("inProgressTier": 1)") {
  // The progress is a piece of JSON, put in front of the other fields and followed by a comma, so
  // it must not be empty. The window ends one second before 1 April. With firstTimeShowing false
  // and tutorialCompleted true, neither the introduction nor the tutorial gets in the way.
  EventGame::Options options = PassMonth();
  options.saved = [progress] {
    Engine::Preferences::SetString(
        PassKey, "{" + progress +
                     R"(, "firstTimeShowing": false, "tutorialCompleted": true, "eventStartTime": )" +
                     std::to_string(DateTime(2026, 3, 1).Ticks()) + R"(, "eventEndTime": )" +
                     std::to_string(DateTime(2026, 4, 1).AddSeconds(-1).Ticks()) + "}");
  };
  return options;
}

void PlayAndPicture(EventGame& game, double seconds, const std::string& name) {
  game.Play(seconds);
  Photograph(game, "pass-" + name);
}

// CardOf(4, "Vip", "Reward") gives "Tier4/Body/Vip/Reward", the fifth rung.
std::string CardOf(int tier, const std::string& column, const std::string& button = "Claim") {
  return "Tier" + std::to_string(tier) + "/Body/" + column + "/" + button;
}

// The chest is over when the info button in the header can be tapped again, that is, when nothing
// covers the ladder any more.
void SitThroughChest(EventGame& game) {
  game.Play(0.3);
  game.TapThroughChestsUntil([&] { return game.finger.CanTap("Header/Info"); });
}

// Expects the VIP offer to be open already. The purchase button is tried under its English label
// first and then under the German one.
void BuyVip(EventGame& game) {
  game.Tap("VipPlan1");
  if (!game.TapIfOffered("Buy")) game.Tap("Kaufen");
  game.Tap("VipContinue");
}

TEST(MonthlyPass, AMonthWithoutVipFromTheTutorialIntoTheNewYear) {
  EventGame game(PassMonth("2026-12-19T12:00"));
  PlayAndPicture(game, 1, "01-activator");
  // The period carries the first day of the month, although the game began on the 19th.
  EXPECT_THAT(LastReported("monthly_pass_start"), HasSubstr("20261201"));
  const auto before = EventGame::Owned();
  game.Tap("Continue");
  PlayAndPicture(game, 2, "02-tutorial");
  // Neither a tap near the corner nor Back may end the tutorial: the first claim has to be
  // possible right afterwards.
  game.finger.Tap({20, 20});
  game.Back();
  game.Tap(CardOf(0, "Free"));
  PlayAndPicture(game, 0.35, "03-claim");
  EXPECT_EQ(game.Find(CardOf(0, "Free", "Reward/Item")).ChildCount(), 1) << "while its reward flies";
  EXPECT_THAT(EventGame::GainedSince(before), testing::ElementsAre(testing::Pair("coins", 50)));
  EXPECT_THAT(LastReported("monthly_pass_claim"), AllOf(HasSubstr("20261201"), HasSubstr("normal")));
  PlayAndPicture(game, 1, "04-tutorial");
  game.Tap("NextStep");
  PlayAndPicture(game, 0.5, "05-tutorial");
  EXPECT_FALSE(Pass().Data().tutorialCompleted);
  game.Tap("NextStep");
  game.Tap("Header/Info");
  PlayAndPicture(game, 0.6, "06-info");
  game.Tap("GotIt");
  game.Tap("Corner/Close");
  game.Play(3);

  // Two stars are in place before the win. More than 2 in total therefore means that the win has
  // been counted, and the total less 2 is what the results must show as its gain.
  Pass().DebugAddStars(2, false);
  game.WinLevel();
  game.PlayUntil(
      [&] {
        return Pass().Data().totalStars > 2 && !Pass().ButtonAfterWin<MonthlyPassHomeButton>()->WillAnimate();
      },
      30);
  PlayAndPicture(game, 0.4, "07-results");
  EXPECT_TRUE(game.Sees("+" + std::to_string(Pass().Data().totalStars - 2)));
  game.LeaveResults();
  PlayAndPicture(game, 3, "08-home");
  // The second rung costs 3 stars: the two given above and at least one from the win fill it, and
  // its free reward is the one that waits.
  EXPECT_EQ(Pass().GetChallengeHomeButton()->amountObtainedText->text, "1");
  game.Tap(PassButton);
  game.Play(0.4);
  EXPECT_FALSE(game.finger.CanTap(CardOf(1, "Free"))) << "the ladder climbs first";
  EXPECT_TRUE(game.finger.CanTap("Corner/Close"));
  PlayAndPicture(game, 1.2, "09-climbing");
  game.Tap(CardOf(1, "Free"));
  game.Play(1);
  EXPECT_FALSE(game.finger.CanTap(CardOf(1, "Vip")));

  // The second tooltip outlives the first one's end.
  game.Tap(CardOf(2, "Free", "Reward"));
  PlayAndPicture(game, 0.4, "10-tooltip");
  game.Tap(CardOf(4, "Vip", "Reward"));
  PlayAndPicture(game, 5, "11-tooltip");
  EXPECT_TRUE(game.Sees("Unlock the stage and activate"));

  // Another rung is reached but left unclaimed when the month ends. The closing report therefore
  // counts two free claims, the first two rungs.
  Pass().DebugIncreaseTier();
  game.Play(0.3);
  game.StayUntil("2027-01-01T00:00:01");
  game.Play(2);
  EXPECT_FALSE(Ladder().IsOnScreen());
  EXPECT_THAT(LastReported("monthly_pass_end"),
              AllOf(HasSubstr("20261201"), HasSubstr("expired"), HasSubstr("claim_normal_count=2")));
  EXPECT_THAT(LastReported("monthly_pass_start"), HasSubstr("20270101"));
  EXPECT_EQ(Pass().EndOfEventTime, DateTime(2027, 2, 1).AddSeconds(-1));
  game.Tap("Continue");
  game.Tap(CardOf(0, "Free"));
  // The new month starts with an empty ladder: no stars carried over, and only the first rung
  // open.
  EXPECT_TRUE(game.Sees("0/3"));
  EXPECT_FALSE(game.finger.CanTap(CardOf(1, "Free")));
}

TEST(MonthlyPass, AMonthWithVipToTheBonusPrizeAndIntoTheNext) {
  EventGame game(ActivePass());
  game.Tap(PassButton);
  game.Tap(CardOf(0, "Vip", "Reward"));
  BuyVip(game);
  PlayAndPicture(game, 0.42, "12-locks");
  PlayAndPicture(game, 1, "13-vip");
  // Buying VIP opens the second column for the rung already reached, which makes two rewards. With
  // all 30 rungs reached it is 60.
  EXPECT_EQ(Pass().GetNoOfUnclaimedRewards(), 2);
  Pass().DebugCompleteAllTiers();
  EXPECT_EQ(Pass().GetNoOfUnclaimedRewards(), 60);

  const MonthlyPassProperties& rules = Pass().GetCastProperties();
  const auto before = EventGame::Owned();
  for (int tier = 0; tier < 30; ++tier) {
    // A card has to be on screen to be tapped, so the ladder jumps to each rung without an
    // animation.
    Ladder().ScrollTo(tier, false);
    for (const char* column : {"Free", "Vip"}) {
      game.Tap(CardOf(tier, column));
      if (tier == 5) PlayAndPicture(game, 1.5, "14-chest");
      if (rules.tiers[tier].normalReward.isChest) SitThroughChest(game);
    }
  }
  PlayAndPicture(game, 1, "15-bonus");
  // Sixty claims do not finish the pass; only the bonus prize does, and the end is reported with
  // it.
  EXPECT_FALSE(Pass().Data().isCompleted);
  game.Tap("Prize/Claim");
  SitThroughChest(game);
  // 1450 free coins, 3000 from the VIP column and 2000 from the bonus prize make 6450.
  EXPECT_EQ(EventGame::GainedSince(before).at("coins"), 29 * 50 + 30 * 100 + 2000);
  EXPECT_THAT(LastReported("monthly_pass_claim"), AllOf(HasSubstr("tier=30"), HasSubstr("final")));
  // The 31 VIP claims are the thirty rungs and the bonus prize.
  EXPECT_THAT(LastReported("monthly_pass_end"),
              AllOf(HasSubstr("completed"), HasSubstr("tier=29"), HasSubstr("claim_vip_count=31")));
  game.Tap("Corner/Close");
  PlayAndPicture(game, 1, "16-flights");
  EXPECT_FALSE(game.TapIfOffered(PassButton, 5));

  game.ReturnAt("2026-04-02T08:00");
  game.Tap("Continue");
  // VIP outlasts the change of month: the first card of April is open without another purchase.
  game.Tap(CardOf(0, "Vip"));
  // March was reported as completed when the prize was taken, so the return in April must not
  // report its end once more.
  EXPECT_FALSE(Platform::LocalAnalyticsService::Instance().CountEvents("monthly_pass_end"));
}

TEST(MonthlyPass, StarsCarryOverAndStopAtTheTop) {
  EventGame game(ActivePass());
  // The costs are changed in the live properties. Ten stars for every rung make the cases below
  // easy to add up.
  auto& tiers = Pass().GetCastProperties().tiers;
  for (MonthlyPassTier& tier : tiers)
    tier.tierCost = 10;
  struct Case {
    int tier, stars, won;
    int tierAfter, starsAfter, reached, counted;
  };
  // In the third case 8 + 25 = 33 stars fill rungs 1, 2 and 3 and leave 3 on rung 4. In the fourth
  // 8 + 15 = 23 fill rung 28 and would put 13 on rung 29, which stops at 10; all 15 still count
  // towards the total. On a ladder that is already full, the last case, a win counts 0.
  for (const Case& win : {Case{1, 0, 9, 1, 9, 0, 9},
                          {1, 8, 2, 2, 0, 1, 2},
                          {1, 8, 25, 4, 3, 3, 25},
                          {28, 8, 15, 29, 10, 29, 15},
                          {29, 10, 3, 29, 10, 29, 0}}) {
    // Without the reset the total stars of one case would run into the next.
    Pass().Data().Reset();
    Pass().Data().inProgressTier = win.tier;
    Pass().Data().inProgressTierStars = win.stars;
    Pass().OnLevelWon(win.won);
    EXPECT_EQ(std::tuple(Pass().GetInProgressTier(), Pass().GetInProgressTierStars(),
                         Pass().GetLastTierReached(), Pass().Data().totalStars),
              std::tuple(win.tierAfter, win.starsAfter, win.reached, win.counted));
  }
  // The last case leaves the whole ladder reached. Only the free column counts, hence 30 and not
  // 60.
  EXPECT_EQ(Pass().GetNoOfUnclaimedRewards(), 30) << "without VIP";
  game.Tap(PassButton);
  game.Play(0.3);
  // The blocker holds off touches while the ladder climbs to the top.
  game.PlayUntil([] { return !Ladder().blocker->blocksTouches; }, 60);
  PlayAndPicture(game, 1, "17-top");
  EXPECT_TRUE(game.Sees("Finish every stage with VIP"));
  EXPECT_FALSE(game.finger.CanTap("Prize/Claim"));

  Pass().DevelopmentReset();
  Pass().Data().firstTimeShowing = true;
  Pass().OnLevelWon(3);
  EXPECT_EQ(Pass().Data().totalStars, 0) << "not before the player has met the pass";
}

TEST(MonthlyPass, ALateStartDayKeepsItsWindowUntilItIsOver) {
  EventGame game(PassMonth("2026-01-20T12:00"));
  Pass().GetCastProperties().activationDayOfMonth = 31;
  game.StayUntil("2026-02-02T12:00");
  game.Play(1);
  EXPECT_EQ(Pass().GetEventPeriodForAnalytics(), "20260228");
  // February has no day 31, and the window closes one second before 28 March.
  EXPECT_EQ(Pass().EndOfEventTime, DateTime(2026, 3, 28).AddSeconds(-1));
  Pass().CollectStars(2);
  game.StayUntil("2026-02-03T12:00");
  game.Play(1);
  // The stars collected a day earlier must still be there: a window that is running is not opened
  // anew.
  EXPECT_EQ(Pass().Data().totalStars, 2);
}

TEST(MonthlyPass, AWrongClockDoesNotCostTheLadder) {
  EventGame game(ActivePass(R"("inProgressTier": 7)"));
  // February lies before the saved window, yet the ladder is kept and not replaced by a fresh one.
  game.ReturnAt("2026-02-10T12:00");
  game.Play(1);
  EXPECT_EQ(Pass().GetInProgressTier(), 7);

  Pass().ClaimReward(3, {}, false);
  game.ReturnAt("2026-03-19T12:00");
  EXPECT_TRUE(Pass().GetTierData(3).baseCollected)
      << "what was claimed under the wrong clock isn't paid again";
  // Taken after the claim, this text is compared as a whole below, so a detour through a wrong
  // date may not change a single field.
  const std::string record = Engine::Preferences::GetString(PassKey);
  for (const char* emptyBattery : {"2025-08-10T12:00", "2020-01-01T00:00"}) {
    game.ReturnAt(emptyBattery);
    EXPECT_EQ(Pass().GetInProgressTier(), 7) << "no gift of a second ladder at " << emptyBattery;
  }
  game.ReturnAt("2026-03-20T12:00");
  EXPECT_EQ(Engine::Preferences::GetString(PassKey), record);

  // The date lies beyond the window, but without a network it cannot be confirmed. The progress
  // therefore stays at 7, and the button is merely out of reach.
  game.setup.profiles.push_back(R"({"device": {"network": "None"}})");
  game.Allow("without a network");
  game.ReturnAt("2026-05-10T12:00");
  game.Play(1);
  EXPECT_EQ(Pass().GetInProgressTier(), 7);
  EXPECT_FALSE(game.finger.CanTap(PassButton));

  game.setup.profiles.pop_back();
  // With the network back a later date does start a new ladder, at rung 1. The March record has to
  // survive that and return unchanged with the date.
  for (const char* ahead : {"2026-04-10T12:00", "2027-05-10T12:00"}) {
    game.ReturnAt(ahead);
    EXPECT_EQ(Pass().GetInProgressTier(), 1) << ahead;
    game.ReturnAt("2026-03-21T12:00");
    EXPECT_EQ(Engine::Preferences::GetString(PassKey), record) << ahead;
  }
}

TEST(MonthlyPass, AMonthThatAnEarlierReleasePutAsideIsFoundAgain) {
  EventGame game(ActivePass(R"("inProgressTier": 7)"));
  const std::string march = Engine::Preferences::GetString(PassKey);
  game.ReturnAt("2026-05-10T12:00");
  // Rebuilds the older way of storing: the record set aside is removed from its "_LEFT" key and
  // put under a key that ends in the year and month. The return to March must find it there.
  Engine::Preferences::Delete(std::string(PassKey) + "_LEFT");
  Engine::Preferences::SetString(std::string(PassKey) + "_202603", march);
  EXPECT_EQ(Pass().GetInProgressTier(), 1);
  game.ReturnAt("2026-03-20T12:00");
  EXPECT_EQ(Pass().GetInProgressTier(), 7);
}

TEST(MonthlyPass, TheRecordKeepsItsNamesAndFitsAShorterLadder) {
  // This record belongs to a longer ladder. Rung 35 has to be brought down to 29, the last of
  // thirty, and the saved rungs must come out as 30 entries.
  EventGame game(ActivePass(
      R"("inProgressTier": 35, "tiersData": [{"tierIndex": 2, "vipCollected": true}, {"tierIndex": 36}])"));
  Pass().OnLevelWon(3);
  EXPECT_EQ(Pass().Data().tiersData.size(), 30u);
  // Names and order of the fields are compared literally. Renaming one in code would leave the
  // progress already saved under the old name unread.
  EXPECT_THAT(Engine::Preferences::GetString(PassKey),
              AllOf(testing::StartsWith(R"({"inProgressTier":29,"inProgressTierStars":3,"tiersData":[)"
                                        R"({"tierIndex":2,"baseCollected":false,"vipCollected":true},)"),
                    HasSubstr(R"(],"bonusPrizeData":{"collected":false},"totalStars":3,"eventStartTime":)")));
}

TEST(MonthlyPass, ARungMayHaveOneRewardAndTheLadderOneRung) {
  const std::string coins = R"({"reward": {)" + Goods("coins", 5) + "}}";
  // The extra profile goes in after the one with OwnLadder, so that its tiers take the place of
  // the thirty.
  const auto playWith = [](const std::string& tiers) {
    EventGame::Options options = ActivePass();
    options.profiles.push_back(R"({"records": {"MonthlyPassProperties": {"tiers": [)" + tiers + "]}}}");
    return options;
  };
  {
    // The first rung has only a free reward and the second only a VIP one, so two rewards are due
    // and not four, and the empty sides offer nothing to claim. The block ends this game before
    // the next one begins.
    EventGame game(
        playWith(R"({"normalReward": )" + coins + R"(}, {"tierCost": 3, "vipReward": )" + coins + "}"));
    game.Tap(PassButton);
    game.Tap("ActivateVip");
    BuyVip(game);
    Pass().DebugCompleteAllTiers();
    PlayAndPicture(game, 2, "20-one-sided");
    EXPECT_EQ(Pass().GetNoOfUnclaimedRewards(), 2);
    EXPECT_FALSE(game.finger.CanTap(CardOf(0, "Vip")));
    EXPECT_FALSE(game.finger.CanTap(CardOf(1, "Free")));
    game.Tap(CardOf(0, "Free"));
    game.Tap(CardOf(1, "Vip"));
    game.Play(1);
    game.Tap("Prize/Claim");
    EXPECT_TRUE(game.PlayUntil([] { return Pass().Data().isCompleted; }));
  }
  EventGame game(playWith(R"({"normalReward": )" + coins + "}"));
  game.Tap(PassButton);
  PlayAndPicture(game, 1, "21-one-rung");
  // With a single rung there is no next one to collect for, and an empty count must not be shown.
  EXPECT_FALSE(game.Sees("0/0"));
  game.Tap(CardOf(0, "Free"));
}

TEST(MonthlyPass, FollowsItsRemoteValue) {
  EventGame game({.events = {"Pass"}, .level = 22, .profiles = {"tester"}, .saved = ActivePass().saved});
  // Feeds in one remote value, gives the game half a second to act on it and tells whether the
  // pass can be opened.
  const auto fetch = [&](const char* value) {
    FetchRemoteValues({{"LWK_monthly_pass", value}});
    game.Play(0.5);
    return game.finger.CanTap(PassButton);
  };
  // An empty or broken value must not take the pass away. The order matters: these come before the
  // values that really switch it off.
  EXPECT_TRUE(fetch("")) << "says nothing";
  EXPECT_TRUE(fetch("{broken"));
  EXPECT_TRUE(game.Logged("Error while parsing MonthlyPassRcData: "));
  EXPECT_FALSE(fetch(R"({"Enabled": false, "ActivationLevel": 1})"));
  // The player is on level 22, one short of the 23 asked for here. In the next line the key is
  // written with a small letter and not recognised, so the limit falls back to 15 and the pass is
  // open.
  EXPECT_FALSE(fetch(R"({"ActivationLevel": 23})"));
  EXPECT_TRUE(fetch(R"({"activationLevel": 23})")) << "from level 15 on";
  EXPECT_TRUE(game.Logged("The remote LWK_monthly_pass: "));
}

TEST(MonthlyPass, TheTestersMenuFillsAndResets) {
  EventGame game(ActivePass());
  Pass().MakeDevMenu();
  game.Tap(PassButton);
  // Each button is paired with the last rung reached after it: 1, then 29, the top, then 0.
  for (const auto& [button, reached] :
       {std::pair{"Fill this tier", 1}, {"Fill all tiers", 29}, {"Reset", 0}}) {
    game.Tap("DevOpen");
    PlayAndPicture(game, 0.1, "18-debug");
    game.Tap(button);
    EXPECT_EQ(Pass().GetLastTierReached(), reached);
  }
  // The reset also forgets that the player knew the pass, so the introduction and the tutorial
  // come back.
  game.Tap("Continue");
  game.Play(1.5);
  EXPECT_TRUE(game.Sees("Here is your first reward!"));

  game.StayUntil("2026-04-01T00:00:01");  // the tutorial is broken off, and begins again
  game.Tap("Continue");
  game.Tap(CardOf(0, "Free"));
  game.Tap("NextStep");
}

TEST(MonthlyPass, TheTurnOfTheMonthDropsAClaimUnderTheFingerAndAWinStillToBeShown) {
  EventGame game(ActivePass(R"("inProgressTier": 3)"));
  game.Tap(PassButton);
  game.Play(1);
  const auto before = EventGame::Owned();
  // The month turns right after this tap. The claim belongs to a ladder that no longer exists, so
  // what the player owns must stay the same.
  game.Tap(CardOf(1, "Free"));
  game.StayUntil("2026-04-01T00:00:01");
  game.Tap("Close");
  game.Play(1);
  EXPECT_EQ(EventGame::Owned(), before);

  // This win is never shown in April. In May no button may still play its flight, and the "1"
  // stands for the first rung of the new ladder.
  Pass().OnLevelWon(8);
  game.StayUntil("2026-05-01T00:00:01");
  game.Tap("Continue");
  EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap(CardOf(0, "Free")); }, 1));
  EXPECT_TRUE(game.Sees("0/3"));
  for (const auto* button : Pass().Buttons<MonthlyPassHomeButton>()) {
    EXPECT_FALSE(button->WillAnimate());
    EXPECT_EQ(button->amountObtainedText->text, "1");
  }
}

TEST(MonthlyPass, WhoScrollsWhileThePageOpensStillSeesTheRewardOfTheTutorial) {
  // The same drag once as a quick flick and once slowly over 60 frames. Neither may leave the
  // first reward out of reach.
  for (const int frames : {10, 60}) {
    EventGame game(PassMonth());
    game.Tap("Continue");
    game.PlayUntil([] { return Finger::Reaches(Ladder().scrollRect->Object()); });
    game.finger.Drag({400, 250}, {400, 700}, frames);
    game.Play(1);
    EXPECT_TRUE(game.TapIfOffered(CardOf(0, "Free")));
  }
}

TEST(MonthlyPass, WhoScrollsWhileTheLadderLeadsToTheirStageTakesItOver) {
  EventGame game(ActivePass(R"("inProgressTier": 20)"));
  const Engine::ScrollView& list = *Ladder().scrollRect;
  game.Tap(PassButton);
  game.PlayUntil([&] { return Finger::Reaches(list.Object()); });
  game.finger.Tap(Finger::MiddleOf(list));  // a double tap on the button
  const float tapped = list.NormalizedPosition().y;
  // The ladder is still on its way after the tap: two frames later the position has dropped
  // further.
  game.Frames(2);
  EXPECT_LT(list.NormalizedPosition().y, tapped) << "it goes on";
  game.finger.Press(Finger::MiddleOf(list));
  game.finger.MoveEvenly(Finger::MiddleOf(list) - Engine::Vector2{0, 60}, 4);
  const float led = list.NormalizedPosition().y;
  // The finger is still down here, so a list that moves by more than 0.001 is being led by the
  // ladder and not by the player.
  game.Play(0.6);
  EXPECT_NEAR(list.NormalizedPosition().y, led, 0.001);
}

TEST(MonthlyPass, VipOpensItsColumnWhenBoughtInTheTutorialAndWhenASlowStoreRestoresIt) {
  EventGame game(PassMonth());
  // The last of these taps, on the VIP reward of the first rung, opens the offer in the middle of
  // the tutorial.
  for (const std::string& tap : {"Continue"s, CardOf(0, "Free"), "NextStep"s, CardOf(0, "Vip", "Reward")})
    game.Tap(tap);
  BuyVip(game);
  game.Tap(CardOf(0, "Vip"));
  game.Play(1);
  game.Tap("NextStep");
  EXPECT_TRUE(game.PlayUntil([] { return Pass().Data().tutorialCompleted; }));
  EXPECT_TRUE(Pass().GetTierData(0).vipCollected);

  EventGame::Disk disk = EventGame::ReadDisk();
  // Only the files under the persistent folder are removed; the rest of the disk stays. The slash
  // keeps a neighbouring folder with the same beginning from being matched.
  std::erase_if(disk, [data = Engine::Files::PersistentFolder() + "/"](const auto& file) {
    return file.first.starts_with(data);
  });
  game.KillLeaving(disk);  // a new installation, with the same account in the store
  // The player's level was erased along with the other data, so it is written again; below level
  // 12 the pass would not open.
  game.setup.prepare = [saved = ActivePass().saved] {
    Engine::Preferences::SetInt(Metagame::UserData::Data::GameDataCacheKey, 12);
    saved();
  };
  // The store takes 15 seconds to answer. After one second the VIP card is still locked, and
  // within 40 it has to open without a new purchase.
  game.setup.profiles.push_back(R"({"standIns": {"Store": {"seconds": 15}}})");
  game.Start();
  game.Tap(PassButton);
  game.Play(1);
  ASSERT_FALSE(game.finger.CanTap(CardOf(0, "Vip")));
  EXPECT_TRUE(game.TapIfOffered(CardOf(0, "Vip"), 40));
}

TEST(MonthlyPass, WhoIsVipBeforeTheFirstVisitFindsNoLocks) {
  EventGame game(ActivePass());
  Pass().Data().tutorialCompleted = false;
  // VIP is bought outside the pass, before its page has been opened for the first time.
  Store::Vip::Instance()->TryShowFullVipPopup("test", true);
  BuyVip(game);
  game.Tap(PassButton);
  game.Play(1);
  EXPECT_TRUE(game.Sees("Here is your first reward!") && game.Sees("VIP active"));
  EXPECT_NO_THROW(game.Find(CardOf(0, "Vip"))) << "in place of its lock";
}

TEST(MonthlyPass, BeginsAnewFromAnUnreadableRecordAndFollowsTheLanguage) {
  EventGame game(ActivePass());
  game.Allow("Error loading GamePassData: ");
  game.Allow("is set aside");
  // Written while the game runs and read only at the restart. Both messages are allowed beforehand
  // because the launch is expected to log them.
  Engine::Preferences::SetString(PassKey, "{broken");
  game.Restart();
  EXPECT_TRUE(game.Logged("Error loading GamePassData: "));
  Pass().Data().tutorialCompleted = true;
  game.Tap("Continue");
  game.Play(1.5);

  using namespace Brisoka::Localization::Core;
  // The language changes in the running game, and the hint opened next has to be in German without
  // a restart.
  LocalizationController::ChangeLanguage(DeviceLanguage::German);
  game.finger.Tap(*Ladder().limitBar->button);
  PlayAndPicture(game, 0.5, "19-limit");
  EXPECT_TRUE(game.Sees("Sammle mehr Sterne"));
  EXPECT_TRUE(game.Sees("15 Min."));
}

TEST(MonthlyPass, EveryKindOfClaimPaysOnce) {
  struct Case {
    int tier;
    std::string button;
    bool vip;
  };
  // The four kinds are a plain reward, a chest, a VIP reward and the bonus prize. The last three
  // differ in what has to be bought, scrolled to or opened first.
  for (const Case& claim : {Case{0, CardOf(0, "Free"), false},
                            {5, CardOf(5, "Free"), false},
                            {1, CardOf(1, "Vip"), true},
                            {29, "Prize/Claim", true}}) {
    // Buys VIP where the claim needs it and returns to the home screen, so that the purchase stays
    // apart from the claim under test.
    const auto reach = [&](EventGame& game) {
      if (!claim.vip) return;
      game.Tap(PassButton);
      game.Tap("ActivateVip");
      BuyVip(game);
      game.Tap("Corner/Close");
      game.Play(1);
    };
    const auto play = [&](EventGame& game) {
      game.Tap(PassButton);
      game.Play(0.7);
      Ladder().ScrollTo(claim.tier, false);
      // A claim that has already been paid is no longer offered, so a missing button must not
      // count as a failure here.
      game.TapIfOffered(claim.button, 1);
    };
    // Rung 29 with its 3 stars is a full ladder, so every reward in the list, the prize included,
    // is within reach.
    ExpectPaidOnce({.game = ActivePass(R"("inProgressTier": 29, "inProgressTierStars": 3)"),
                    .reach = reach,
                    .play = play,
                    .patience = 1});
  }
}

}  // namespace
