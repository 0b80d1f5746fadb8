/*
 * Checks how game time follows, or deliberately ignores, the device's clock: hour and day events,
 * home time, online time, the tester's menu, the level countdown and its text. The fixture moves a
 * simulated clock, which starts at noon on 1 March 2026, and then ticks AppTime, which compares
 * and announces. Tests with their own AppTime imitate a separate launch, while the shared instance
 * serves the rest.
 */
#include <gtest/gtest.h>

#include "engine/base/Device.h"
#include "engine/flow/Waits.h"
#include "engine/net/HttpTwin.h"
#include "metagame/time/AppTime.h"
#include "metagame/time/GameplayCountDownTimer.h"
#include "metagame/time/OnlineTimeManager.h"
#include "metagame/time/TimeUtilities.h"
#include "platform/time/LocalTimeService.h"
#include "screens/economy/AppTimeDebugMenu.h"
#include "support/Economy.h"
#include "support/Finger.h"

namespace {

using namespace Metagame;
using Engine::DateTime;

class TimeTest : public testing::Test, public EconomyStage {
 protected:
  void Listen() {
    const auto note = [this](const char* what) {
      return [this, what](DateTime at) { heard.push_back(what + at.ToString(" MM-dd HH")); };
    };
    time.OnHourChangedEvent.Add(note("hour"));
    time.OnDayChangedEvent.Add(note("day"));
  }
  // However long the jump, there is a single Tick after it, so hours passed in between are not
  // announced one by one.
  void PassHours(double hours) {
    PassMinutes(hours * 60);
    time.Tick();
  }

  AppTime& time = AppTime::Get();
  std::vector<std::string> heard;
};

TEST_F(TimeTest, MidnightIsAnnouncedHourFirstEvenPastAFailingSubscriber) {
  time.Initialize();
  time.OnDayChangedEvent.Add([](DateTime) { throw Engine::Error("broken event"); });
  Listen();
  PassHours(12);
  // The hour is announced before the date moves on, so its event still carries 1 March with hour
  // 00.
  EXPECT_EQ(heard, (std::vector<std::string>{"hour 03-01 00", "day 03-02 00"}));
  EXPECT_TRUE(Logged("broken event"));
}

TEST_F(TimeTest, MomentsGoOnEvenlyOverTheEndOfSummerTimeAndAFlight) {
  time.Initialize();
  PlayUntil([this] { return time.IsSettled(); });
  EXPECT_EQ(time.CurrentHomeTime(), time.CurrentDateTime());
  // Falls inside the second half-hour step, from minute 30 to 60. The steps with other time zones
  // follow, and each must still measure 30 minutes.
  clock.summerEnds = clock.utcTicks + Engine::TimeSpan::FromMinutes(45).Ticks();
  for (const int timeZone : {0, 0, 0, 0, 9, -5}) {
    const DateTime moment = time.CurrentMoment(), home = time.CurrentHomeTime();
    clock.localOffsetTicks = Engine::TimeSpan::FromHours(timeZone).Ticks();
    PassHours(0.5);
    EXPECT_NEAR((time.CurrentMoment() - moment).TotalMinutes(), 30, 0.1);
    EXPECT_NEAR((time.CurrentHomeTime() - home).TotalMinutes(), 30, 0.1);
  }
}

TEST_F(TimeTest, AMonthAsleepIsANewDay) {
  time.Initialize();
  Listen();
  PassHours(31 * 24);
  // Exactly 31 days later it is noon again: the hour reads the same, so only the day is announced.
  EXPECT_EQ(heard, std::vector<std::string>{"day 04-01 12"});
}

TEST_F(TimeTest, OnlineTimeIgnoresTheDevicesClockAndIsRetriedOnFocus) {
  Engine::Device::Current().network = Engine::Device::Network::None;
  time.Initialize();
  Play(1);
  EXPECT_FALSE(time.OnlineTimeConnected());

  Engine::Device::Current().network = Engine::Device::Network::Local;
  time.RefreshOnlineTimeOnAppFocus();
  Play(0.2);
  ASSERT_TRUE(time.OnlineTimeConnected());
  // Sets the device's clock three days ahead by hand. The game's day stays at 1, and only the
  // device moment follows to the 4th.
  clock.utcTicks += Engine::TimeSpan::FromDays(3).Ticks();
  time.Tick();
  EXPECT_EQ(time.CurrentDay(), 1);
  EXPECT_EQ(time.CurrentDeviceMoment().Day(), 4);
}

TEST_F(TimeTest, SettlesOnceWhateverTheTimeServiceDoes) {
  // A silent service is given up after 30 seconds, and a tester's move settles the time at once.
  // The wait stops half a second early to see that nothing was told yet, then 0.6 more crosses the
  // mark: for the late service 4.6, then 5.2 seconds. The last 50 seconds would expose a second
  // announcement by a late answer or the time limit.
  const struct {
    const char* service;
    double seconds, settledAfter;
    bool fails, tester;
  } cases[] = {{"prompt", 0, 0.1, false, false},
               {"late", 5, 5.1, false, false},
               {"failing", 2, 2.1, true, false},
               {"silent", 1e9, 30.1, false, false},
               {"silent, and a tester moves the clock", 1e9, 0, false, true}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.service);
    Platform::LocalTimeService::Get().seconds = each.seconds;
    Platform::LocalTimeService::Get().fails = each.fails;
    int told = 0;
    AppTime launch;
    launch.OnSettled.Add([&told] { ++told; });
    launch.Initialize();
    EXPECT_FALSE(launch.IsSettled());
    if (each.tester) launch.MoveByDay(1);
    if (each.settledAfter > 1) Play(each.settledAfter - 0.5);
    EXPECT_EQ(told, each.tester);
    Play(0.6);
    EXPECT_TRUE(launch.IsSettled());
    Play(50);
    EXPECT_EQ(told, 1);
  }
}

