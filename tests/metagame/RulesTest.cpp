/*
 * Checks rules that depend on wins, elapsed time and saved values: winning streaks, tutorial
 * steps, player categories, reminders, the welcome-back gift, stars and wisdom. Most tests build
 * the controllers directly on an economy stage, move its clock and read back state, preferences or
 * reminders; the last two play levels through a small flow instead. Passing time alone is often
 * not enough, so a frame is run afterwards to let the components notice it.
 */
#include <gtest/gtest.h>

#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"
#include "metagame/notifications/IReminderService.h"
#include "metagame/notifications/LwkNotificationsManager.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/progress/UserData.h"
#include "metagame/progress/WisdomController.h"
#include "metagame/segmentation/PlayerCategorization.h"
#include "metagame/segmentation/PlayerProfileData.h"
#include "metagame/streak/WinningStreakController.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "metagame/time/AppTime.h"
#include "metagame/tutorial/TutorialData.h"
#include "metagame/welcomeback/WelcomeBackBonusConfiguration.h"
#include "metagame/welcomeback/WelcomeBackBonusController.h"
#include "screens/leaderboard/LWKLeaderBoardController.h"
#include "support/Economy.h"
#include "support/SmallFlow.h"

namespace {

using namespace Screens;
using Engine::Preferences;
using Metagame::GameConfiguration;

// Stands in for the reminder service and becomes the current one on creation. A multimap keeps
// duplicates visible: scheduling an id again without removing it first would leave two entries and
// fail the comparisons. Delays are rounded to whole minutes and stay as they were when added.
struct Reminders : Engine::Component, Metagame::IReminderService {
  std::multimap<int, int> minutesById;

  void OnCreate() override { Current() = this; }
  void AddReminder(int id, const std::string&, Engine::TimeSpan delay) override {
    minutesById.emplace(id, std::lround(delay.TotalMinutes()));
  }
  void RemoveReminders(int id) override { minutesById.erase(id); }
  void RemoveAllReminders() override { minutesById.clear(); }
};

class RulesTest : public testing::Test, public EconomyStage {
 protected:
  void Win(int times) {
    while (times-- > 0)
      streak.IncreaseStreak();
  }

