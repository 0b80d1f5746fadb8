/*
 * Checks the reminders that bring a player back, from the filter that spaces them out to the
 * device that shows them. Leaving the game is the moment that counts: the schedule is made anew
 * and handed to LocalNotificationService, where OnDevice can still read it after the return.
 * Around that lie the permission prompt, the hour learnt from the player's habits, the count of
 * openings by a tap and the record of the older format. Dates and hours are exact because the
 * game's clock moves only as far as a test tells it to.
 */
#include <SDL.h>
#include <gmock/gmock.h>

#include <set>

#include "engine/base/Application.h"
#include "engine/storage/Files.h"
#include "engine/storage/Json.h"
#include "engine/storage/Profile.h"
#include "framework/EventManager.h"
#include "framework/storage/DataCache.h"
#include "metagame/DataManager.h"
#include "metagame/inventory/InventoryManager.h"
#include "platform/notifications/DesktopReminders.h"
#include "platform/notifications/LocalNotificationService.h"
#include "platform/popups/AlertPanel.h"
#include "presentation/localization/LocalizationController.h"
#include "services/notifications/AndroidLocalNotificationUtils.h"
#include "services/notifications/LocalNotifications.h"
#include "services/notifications/NotificationDataMigrator.h"
#include "support/Observed.h"
#include "support/TemporaryFolder.h"
#include "support/WholeGame.h"