TEST_F(TimeTest, AServiceWithAnUnreadableDateLeavesTheOthersTheirSay) {
  clock.localOffsetTicks = Engine::TimeSpan::TicksPerHour;
  Engine::HttpTwin net;
  net.answers["https://odd.example/"] = {.status = 200, .headers = {{"Date", "teatime"}}};
  net.answers["https://mad.example/"] = {.status = 200,
                                         .headers = {{"Date", "Fri, 31 Dec 9999 23:59:59 GMT"}}};
  // An age of 2147483648 seconds is one more than a signed 32-bit number can hold.
  net.answers["https://old.example/"] = {
      .status = 200, .headers = {{"Date", "Wed, 12 Mar 2025 09:05:07 GMT"}, {"Age", "2147483648"}}};
  net.answers["https://good.example/"] = {
      .status = 200,
      .headers = {{"Date", "Wed, 12 Mar 2025 09:05:07 GMT"}, {"Age", "172800"}}};  // two days in a cache
  OnlineTimeManager manager(
      {.siteAddresses = {"https://odd.example/", "https://mad.example/", "https://old.example/",
                         "https://gone.example/", "https://good.example/"}});
  const auto fetch = manager.ForceFetchTime(), second = manager.ForceFetchTime();
  ASSERT_TRUE(PlayUntil([&] { return second.Done(); }));
  // 12 March 09:05:07 plus 172800 seconds in the cache is 14 March, and the local offset adds an
  // hour. Both calls share one round, hence five requests for five sites.
  EXPECT_EQ(fetch.Result().Time, DateTime(2025, 3, 14, 10, 5, 7));
  EXPECT_EQ(second.Result().Source, "https://good.example/");
  EXPECT_EQ(net.requests.size(), 5u);
  EXPECT_TRUE(Logged("odd.example"));
  EXPECT_FALSE(Logged("teatime")) << "a site's own words";
}

