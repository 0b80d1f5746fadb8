/*
 * Checks when the player is reminded of a newer version and what ends the reminders. The first
 * test feeds day numbers straight to InAppUpdateStrategy, and the others run the whole game
 * against LocalAppUpdateService, which plays the store. The last version seen is kept in the
 * preferences, so the count of days survives a restart and goes away once the update is installed.
 */
#include <gmock/gmock.h>

#include "engine/storage/Preferences.h"
#include "framework/EventManager.h"
#include "platform/updates/LocalAppUpdateService.h"
#include "services/updates/InAppUpdateController.h"
#include "support/Tester.h"
#include "support/WholeGame.h"

namespace {

using namespace Quillon::Modules::InAppUpdates;
using Platform::LocalAppUpdateService;

UpdateState StateOfUpdate() {
  return InAppUpdateController::Instance()->StorePlatform().State();
}

bool RemembersAVersion() {
  return Engine::Preferences::Has(InAppUpdateController::LastCheckedVersionKey);
}

TEST(Updates, RemindersKeepTheirDistance) {
  using Days = std::vector<int>;
  const auto remindedOn = [](const Days& table, int firstStart) {
    // A fresh stage for each table keeps one run's reminders out of the next.
    Stage stage;
    InAppUpdateStrategy strategy(table);
    strategy.SetupData();
    Days days;
    for (int day = firstStart; day < 60; ++day) {
      if (strategy.TryShowPopup(day)) days.push_back(day);
    }
    return days;
  };
  // The first number counts from day 0, each later one from the reminder before it: 3, 3+7, 10+7.
  // A player who first starts on day 5 is reminded at once and the rest moves along: 5, 12, 19.
  // After the last entry there are no more.
  EXPECT_EQ(remindedOn({3, 7, 7}, 0), (Days{3, 10, 17}));
  EXPECT_EQ(remindedOn({3, 7, 7}, 5), (Days{5, 12, 19}));
  EXPECT_EQ(remindedOn({3, 7, 7}, 12), (Days{12, 19, 26}));
  EXPECT_EQ(remindedOn({}, 0), Days{});
}

TEST(Updates, AVersionIsOfferedAfterThreeDaysWhateverTheStoreFailedToSayMeanwhile) {
  int version = 2;
  bool fails = false;
  // Runs at each start and reads both variables by reference, so changing them below decides what
  // the next start finds.
  WholeGame game({.level = 5, .prepare = [&] {
                    LocalAppUpdateService::Instance().version = version;
                    LocalAppUpdateService::Instance().fails = fails;
                  }});
  const auto isOfferedAfter = [&](double days) {
    game.Quit();
    game.PassDays(days);
    game.Start();
    game.Play(0.5);
    return game.Sees("A new version");
  };
  game.Play(0.5);
  version = 3;
  EXPECT_FALSE(isOfferedAfter(4)) << "a newer one begins anew";
  fails = true;
  // The store fails at this start, but its two days still count: with the one that follows they
  // make the three after which version 3 is offered.
  EXPECT_FALSE(isOfferedAfter(2));
  EXPECT_TRUE(game.Logged("The service failed: GetAppUpdateInfo"));
  fails = false;
  game.clock.localOffsetTicks = Engine::TimeSpan::FromHours(9).Ticks();
  EXPECT_TRUE(isOfferedAfter(1));
  version = 0;
  EXPECT_FALSE(isOfferedAfter(7));
  EXPECT_FALSE(RemembersAVersion());
}

TEST(Updates, OnlyAnUpdateThatWasInstalledEndsTheReminders) {
  struct Case {
    int priority;
    const char* answer;
    bool installFails;
    UpdateState state;
  };
  for (const Case& one : {Case{5, "No thanks", false, UpdateState::Cancelled},
                          Case{5, "Update now", false, UpdateState::Installed},
                          Case{0, "Update now", true, UpdateState::Failed},
                          Case{3, "Update now", false, UpdateState::Installed}}) {
    WholeGame game({.profiles = {"update"}, .level = 5, .prepare = [&] {
                      LocalAppUpdateService::Instance().priority = one.priority;
                      LocalAppUpdateService::Instance().downloadSeconds = 0.5;
                    }});
    game.Tap(one.answer);
    game.Play(1);
    // From priority 4 on, the update is installed straight after the tap. Below that it is only
    // downloaded and waits until the player may be distracted. The failure is switched on after
    // the download, so it hits the installation alone.
    if (one.priority < 4) {
      EXPECT_EQ(StateOfUpdate(), UpdateState::Downloaded);
      LocalAppUpdateService::Instance().fails = one.installFails;
      Quillon::EventManager::Instance().EmitOnCanDistractUser();
      game.Play(0.2);
    }
    EXPECT_EQ(StateOfUpdate(), one.state);
    EXPECT_EQ(RemembersAVersion(), one.state != UpdateState::Installed);
    EXPECT_EQ(game.Logged("Update failed with error"), one.installFails);
  }
}

TEST(Updates, ATesterTakesOneStepByStep) {
  WholeGame game({.profiles = {"tester", R"({"standIns": {"Updates": {"version": 9}}})"}, .level = 5});
  Tester::Open(game, "InAppUpdate");
  Tester::Press(game, "Download Update");
  game.Tap("Update now");
  game.Play(7);
  EXPECT_THAT(Tester::Page(), testing::HasSubstr("100.0 %"));
  Tester::Press(game, "Complete Update");
  game.Play(1.5);
  EXPECT_THAT(Tester::Page(), testing::HasSubstr("Installed"));
}

TEST(Updates, ATesterLetsTheDaysBetweenTheRemindersPassInSeconds) {
  WholeGame game({.profiles = {"tester", R"({"standIns": {"Updates": {"version": 9}}})"}, .level = 5});
  Tester::Open(game, "InAppUpdate");
  Tester::Press(game, "A Day Every 5 Seconds");
  // At 5 seconds a day the first reminder is due at 15: nothing shows at 14, and it is there at
  // 15.5. The second wait ends at 51 seconds in all, which is day 10.
  for (const int days : {3, 7}) {
    game.Play(5 * days - 1);
    EXPECT_FALSE(game.Sees("A new version")) << days;
    game.Play(1.5);
    game.Tap("No thanks");
  }
  EXPECT_THAT(Tester::Page(), testing::HasSubstr("Days Since New Ver. Detected\n10"));
}

TEST(Updates, CanBeSwitchedOffFromAfar) {
  WholeGame game(
      {.profiles = {"update", R"({"remote": {"InAppUpdatesConfig": {"ShouldInitialize": false}}})"}});
  EXPECT_EQ(InAppUpdateController::Instance()->Status(), Quillon::ModuleStatus::Disabled);
  EXPECT_THAT(LocalAppUpdateService::Instance().Requests(), testing::IsEmpty());
}

}  // namespace