  Metagame::UserData::Data progress;
  // Holds on to the configuration and the progress, so it is declared after progress; the stage,
  // being a base class, is built before both.
  Metagame::WinningStreakController streak{*GameConfiguration::Get().WinningStreakConfig, progress};
};

TEST_F(RulesTest, HiddenWinsEndWithTheOneThatAnnouncesTheStreak) {
  dynamic_cast<Metagame::WinningStreakTierAndTimeBehaviour&>(streak.WinningStreakBehaviour())
      .noOfHiddenLevelsToShowPopup = 2;
  int popups = 0;
  // Reminders serves here only as a component to hand to Listen; what it records is not looked at.
  Metagame::Listen(Metagame::HubChannels::Get().openWinningStreakActivationPopup, &Add<Reminders>(),
                   [&] { ++popups; });
  std::vector<std::pair<int, float>> popupsAndFill;
  for (int win = 1; win <= 3; ++win) {
    Win(1);
    popupsAndFill.emplace_back(popups, streak.CurrentFillBarProgress());
  }
  EXPECT_EQ(popupsAndFill, (std::vector<std::pair<int, float>>{{0, 0}, {1, 0}, {1, 0.5f}}));
}

TEST_F(RulesTest, TheStreakFillsTiersThatLastWhileTheirTimeRuns) {
  Win(1);
  EXPECT_EQ(streak.CurrentFillBarProgress(), 0.5f);
  // Two wins fill a tier. The first gave half a bar, the second completed tier 1, and the third
  // counts as progress 1 towards the next, which is what the saved record shows.
  Win(2);
  EXPECT_EQ(
      Preferences::GetString("winning-streak-data"),
      R"({"currentWinningStreak":1,"currentLevelProgress":1,"tierCompleted":1,"activationPopupShowed":false})");
  EXPECT_EQ(streak.GetStreakCollectables(30).at(0).AmountToInstantiate, 1);

  // A loss empties the bar but leaves the completed tier, which goes only when its time has run
  // out.
  streak.ResetStreak();
  EXPECT_EQ(streak.CurrentWinningStreak(), 1);
  EXPECT_EQ(streak.CurrentFillBarProgress(), 0);

  PassMinutes(16);
  Frame();
  EXPECT_EQ(streak.CurrentWinningStreak(), 0);
  Win(3);
  // From nothing, three wins gave a streak of 1, as above; here the first tier still counts
  // underneath, so the same three wins give 2.
  EXPECT_EQ(streak.CurrentWinningStreak(), 2) << "the first tier is kept until the next load";
}

TEST_F(RulesTest, AFullStreakOutlastsARestartAndEndsWithItsTime) {
  // More wins than the tiers can hold: the streak stops at 3 with a full bar instead of counting
  // on.
  Win(20);
  Reload();
  Metagame::WinningStreakController next(*GameConfiguration::Get().WinningStreakConfig, progress);
  next.Load();
  EXPECT_EQ(next.CurrentWinningStreak(), 3);
  EXPECT_EQ(next.CurrentFillBarProgress(), 1);
  PassMinutes(66);
  Frame();
  EXPECT_EQ(next.CurrentWinningStreak(), 0);
  EXPECT_EQ(next.CurrentFillBarProgress(), 0);
}

TEST_F(RulesTest, TutorialStepsOutlastADamagedMarkAndEndWithTheirLevel) {
  const auto booster = Metagame::InventoryItemId::Named("extra_time_booster");
  Metagame::TutorialData tutorials(*inventory, progress);
  progress.DebugSetCurrentLevelIndex(3);
  EXPECT_FALSE(tutorials.IsStepCompletedOrExceedsConfiguredLevel(*booster));
  progress.DebugSetCurrentLevelIndex(4);
  EXPECT_TRUE(tutorials.IsStepCompletedOrExceedsConfiguredLevel(*booster));

  tutorials.OnCompleteStepForInventoryItem(*booster);
  // A lone brace cannot be parsed. Load logs the key and keeps the step already completed in
  // memory instead of wiping it.
  Preferences::SetString("tutorial-data", "{");
  tutorials.Load();
  EXPECT_TRUE(Logged("tutorial-data"));
  EXPECT_TRUE(tutorials.IsStepCompleted(*booster));
  EXPECT_FALSE(tutorials.IsStepCompleted(*Metagame::InventoryItemId::Named("extra_time_booster_unlimited")));
}

TEST_F(RulesTest, DaysAwayChangeWhatIsShownFirst) {
  Metagame::PlayerProfileData profile;
  profile.Load();
  profile.OnPurchaseProductIAP(4);
  Metagame::PlayerCategorization::Get().OnProfileDataLoaded(profile);
  EXPECT_EQ(
      Metagame::PlayerCategorization::Get().GetChallengePriority(Metagame::ChallengeCategory::SALE_MODE), 1);

  PassMinutes(3.5 * 24 * 60);
  // A value under this key is taken over into the profile by Load, which then deletes the key.
  Preferences::SetInt("store-first-purchase-on-level", 12);
  Metagame::PlayerProfileData later;
  later.Load();
  EXPECT_EQ(later.notActiveDays, 3);
  EXPECT_EQ(later.levelOfFirstPurchase, 12);
  EXPECT_FALSE(Preferences::Has("store-first-purchase-on-level"));
  Metagame::PlayerCategorization::Get().OnProfileDataLoaded(later);
  EXPECT_EQ(
      Metagame::PlayerCategorization::Get().GetChallengePriority(Metagame::ChallengeCategory::SALE_MODE), 3);
}

TEST_F(RulesTest, ThereIsOneReminderOfFullLivesAndEarlyRequestsWaitForTheService) {
  // Requested before any reminder service exists, so the request has to be held until one is added
  // below.
  Add<Metagame::LwkNotificationsManager>().ScheduleCustomNotification("ok", 7,
                                                                      Engine::TimeSpan::FromMinutes(5));
  Frames(2);
  auto& reminders = Add<Reminders>();
  Frames(2);
  for (int lost = 0; lost < 3; ++lost)
    inventory->ChangeInventoryItemAmount("lives", -1, true);
  // Each missing life takes 30 minutes, so three make 90. The losses came one by one, yet id 100
  // has a single entry, because each change replaces the reminder. After 40 minutes the remaining
  // delay is 90 - 40 = 50.
  EXPECT_EQ(reminders.minutesById, (std::multimap<int, int>{{7, 5}, {100, 90}}));
  PassMinutes(40);
  Frame();
  EXPECT_EQ(reminders.minutesById, (std::multimap<int, int>{{7, 5}, {100, 50}}));
  inventory->ChangeInventoryItemAmount("lives", 5, true);
  EXPECT_EQ(reminders.minutesById.count(100), 0u);
}

TEST_F(RulesTest, TheWelcomeGiftNeedsActiveDaysAnAbsenceAndAPause) {
  // The gift needs enough active days, 72 hours away and 7 days since the last claim; the last row
  // meets both limits exactly. Otherwise the reminder is set for when both waits are over: a claim
  // 2 days ago leaves 5 days, or 120 hours, which outweighs the 72. With one active day there is
  // neither gift nor reminder.
  const struct {
    int activeDays, hoursAway, daysSinceClaim;
    bool gift;
    int reminderHours;
  } cases[] = {{1, 500, 99, false, 0}, {3, 40, 99, false, 72}, {3, 80, 2, false, 120}, {3, 72, 7, true, 0}};
  Metagame::AppTime& time = Metagame::AppTime::Get();
  time.Initialize();
  Add<Metagame::LwkNotificationsManager>();
  auto& reminders = Add<Reminders>();
  Frames(2);
  const auto config = GameConfiguration::Get().WelcomeBackBonusConfig;
  config->welcomeBackBonusData.setUserEngagementAfterClaiming = true;
  for (const auto& [activeDays, hoursAway, daysSinceClaim, gift, reminderHours] : cases) {
    reminders.minutesById.clear();
    const Engine::DateTime now = time.CurrentDateTime();
    Metagame::SavedRecords::Write(
        "welcome_back_bonus",
        Metagame::WelcomeBackSaveData{now.AddHours(-hoursAway).Ticks(), now.AddDays(-daysSinceClaim).Ticks(),
                                      0, activeDays});
    std::string label;
    Metagame::WelcomeBackBonusController controller(config, [&](const std::string& text) { label = text; });
    controller.InitializeAsync();
    controller.ShowWelcomeBackBonus();
    if (gift) controller.OnPopupShown(10);
    controller.UpdateUserEngagement(11);
    EXPECT_EQ(label, gift ? "Reactivated" : "") << hoursAway;
    EXPECT_EQ(reminders.minutesById.empty() ? 0 : reminders.minutesById.begin()->second, reminderHours * 60)
        << hoursAway;
    controller.UpdateUserEngagement(35);
    EXPECT_EQ(label, "");
  }
}

TEST_F(RulesTest, StarsAndNameAreKeptWithoutALeaderboard) {
  auto& board = Add<LWKLeaderBoardController>();
  board.IncreaseStarsAndAddThemToLeaderBoard(3);
  board.IncreaseStarsAndAddThemToLeaderBoard(2);
  EXPECT_EQ(Preferences::GetInt("TrackedStars"), 5);
  const std::string madeUp = board.GetPlayerName();
  // The zeros only give the length: the invented name has six characters after the prefix.
  EXPECT_EQ(madeUp.size(), std::string("Player_000000").size());
  EXPECT_EQ(board.GetNameFromLeaderboard(), madeUp);
  board.SetPlayerName("Ada");
  EXPECT_EQ(board.GetPlayerName(), "Ada");
}

TEST(RulesInTheFlowTest, WhileALevelIsOpenTheReminderOfFullLivesReckonsWithItsLoss) {
  Stage stage(Engine::Profile({OwnValues()}).Over({}));
  SmallFlow flow(stage);
  stage.Add<Metagame::LwkNotificationsManager>();
  const auto& reminders = stage.Add<Reminders>();
  // Valid only while a reminder with id 100 exists, since the result of find is dereferenced
  // unchecked.
  const auto minutes = [&] { return reminders.minutesById.find(100)->second; };
  flow.Own("lives", 4);
  stage.Frames(2);
  EXPECT_EQ(minutes(), 30);
  flow.Open();
  // One life is missing and the open level puts another at stake, so two times 30 minutes are
  // counted. Unlimited lives take the second one out again.
  EXPECT_EQ(minutes(), 60);
  flow.data->BuyUnlimitedItemFromStore("lives", 10);
  EXPECT_EQ(minutes(), 30);
  // The two steps end one second before and one second after the 10 unlimited minutes. Then the
  // open level counts again: 60 - 10 = 50, and winning it leaves 30 - 10 = 20.
  for (const int seconds : {599, 2}) {
    stage.PassTime(seconds);
    stage.Frame();
  }
  EXPECT_EQ(minutes(), 50);
  flow.Win();
  EXPECT_EQ(minutes(), 20);
}

TEST(RulesInTheFlowTest, WinsBringWisdomAndFromTheUnlockingOneOnAStreak) {
  Stage stage(Engine::Profile({OwnValues()}).Over({}));
  SmallFlow flow(stage, 24);
  Metagame::WisdomController::Instance().Initialize();
  Metagame::WinningStreakController& streak = flow.data->WinningStreakController();
  // The streak still reads 0 before level 26, although the win on 25 has already started the
  // tutorial step; only the win on 26 brings it to 1. Each win adds its level number to the wisdom
  // points.
  for (int level = 24; level <= 26; ++level) {
    EXPECT_EQ(flow.data->GetCurrentWinningStreak(), 0) << level;
    flow.Open();
    flow.Win();
    EXPECT_EQ(streak.StreakInfoTutorialStep().IsTutorialStepRunning, level == 25) << level;
    flow.screens->yes();
  }
  EXPECT_EQ(flow.data->GetCurrentWinningStreak(), 1);
  EXPECT_EQ(Preferences::GetInt("wisdom_points"), 24 + 25 + 26);
}

}  // namespace