TEST_F(TimeTest, TheNextWeekdayIsNeverToday) {
  const DateTime friday(2025, 3, 14, 10, 0, 0);
  // Asked on a Friday for Friday, the answer is a week later, at midnight and not at the given
  // 10:00.
  EXPECT_EQ(AppTime::GetNextWeekday(friday, Engine::DayOfWeek::Friday), DateTime(2025, 3, 21));
  EXPECT_EQ(AppTime::GetNextWeekday(friday, Engine::DayOfWeek::Sunday), DateTime(2025, 3, 16));
  EXPECT_EQ(AppTime::GetNextWeekday(friday.AddDays(1), Engine::DayOfWeek::Sunday), DateTime(2025, 3, 16));
  EXPECT_EQ(AppTime::GetLastWeekday(friday, Engine::DayOfWeek::Monday), DateTime(2025, 3, 10));
}

TEST_F(TimeTest, ATesterMovesClockAndTimersKeepsThemAndResetsThem) {
  time.Initialize();
  inventory->ChangeInventoryItemAmount("lives", -3, false);
  const auto menu = Screens::AppTimeDebugMenu::Instance();
  menu->ShowPopup();
  Play(0.3);
  Finger finger(*this);
  finger.Tap("+1 hour");
  Play(1.1);
  // Three of five lives were taken, and the hour gives back two at 30 minutes each.
  EXPECT_EQ(inventory->GetAmountOf("lives"), 4);

  // Only the last entry counts, blank included: zero and text with a trailing letter move nothing.
  // So the kept date is 1 + 9 = 10 March, at 12 + 1 = 13 o'clock.
  for (const char* typed : {"0", "2x", " 9"}) {
    menu->daysFrontInput->SetText(typed);
    finger.Tap("Forward");
  }
  finger.Tap("Keep values");
  AppTime nextLaunch;
  nextLaunch.Initialize();
  EXPECT_EQ(nextLaunch.CurrentDateTime(), DateTime(2026, 3, 10, 13, 0, nextLaunch.CurrentSecond()));

  finger.Tap("Reset days");
  time.Tick();
  EXPECT_EQ(time.CurrentDay(), 1);
  EXPECT_EQ(Engine::Preferences::GetInt("saveTimeValues"), 0);
}

TEST_F(TimeTest, AFreezeHoldsTheCountdownAndARunOutIsToldOnce) {
  int runOuts = 0;
  float reported = -1;
  GameplayCountDownTimer timer(nullptr, {}, [&](float remaining, bool, float, int) { reported = remaining; });
  timer.ResetTimer(3);
  timer.OnStartLevel([&] { ++runOuts; });
  timer.ContinueTimer();
  timer.FreezePowerUp();
  EXPECT_FALSE(timer.CanUseFreezePowerUp());
  // Of these 12 seconds the freeze swallows 10, so 2 of the 3 run off and 1 is left.
  for (int second = 0; second < 12; ++second)
    timer.Tick(1);
  EXPECT_EQ(reported, 1);
  for (int second = 0; second < 3; ++second)
    timer.Tick(1.5f);
  EXPECT_EQ(runOuts, 1);
  timer.AddSecondsToRemainingTime(60);
  // The time left stops at zero: had the 4.5 seconds been taken from 1 in full, adding 60 would
  // give 56.5.
  EXPECT_EQ(reported, 60);
}

TEST(TimeTextTest, RoundsUp) {
  // Rounding up keeps the text from showing zero while time is left. From a minute on the minutes
  // have two digits, and they run past 60 instead of turning into hours: 3725 = 62 * 60 + 5.
  for (const auto& [seconds, text] :
       {std::pair{0.1f, "0:01"}, {45.2f, "0:46"}, {59.5f, "01:00"}, {3725.f, "62:05"}}) {
    EXPECT_EQ(TimeUtilities::GetTimeFormatFromSeconds(seconds), text);
  }
}

}  // namespace
