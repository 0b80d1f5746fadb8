#include <gtest/gtest.h>

#include "engine/base/Device.h"
#include "liveops/ChallengeShowButton.h"
#include "liveops/dailyreward/DailyRewardController.h"
#include "liveops/dailyreward/DailyRewardMachine.h"
#include "liveops/pass/MonthlyPassController.h"
#include "liveops/wheel/FortuneWheelController.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/time/AppTime.h"
#include "metagame/time/BaseTimerController.h"
#include "platform/time/LocalTimeService.h"
#include "support/EventGame.h"

namespace {

using namespace LiveOps;
using Engine::TimeSpan;
using Metagame::InventoryManager;

enum class Service { Prompt, Late, Absent };

struct Move {
  const char* name;
  double hours, zoneHours;
};

constexpr Move Moves[] = {{"an hour ahead", 1, 0},    {"an hour back", -1, 0},   {"a day ahead", 24, 0},
                          {"a day back", -24, 0},     {"a month ahead", 720, 0}, {"a month back", -720, 0},
                          {"a year ahead", 8760, 0},  {"a year back", -8760, 0}, {"eight hours east", 0, 8},
                          {"eight hours west", 0, -8}};

// A player who takes every day at noon what the day gives, and whose clock is then moved and put right again.
class Player {
 public:
  Player(Service service, bool restarts)
      : _service(service),
        _restarts(restarts),
        _game({.events = {"DailyReward", "Wheel", "Pass"},
               .date = "2026-03-02T12:00",
               .level = 30,
               .prepare = [this] { SetService(); }}),
        _noon(_game.clock.steady) {}

  void LiveThroughADayWith(const Move& move) {
    ++_day;
    EXPECT_EQ(TakeAll(), 2) << "yesterday's clock still counts";
    if (_service != Service::Absent)
      EXPECT_EQ(DailyRewardController::Get()->Data().currentDailyRewardsStreak, _day);
    MonthlyPassController::Get()->CollectStars(1);
    const auto inventory = InventoryManager::Current();
    inventory->ChangeInventoryItemAmount("lives", 5, false);
    inventory->ChangeInventoryItemAmount("lives", -2, false);
    inventory->GetUnlimitedTimerOf("booster1")->StopTimer();
    inventory->Grant(Metagame::BaseReward::Of("booster1_unlimited", 30));

    Set(move.hours, move.zoneHours);
    const int again = TakeAll();
    ExpectSoundTimers(move.hours == 0 || !_restarts);
    Set(-move.hours, -move.zoneHours);
    const int andAgain = TakeAll();
    ExpectSoundTimers(move.hours == 0 || !_restarts);
    if (_service != Service::Absent) EXPECT_EQ(again + andAgain, 0) << "taken twice beside a trusted time";
    EXPECT_EQ(MonthlyPassController::Get()->Data().totalStars, _day);

    _game.PassTime(24 * 3600 - (_game.clock.steady - _noon));
    _game.Frames(2);
    _noon = _game.clock.steady;
  }

 private:
  void SetService() {
    auto& time = Platform::LocalTimeService::Get();
    time.deviceIsAhead = _hoursAhead * 3600;
    time.seconds = _service == Service::Late ? 4 : 0;
    time.present = _service != Service::Absent;
  }

  void Set(double hours, double zoneHours) {
    if (_restarts) _game.Quit();
    _hoursAhead += hours;
    _game.clock.utcTicks += TimeSpan::FromHours(hours).Ticks();
    _game.clock.localOffsetTicks += TimeSpan::FromHours(zoneHours).Ticks();
    if (_restarts) _game.Start();
  }

  // Before the time has come, too.
  int TakeAll() {
    int taken = TakeGift() + TakeSpin();
    while (!Metagame::AppTime::Get().IsSettled())
      _game.Frame(0.1);
    _game.Frames(2);
    return taken + TakeGift() + TakeSpin();
  }

  static bool IsOffered(const BaseChallengeController& event) {
    return event.GetChallengeHomeButton()->IShouldBeActiveNow;
  }
  static int TakeGift() {
    DailyRewardController& gift = *DailyRewardController::Get();
    if (!IsOffered(gift) || gift.IsClaimedToday()) return 0;
    dynamic_cast<DailyRewardMachine&>(*gift.machine).claimButton->onClick();
    return gift.IsClaimedToday();
  }
  static int TakeSpin() {
    FortuneWheelController& wheel = *FortuneWheelController::Get();
    if (!IsOffered(wheel) || !wheel.HasAvailableFreeSpins()) return 0;
    wheel.Data().BeginSpin(wheel.Now());
    wheel.SetCurrentSpin(1);
    return 1;
  }

  static void ExpectSoundTimers(bool mustRun) {
    const auto inventory = InventoryManager::Current();
    for (const auto& timer :
         {inventory->GetSpecialTimerOfLives(), inventory->GetUnlimitedTimerOf("booster1")}) {
      EXPECT_LE(timer->TimeRemaining().TotalMinutes(), 30) << timer->timerDataKey;
      if (mustRun) EXPECT_GT(timer->TimeRemaining().TotalMinutes(), 28) << timer->timerDataKey;
    }
    EXPECT_GE(inventory->GetAmountOf("lives"), 3);
  }

  Service _service;
  bool _restarts;
  double _hoursAhead = 0;
  int _day = 0;
  EventGame _game;
  double _noon;
};

class FairClock : public testing::TestWithParam<Service> {};

TEST_P(FairClock, WhateverItShowedADayLaterAllIsAsItShouldBe) {
  for (const bool restarts : {false, true}) {
    Player player(GetParam(), restarts);
    for (const Move& move : Moves) {
      SCOPED_TRACE(std::string(move.name) + (restarts ? ", between runs" : ", within one"));
      player.LiveThroughADayWith(move);
    }
  }
}

std::string NameOf(const testing::TestParamInfo<Service>& service) {
  return service.param == Service::Prompt ? "Prompt" : service.param == Service::Late ? "Late" : "Absent";
}

INSTANTIATE_TEST_SUITE_P(TimeService, FairClock,
                         testing::Values(Service::Prompt, Service::Late, Service::Absent), NameOf);

}  // namespace
