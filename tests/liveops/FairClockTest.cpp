/*
 * Lets a simulated player live through days in which the device's clock or time zone is moved and
 * put right again, and checks that nothing is gained or lost by it. Each evening the player takes
 * the daily gift, the free spins and what the community offers, starts some timers, and tries
 * again after each move. This is done with a time service that answers at once, late or not at
 * all, and with the moves made during a run or between two runs. One player goes through the whole
 * list of moves, so an error on one day can also show up on later ones.
 */
#include <gtest/gtest.h>

#include "engine/base/Device.h"
#include "liveops/ChallengeShowButton.h"
#include "liveops/daily/DailyRewardController.h"
#include "liveops/daily/DailyRewardMachine.h"
#include "liveops/pass/MonthlyPassController.h"
#include "liveops/wheel/FortuneWheelController.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/time/AppTime.h"
#include "metagame/time/BaseTimerController.h"
#include "platform/time/LocalTimeService.h"
#include "screens/community/CommunityViewController.h"
#include "screens/home/FooterController.h"
#include "screens/lives/LivesBankController.h"
#include "support/EventGame.h"

namespace {

using namespace LiveOps;
using Engine::DateTime;
using Engine::TimeSpan;
using Metagame::InventoryManager;

enum class Service { Prompt, Late, Absent };

// The hours shift the clock itself, its UTC time included. The zone hours change just the local
// offset, as on a journey, where UTC stays right.
struct Move {
  const char* name;
  double hours, zoneHours;
};

constexpr Move Moves[] = {
    {"an hour ahead", 1, 0},     {"an hour back", -1, 0},         {"a day ahead", 24, 0},
    {"a day back", -24, 0},      {"a month ahead", 720, 0},       {"a month back", -720, 0},
    {"a year ahead", 8760, 0},   {"a year back", -8760, 0},       {"eight hours east", 0, 8},
    {"eight hours west", 0, -8}, {"across all time zones", 0, 26}};

// A player who takes every evening what the day gives, and whose clock is then moved and put right again.
// Travellers go twice. Eastwards they are in the next day already, and may have what that gives, once.
class Player {
 public:
  // The game starts at 08:30, and twelve hours to the west make that 20:30 on March 2, which is
  // the first evening.
  Player(Service service, bool restarts)
      : _service(service),
        _restarts(restarts),
        _game({.events = {"DailyReward", "Wheel", "Pass"},
               .date = "2026-03-03T08:30",
               .level = 30,
               .prepare = [this] { SetService(); }}),
        _evening(_game.clock.steady) {
    // From -12 the largest move of 26 hours leads to +14.
    Set(0, -12);  // so that all time zones lie in the east
    _game.Frame();
  }

  void LiveThroughADayWith(const Move& move) {
    ++_day;
    const int taken = TakeAll();
    // Without the service the device's date is believed. If yesterday's move reached the next day,
    // its gift and spin were taken then and nothing is left for today; otherwise there are two.
    if (_service == Service::Absent) EXPECT_EQ(taken, _hasTomorrows ? 0 : 2) << "of each day its own";
    // Read before the clock is moved, so that the loop can tell whether a move has led into the
    // next day.
    const DateTime tomorrow = Metagame::AppTime::Get().CurrentDateTime().Date().AddDays(1);
    _hasTomorrows = false;
    if (_service != Service::Absent) EXPECT_GT(TakeFromCommunity(), 0);
    MonthlyPassController::Get()->CollectStars(1);
    const auto inventory = InventoryManager::Current();
    inventory->ChangeInventoryItemAmount("lives", 5, false);
    // Spending two lives leaves the bank below what it was just given, so the timer that refills
    // it has to run.
    inventory->ChangeInventoryItemAmount("lives", -2, false);
    // The old timer is stopped so that the grant starts from 30 minutes and isn't added to a
    // remainder.
    inventory->GetUnlimitedTimerOf("booster1")->StopTimer();
    inventory->Grant(Metagame::BaseReward::Of("booster1_unlimited", 30));

    // Each move is followed by its opposite. For zones the pair is made twice, to show that a
    // second journey doesn't bring the next day's gift again.
    for (const int way : move.zoneHours == 0 ? std::vector{1, -1} : std::vector{1, -1, 1, -1}) {
      Set(way * move.hours, way * move.zoneHours);
      TakeAll();
      _hasTomorrows |= Metagame::AppTime::Get().CurrentDateTime().Date() == tomorrow;
      EXPECT_EQ(TakeFromCommunity(), 0);
      // Timers may have run out only if the clock itself was moved while the game was closed. In
      // the other cases they must still be running.
      ExpectSoundTimers(move.hours == 0 || !_restarts);
    }
    EXPECT_EQ(MonthlyPassController::Get()->Data().totalStars, _day);

    // Fills the day up to 24 hours by the steady clock, which the moves don't touch. The time that
    // the frames above have used is subtracted, so the evenings don't drift.
    _game.PassTime(24 * 3600 - (_game.clock.steady - _evening));
    _game.Frames(2);
    _evening = _game.clock.steady;
  }

 private:
  void SetService() {
    auto& time = Platform::LocalTimeService::Get();
    // Tells the service by how many seconds the device is wrong, so that its answer stays the true
    // time: a clock one hour ahead gives 3600. Zone moves don't appear here, as they leave UTC
    // alone.
    time.deviceIsAhead = _hoursAhead * 3600;
    time.seconds = _service == Service::Late ? 4 : 0;
    time.present = _service != Service::Absent;
  }

  void Set(double hours, double zoneHours) {
    // With restarts the clock changes while the game is closed, so the game can't see the jump
    // happen and just finds another time when it starts.
    if (_restarts) _game.Quit();
    _hoursAhead += hours;
    _game.clock.utcTicks += TimeSpan::FromHours(hours).Ticks();
    _game.clock.localOffsetTicks += TimeSpan::FromHours(zoneHours).Ticks();
    if (_restarts) _game.Start();
  }