namespace {

namespace Ln = Quillon::Modules::LocalNotifications;
using Engine::DateTime;
using Platform::LocalNotificationService;
using Quillon::DataCache;
using testing::ElementsAre;

constexpr const char* Allowed = R"({"standIns": {"Notifications": {"permission": "Granted"}}})";

Ln::LocalNotifications& Reminders() {
  return *Ln::LocalNotifications::Instance();
}

// Returns a copy, so a test can keep an earlier schedule and compare it with a later one.
std::vector<Platform::SystemNotification> OnDevice() {
  return LocalNotificationService::Instance().Scheduled();
}

TEST(NotificationFilter, KeepsTwoADayAndTwoHoursBetweenThem) {
  // Turns the flag into the schedule type: false gives the value 0, true the value 1, which marks
  // a reminder with a time of its own.
  const auto at = [](int id, int hour, int minute, bool specific = false, int priority = 0) {
    return Ln::LocalNotificationData{.Id = id,
                                     .ScheduledTime = DateTime(2026, 3, 2, hour, minute, 0),
                                     .Priority = priority,
                                     .ScheduleType = Ln::NotificationScheduleType(specific)};
  };
  // A general reminder at 19:10 is too close to the fixed one at 18:00 and moves to 13:10, while
  // 20:00 is exactly two hours away and stays. Fixed reminders don't move, even five minutes
  // apart. With three fixed ones on a day, the priorities 5 and 3 win, the general one finds no
  // room, and the result is in order of time.
  const std::pair<Ln::LocalNotifications::List, const char*> cases[] = {
      {{}, ""},
      {{at(100, 18, 0, true), at(0, 19, 10)}, "0@13:10 100@18:00 "},
      {{at(100, 18, 0, true), at(0, 20, 0)}, "100@18:00 0@20:00 "},
      {{at(100, 18, 0, true), at(101, 18, 5, true)}, "100@18:00 101@18:05 "},
      {{at(41, 8, 0, true, 1), at(45, 12, 0, true, 5), at(43, 10, 0, true, 3), at(0, 19, 0)},
       "43@10:00 45@12:00 "},
  };
  Stage stage;
  const Ln::NotificationSchedulingFilter filter(2);
  for (const auto& [given, expected] : cases) {
    std::string kept;
    for (const auto& one : filter.Filter(given))
      kept += std::to_string(one.Id) + "@" + one.ScheduledTime.ToString("HH:mm") + " ";
    EXPECT_EQ(kept, expected);
  }

  // Added from the last day to the first, with the day as id. If 64 is the last one kept, the list
  // was sorted before it was cut and the six latest were dropped.
  Ln::LocalNotifications::List many;
  for (int day = 70; day > 0; --day)
    many.push_back({.Id = day, .ScheduledTime = DateTime(2026, 3, 1).AddDays(day)});
  EXPECT_EQ(filter.Filter(many).back().Id, 64);
  EXPECT_TRUE(stage.Logged("Will only schedule 64 notifications out of 70"));
}

TEST(Notifications, TheMessagesGoOnWhereThePlayerLastSawThemAndATapCountsOnce) {
  WholeGame game({.profiles = {Allowed}, .level = 5});
  game.Quit();
  game.Start();
  const auto first = OnDevice();
  ASSERT_EQ(first.size(), 39u);
  // One reminder every second day, so slot 38 falls 76 days after the first. The texts repeat
  // after six: slot 7 says the same as slot 1.
  for (int slot = 0; slot < 39; ++slot) {
    const auto& one = first[std::size_t(slot)];
    EXPECT_EQ(one.fireTime.Date(), DateTime(2026, 3, 2).AddDays(2 * slot));
    EXPECT_THAT(one.fireTime.Hour(), testing::AnyOf(13, 19, 20));
    EXPECT_EQ(one.text, first[std::size_t(slot % 6)].text);
  }
  EXPECT_EQ(first[0].title + ": " + first[0].text,
            "Tray Away: The tray is full of blocks. Can you clear it?");
  EXPECT_EQ(first[0].largeIcon + " " + first[2].largeIcon, "app_notification_icon_large star");

  game.Kill();
  // The two shown are slots 0 and 1, so the next schedule has to begin with the text of slot 2.
  game.PassDays(4);  // two were shown
  // Has to be in the profiles before Start, as the tap is what opens the game.
  game.setup.profiles.push_back(R"({"standIns": {"Notifications": {"tapped": true}}})");
  game.Start();
  // Leaving twice in one run must neither count the tap again nor skip a message, since no
  // reminder came due in between.
  game.Leave(5);
  game.Leave(5);
  game.Play(1);
  EXPECT_EQ(OnDevice().at(0).text, first[2].text);
  EXPECT_EQ(LocalNotificationService::Instance().CountRequests("CancelAllScheduled"), 1);
  EXPECT_EQ(Reminders().SavedData().CountOfOpenAppByNotification, 1);
  EXPECT_EQ(TimesReported("qz_app_opened_by_notification"), 1);

  game.Leave(36 * 3600);  // one more was shown
  game.Leave(5);
  EXPECT_EQ(OnDevice().at(0).text, first[3].text);
}

TEST(Notifications, TheLearntHourIsThePlayersAlsoInAnotherTimeZone) {
  WholeGame game({.profiles = {Allowed}, .level = 5});  // at noon in UTC
  // Adds a reminder that was due an hour ago before each departure. Such a reminder must not reach
  // the device, which the last check of this test confirms.
  const auto leaveAnew = [&] {
    Reminders().AddReminder(50, "past", Engine::TimeSpan::FromHours(-1));
    game.Leave(1);
  };
  game.clock.localOffsetTicks = Engine::TimeSpan::FromHours(9).Ticks();
  // Five departures are not enough to learn from, so the hour is still one of the usual three.
  for (int time = 1; time <= 5; ++time)
    leaveAnew();
  EXPECT_THAT(OnDevice().at(0).fireTime.ToLocalTime().Hour(), testing::AnyOf(13, 19, 20));
  leaveAnew();
  // Noon in UTC plus nine hours is 21 o'clock for the player.
  EXPECT_EQ(OnDevice().at(0).fireTime.ToLocalTime().ToString("dd HH"), "02 21");

  game.clock.localOffsetTicks = Engine::TimeSpan::FromHours(-5).Ticks();
  leaveAnew();
  // The same habit seen from five hours behind UTC: 12 - 5 = 7. The learnt moment stays fixed, and
  // only its local name changes.
  EXPECT_EQ(OnDevice().at(0).fireTime.ToLocalTime().ToString("dd HH"), "02 07");
  EXPECT_FALSE(LocalNotificationService::Instance().TapLatest()) << "what is past was handed over";
}

TEST(Notifications, FullLivesAreAnnouncedOnce) {
  WholeGame game({.profiles = {Allowed}, .level = 5});
  for (int lost = 0; lost < 2; ++lost) {
    game.OpenLevel();
    game.GiveUpLevel();
  }
  game.Leave(1);
  auto lives = OnDevice();
  // Two lives are missing, but there must be one announcement for the full set and not one for
  // each life.
  std::erase_if(lives, [](const auto& one) { return !one.text.starts_with("Your lives are full"); });
  ASSERT_EQ(lives.size(), 1u);

  using Brisoka::Localization::Core::LocalizationController;
  LocalizationController::ChangeLanguage(Brisoka::Localization::Core::DeviceLanguage::German);
  game.Leave(1);
  std::set<std::string> texts;
  for (const auto& one : OnDevice())
    texts.insert(one.text.substr(0, one.text.find(' ')));
  // The first word of each text on the device. An English one among them would mean that an old
  // reminder survived the change of language.
  EXPECT_EQ(texts, (std::set<std::string>{"Bis", "Das", "Deine", "Die", "Du", "Hast", "Leg"}));

  const auto amount = [] { return Metagame::DataManager::Get()->GetInventoryAmountOf("lives"); };
  // Comes back 30 seconds before the announced time and finds 4 lives; a minute later there are 5.
  // The reminder therefore tells the truth to within half a minute.
  game.Leave((lives[0].fireTime - DateTime::UtcNow()).TotalSeconds() - 30);
  game.Play(1.5);
  EXPECT_EQ(amount(), 4);
  game.Leave(60);
  game.Play(1.5);
  EXPECT_EQ(amount(), 5);
}

TEST(Notifications, AReminderThatIsNoLongerTrueLeavesTheDevice) {
  WholeGame game({.profiles = {Allowed}, .level = 5});
  // Leaves first, because the device learns of a changed inventory only through the new schedule.
  const auto countReminders = [&] {
    game.Leave(1);
    return std::ranges::count(OnDevice(), "Your lives are full again. Ready for the next level?",
                              &Platform::SystemNotification::text);
  };
  auto& inventory = *Metagame::InventoryManager::Current();
  inventory.ChangeInventoryItemAmount("lives", -1, true);
  EXPECT_EQ(countReminders(), 1);
  inventory.ChangeInventoryItemAmount("lives", 1, true);
  EXPECT_EQ(countReminders(), 0);
}

TEST(Notifications, ThePermissionIsAskedForAfterEightLevelsAndOnceADay) {
  // Keeps the game's own rating prompt from appearing, so an open panel can be taken for the
  // question about notifications.
  constexpr const char* noRating =
      R"({"records": {"AppDeclinationAndroid": {"IsGameHandlingAppRatingManually": true}}})";
  WholeGame game({.profiles = {noRating}, .level = 5, .prompts = true});
  // Returns how many finished levels it took until a panel opened, or 0 if eight passed without
  // one. It counts from 1 on each call, while the game's own count goes on.
  const auto levelsUntilAsked = [&] {
    for (int levels = 1; levels <= 8; ++levels) {
      Quillon::EventManager::Instance().EmitOnCanDistractUser();
      if (Platform::AlertPanel::Newest()) return levels;
    }
    return 0;
  };
  EXPECT_EQ(levelsUntilAsked(), 8);
  // Swiping away is not a refusal for good: nothing is scheduled, and a day later a single level
  // is enough to be asked again.
  game.Back();  // swiped away
  game.Leave(1);
  EXPECT_THAT(OnDevice(), testing::IsEmpty());
  game.Restart();
  EXPECT_EQ(levelsUntilAsked(), 0);
  game.Leave(24 * 3600);
  EXPECT_EQ(levelsUntilAsked(), 1);
  game.Tap("Allow");
  game.Leave(1);
  EXPECT_EQ(OnDevice().size(), 39u);
  game.Restart();
  game.Leave(24 * 3600);
  // Once allowed, the question doesn't return, not even after a restart and another day.
  EXPECT_EQ(levelsUntilAsked(), 0);
}

TEST(Notifications, TheDesktopKnowsWhatComesNextOnlyWhileThePlayerIsAway) {
  WholeGame game({.profiles = {Allowed}, .level = 5});
  auto& device = LocalNotificationService::Instance();
  std::vector<std::string> told;
  // Called with the time of the next reminder when the player goes, and with nothing when the
  // player returns. Over two absences, the first lasting 36 hours, this gives 02, none, 04, none.
  device.desktop = [&](std::optional<DateTime> next) {
    told.push_back(next ? next->ToString("dd") : "none");
  };
  game.Leave(36 * 3600);
  game.Leave(1);
  EXPECT_THAT(told, ElementsAre("02", "none", "04", "none"));

  told.clear();
  // Losing the focus is enough to count as away, and the player doesn't come back before the
  // cancellation. The desktop must hear of it anyway.
  Engine::Application::Current().SetFocus(false);
  device.CancelAllScheduled();  // the account's deletion has ended behind another window
  game.Frame();
  EXPECT_THAT(told, ElementsAre("04", "none"));
}

TEST(Notifications, AClickOnTheDesktopIsKnownAlsoToAGameThatRuns) {
  WholeGame game({.profiles = {Allowed}, .level = 5});
  const auto& device = LocalNotificationService::Instance();
  const std::string tapped = Platform::DesktopReminders::TappedFile(device.FilePath());
  // Writes the file in which a click on the desktop reaches the game. It is picked up when the
  // player returns, without a new start.
  Engine::Files::WriteAtomically(tapped, Engine::Json::Write(Platform::SystemNotification{.id = 7}));
  game.Leave(1);
  ASSERT_TRUE(device.Opener());
  EXPECT_EQ(device.Opener()->id, 7);
  game.Restart();
  // The click belongs to the run that saw it. The restart must not find it again, though the saved
  // count remains 1.
  EXPECT_FALSE(LocalNotificationService::Instance().Opener());
  EXPECT_EQ(Reminders().SavedData().CountOfOpenAppByNotification, 1);
}

TEST(Notifications, NoneComesOnceTheSavedGameHasGone) {
  const TemporaryFolder disk;
  // Only the list of reminders exists, not the saved game beside it, so Show has to decline.
  disk.Write("game-system/notifications.json", R"({"notifications": [{"id": 1, "title": "Come back"}]})");
  EXPECT_FALSE(Platform::DesktopReminders::Show(disk.Path() + "/game-system/notifications.json"));
}

TEST(Notifications, NobodyIsAskedWhereNothingCanBeShown) {
  // Must come before the Stage, which opens a window: SDL reads the variable when its video
  // starts. The 1 overwrites a value that is already set.
  SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
  const Stage stage(Engine::Profile({Allowed}).Over({.window = true}));  // without a folder for its data
  EXPECT_EQ(Ln::AndroidLocalNotificationUtils::PermissionStatus(), Ln::PermissionStatus::Denied);
}

TEST(Notifications, AFailingDeviceIsReported) {
  WholeGame game({.profiles = {Allowed}, .level = 5});
  LocalNotificationService::Instance().fails = true;
  game.Leave(1);
  // Clearing and scheduling each report their own failure, so the first doesn't keep the second
  // from being tried.
  game.Allow("The service failed");
  EXPECT_TRUE(game.Logged("Couldn't clear scheduled notifications"));
  EXPECT_TRUE(game.Logged("Failed to schedule, 0 out of 39 notifications were scheduled"));
}

TEST(Notifications, AnOldRecordIsTakenOverAsFarAsItCanBeRead) {
  // Expected are the openings counted for hour 9, the next message and the number of reminders.
  // Both spellings of the message field are read, a reminder with an unreadable time is dropped by
  // itself, and a broken text gives the defaults 0, -1 and 0.
  const std::pair<const char*, std::array<int, 3>> cases[] = {
      {R"({"AppOpenedHourCounter": [{"Key": 9, "Value": 7}], "targetMessageId": 4,
           "scheduledNotifications": [{"messageId": 5, "time": "2026-03-03T13:00:00"}]})",
       {7, 4, 1}},
      {R"({"AppOpenedHourCounter": [{"Key": 9, "Value": 7}], "TargetMessageId": 2,
           "scheduledNotifications": [{"time": "soon"}]})",
       {7, 2, 0}},
      {"{", {0, -1, 0}},
  };
  for (const auto& [old, expected] : cases) {
    Stage stage;
    // The key has to match the spelling of the old records letter by letter, or they would not be
    // found.
    DataCache::SaveString("local_notofications", old, true);
    Ln::NotificationDataMigrator::LoadData();
    EXPECT_FALSE(DataCache::HasData("local_notofications"));
    // The old record is gone by now, so this second load shows that the first one saved what it
    // had taken over.
    Ln::Data data = Ln::NotificationDataMigrator::LoadData();
    EXPECT_THAT(expected, ElementsAre(data.AppOpenedHourCounter[9], data.TargetMessageId,
                                      int(data.ScheduledNotifications.size())));
  }
}

}  // namespace