  // Before the time has come, too.
  int TakeAll() {
    // Tried once before the time is settled and once after. Both are added up, so something given
    // too early would show as one too many.
    int taken = TakeGift() + TakeSpin();
    while (!Metagame::AppTime::Get().IsSettled())
      _game.Frame(0.1);
    _game.Frames(2);
    taken += TakeGift() + TakeSpin();
    if (_service != Service::Absent) ExpectOfEachDayItsOwn(taken);
    return taken;
  }

  void ExpectOfEachDayItsOwn(int taken) {
    _taken += taken;
    // The latest date reached never goes back, so a return to the west doesn't lower what the
    // player may have had.
    _latest = std::max(_latest, Metagame::AppTime::Get().CurrentDateTime().Date());
    const int days = (_latest - DateTime(2026, 3, 1)).Days();
    // One gift and one free spin for each date reached. On March 2 that makes 2. Eight hours east
    // of 20:30 it is already March 3, which makes 4, and the next evening, also on March 3, adds
    // nothing.
    EXPECT_EQ(_taken, 2 * days) << "gifts and spins by " << _latest.ToString();
    EXPECT_EQ(DailyRewardController::Get()->Data().currentDailyRewardsStreak, days);
  }

  static bool IsOffered(const BaseChallengeController& event) {
    return event.GetChallengeHomeButton()->IShouldBeActiveNow;
  }
  static int TakeGift() {
    DailyRewardController& gift = *DailyRewardController::Get();
    if (!IsOffered(gift) || gift.IsClaimedToday()) return 0;
    // Calls the button's handler directly, and the return value then tells whether the claim went
    // through.
    dynamic_cast<DailyRewardMachine&>(*gift.machine).claimButton->onClick();
    return gift.IsClaimedToday();
  }
  // Spins for a video, too; only the free ones count.
  static int TakeSpin() {
    FortuneWheelController& wheel = *FortuneWheelController::Get();
    if (!IsOffered(wheel) || !wheel.HasAvailableSpins()) return 0;
    // Read before the spin, which uses up what it asks about.
    const bool isFree = wheel.HasAvailableFreeSpins();
    wheel.Data().BeginSpin(wheel.Now());
    wheel.SetCurrentSpin(wheel.Data().currentSpin + 1);
    return isFree;
  }

  // Lives that were sent, and others who could be helped.
  static int TakeFromCommunity() {
    Screens::CommunityViewController& page = *Screens::FooterController::Get()->communityView;
    page.RefreshView();
    Screens::LivesBankDataManager& bank = *Screens::LivesBankController::Get()->challengeDataManager;
    int taken = 0;
    // Loops over a copy, since removing a life changes the list that the bank holds.
    for (const auto& life : std::vector(bank.GetLivesHeld())) {
      bank.RemoveLife(life);
      ++taken;
    }
    for (const auto& request : std::vector(page.requestSystem->BotRequests())) {
      if (request->UserResponded) continue;
      page.requestSystem->UserHelpedRequest(request);
      ++taken;
    }
    if (page.canAskButton->Object().ActiveSelf() && Metagame::AppTime::Get().OnlineTimeConnected()) {
      page.canAskButton->onClick();
      // Sets five answers to come an hour after the request. None is there during this evening's
      // moves, but they have arrived by the next, when the player must find something to take.
      page.requestSystem->PlayerRequest()->BotResponsesInSecondsSinceStart.assign(5, 3600);
      page.requestSystem->Save();
    }
    return taken;
  }

  static void ExpectSoundTimers(bool mustRun) {
    const auto inventory = InventoryManager::Current();
    for (const auto& timer :
         {inventory->GetSpecialTimerOfLives(), inventory->GetUnlimitedTimerOf("booster1")}) {
      // Both timers last 30 minutes at the most. More would mean that a move back had lengthened
      // one, and less than 28 that a move ahead had used it up.
      EXPECT_LE(timer->TimeRemaining().TotalMinutes(), 30) << timer->timerDataKey;
      if (mustRun) EXPECT_GT(timer->TimeRemaining().TotalMinutes(), 28) << timer->timerDataKey;
    }
    EXPECT_GE(inventory->GetAmountOf("lives"), 3);
  }

  // The game's prepare step calls SetService, which reads the service and the hours ahead, so
  // those are declared before the game. The evening is read from the game's clock and comes after
  // it.
  Service _service;
  bool _restarts, _hasTomorrows = false;
  double _hoursAhead = 0;
  int _day = 0, _taken = 0;
  DateTime _latest;
  EventGame _game;
  double _evening;
};

class FairClock : public testing::TestWithParam<Service> {};

TEST_P(FairClock, WhateverItShowedADayLaterAllIsAsItShouldBe) {
  for (const bool restarts : {false, true}) {
    // Made anew for both ways of moving, but kept for all the moves, so the days, stars and
    // streaks add up over the list.
    Player player(GetParam(), restarts);
    for (const Move& move : Moves) {
      SCOPED_TRACE(std::string(move.name) + (restarts ? ", between runs" : ", within one"));
      player.LiveThroughADayWith(move);
    }
  }
}

// Gives the cases readable names. The framework takes letters, digits and underscores there, so no
// spaces.
std::string NameOf(const testing::TestParamInfo<Service>& service) {
  return service.param == Service::Prompt ? "Prompt" : service.param == Service::Late ? "Late" : "Absent";
}

INSTANTIATE_TEST_SUITE_P(TimeService, FairClock,
                         testing::Values(Service::Prompt, Service::Late, Service::Absent), NameOf);

}  // namespace
