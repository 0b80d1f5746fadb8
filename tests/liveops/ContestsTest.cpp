/*
 * Simulates many weeks of play to check that the contests can be won at different paces and that
 * better results bring better prizes. Schedules of wins are turned into minutes and played against
 * the bots that the game itself generates, in a race or a tournament, and Share gives the fraction
 * of weeks in which a goal is reached. The other tests compare the worth of the prizes and the
 * odds of the wheel. Settings come from the shipped records, so a change of balance there can make
 * these tests fail.
 */
#include <gtest/gtest.h>

#include <functional>

#include "engine/base/Random.h"
#include "engine/storage/Records.h"
#include "engine/values/TimeSpan.h"
#include "liveops/common/RenovateRewardItem.h"
#include "liveops/race/CarRaceBotController.h"
#include "liveops/race/CarRaceProperties.h"
#include "liveops/river/RiverAdventureProperties.h"
#include "liveops/river/views/RiverAdventureViewWinner.h"
#include "liveops/tournament/TournamentBotController.h"
#include "liveops/tournament/TournamentProperties.h"
#include "liveops/wheel/FortuneWheelProperties.h"
#include "support/WholeGame.h"
#include "support/Worth.h"

// Whether those who play can win: one level a day, three visits of four levels, or thirty levels on a Sunday.
namespace {

using namespace LiveOps;
using Engine::Records;

// With 400 weeks the standard error of a share is at most 0.025, so a result close to its limit
// can tip over after a small change.
constexpr int Weeks = 400;

// The minutes since Friday's midnight at which the player wins a level.
using Wins = std::vector<int>;
constexpr int Day = 24 * 60, Hour = 60;

// Gives the wins in rising order as long as the hours rise, which the race relies on. Levels come
// three minutes apart: the first one at 14:00 on day 2 is won at 2 * 1440 + 14 * 60 + 3 = 3723.
Wins Visits(int firstDay, int lastDay, const std::vector<int>& hours, int levels) {
  Wins wins;
  for (int day = firstDay; day <= lastDay; ++day) {
    for (const int hour : hours) {
      for (int level = 1; level <= levels; ++level)
        wins.push_back(day * Day + hour * Hour + 3 * level);
    }
  }
  return wins;
}
Wins OneADay() {
  return Visits(0, 3, {19}, 1);
}
// Four days with three visits of four levels make 48 wins.
Wins ThreeVisits() {
  return Visits(0, 3, {8, 13, 20}, 4);
}
Wins SundayOnly() {
  return Visits(2, 2, {14}, 30);
}

double Share(const std::function<bool()>& succeeds) {
  int count = 0;
  for (int week = 0; week < Weeks; ++week) {
    // The number of the week is the seed, so a run can be repeated exactly and different goals are
    // tried on the same weeks.
    Engine::Random::Seed(week);
    count += succeeds();
  }
  return double(count) / Weeks;
}

// The races of one weekend, one after another; a lost one begins again with the next visit. Gives how many
// are won.
int RacesWon(const Wins& wins) {
  const auto race = Records::Get<CarRaceProperties>();
  int tier = 1, score = 0;
  std::int64_t end = 0;  // when the first rival is through
  const auto ticks = [](int minute) { return minute * Engine::TimeSpan::TicksPerMinute; };
  for (const int minute : wins) {
    // Saturday and Sunday are the days 1 and 2, or minutes 1440 to 4319. Of the four wins of
    // OneADay just two fall into them.
    const bool isWeekend = minute >= Day && minute < 3 * Day;
    if (!isWeekend || tier > race->TierCount()) continue;
    const TierOptions& options = race->GetTierSettings(tier);
    // Begins a race when none is running or when the first rival was through before this win. In
    // the second case the win isn't lost: it counts as the first of the new race.
    if (score == 0 || ticks(minute) > end) {
      score = 0;
      end = std::numeric_limits<std::int64_t>::max();
      for (const CarBot& bot :
           CarRaceBotController::GenerateBotData(options.requiredWins, ticks(minute - 3), options))
        end = std::min(end, bot.FinishTime());
    }
    // Reaching the required wins in time takes the tier. The score of 0 then makes the next win
    // start a race of the next tier with new rivals.
    if (++score < options.requiredWins) continue;
    score = 0;
    ++tier;
  }
  return tier - 1;
}

// From 0.
int PlaceInTheTournament(Wins wins, int levelsADay) {
  using Bots = Tournament::TournamentBotController;
  const DateHandler window = Records::Get<Tournament::TournamentProperties>()->dateSettings.at(0);
  // Moves the origin from Friday's midnight to the hour the tournament opens, since the bots and
  // the duration are counted from there.
  for (int& minute : wins)
    minute -= window.activationTimeHour * Hour;
  const auto played =
      std::ranges::count_if(wins, [&](int minute) { return minute < window.durationHours * Hour; });
  // The fraction is cut off: 48 levels give 139.2 and so 139 stars.
  const int stars =
      static_cast<int>(2.9 * static_cast<double>(played));  // who is at ease seldom gets less than three
  // The player joins with the first win, but not before the first hour is over.
  const int joined = std::max(wins.front(), 60);
  std::vector<Tournament::Bot> entries = Bots::GenerateBotData(2 * levelsADay, joined, window);
  // The player is put last and read from there after the ranking, so this depends on the entries
  // keeping their order while their ranks are filled in.
  entries.push_back({.botName = "me", .score = stars, .isPlayer = true});
  // Here the times are in seconds, hence the 60 on both.
  Bots::CalculateBots(entries, window.durationHours * Hour * 60, joined * 60);
  return entries.back().rank;
}

TEST(Contests, CanBeWonAtEveryPace) {
  WholeGame game({.level = 60, .asShipped = true});
  // The shares are worked out while this table is built, so the game above has to exist by then. A
  // least share of 0.8 asks for 320 of the 400 weeks.
  const struct {
    const char* what;
    double share, least;
  } chances[] = {
      {"one a day, the first race", Share([] { return RacesWon(OneADay()) >= 1; }), 0.8},
      {"three visits, the second race", Share([] { return RacesWon(ThreeVisits()) >= 2; }), 0.8},
      {"three visits, the last race",
       Share([] { return RacesWon(ThreeVisits()) == Records::Get<CarRaceProperties>()->TierCount(); }), 0.5},
      {"three visits, first in the tournament",
       Share([] { return PlaceInTheTournament(ThreeVisits(), 12) == 0; }), 0.25},
      {"a Sunday's thirty levels, among the first three",
       Share([] { return PlaceInTheTournament(SundayOnly(), 30) < 3; }), 0.25},
  };
  for (const auto& chance : chances) {
    EXPECT_GE(chance.share, chance.least) << chance.what;
  }
}

TEST(Contests, WhoStaysOnTheRiverWinsMoreThanTheLastBoatBrings) {
  WholeGame game({.asShipped = true});
  const auto river = Records::Get<RiverAdventureProperties>();
  double prizes = 0;
  for (int week = 0; week < Weeks; ++week, game.PassDays(7))  // each draw follows the clock
    prizes += RiverAdventureViewWinner::ShareOf(1 + river->GetNumberOfBotsBasedOnProbability());
  // The player is counted along with the bots who share the prize. The average has to be at least
  // twice the worth of the rewards of the last tier.
  EXPECT_GE(prizes / Weeks, 2 * WorthOf(river->tier14Rewards));
}

TEST(Contests, WhoGetsFurtherWinsMore) {
  WholeGame game({.asShipped = true});
  const auto tournament = Records::Get<Tournament::TournamentProperties>();
  const auto race = Records::Get<CarRaceProperties>();
  const auto river = Records::Get<RiverAdventureProperties>();
  const auto expectRising = [](const std::string& contest, int steps, const auto& prizeOf) {
    double last = 0;
    for (int step = 1; step <= steps; ++step) {
      const double worth = WorthOf(prizeOf(step));
      // The exchange stores the new worth and returns the previous one, so each step is compared
      // with the one before. The first is compared with 0 and must be worth something.
      EXPECT_GT(worth, std::exchange(last, worth)) << contest << step;
    }
  };
  // Places count from 0 and the first is the best, so the steps run backwards: step 1 is place 3
  // and step 4 is place 0.
  expectRising("tournament", 4, [&](int step) { return tournament->RewardsOf(4 - step); });
  expectRising("race", race->TierCount(), [&](int step) { return race->GetTierSettings(step).tierRewards; });
  expectRising("river", 2, [&](int step) { return step == 1 ? river->tier7Rewards : river->tier14Rewards; });
  // The records are found by name, with the step added to the ladder: RenovationTier1 to
  // RenovationTier5 and JigsawTier1 to JigsawTier3.
  for (const auto& [ladder, steps] : {std::pair("RenovationTier", 5), std::pair("JigsawTier", 3)})
    expectRising(ladder, steps, [&](int step) {
      return Records::Get<RenovateJigsawRewardLwk>(ladder + std::to_string(step))->rewards;
    });
}

TEST(Contests, TheWheelGivesEveryPrizeAndVipABetterChestNoLessOften) {
  WholeGame game({.asShipped = true});
  const auto properties = Records::Get<FortuneWheelProperties>();
  const FortuneWheelConfiguration& wheel = properties->configuration;
  // The chance to get a slot at least once in a day, found as 1 minus the chance to miss it on
  // each spin. With a weight of 1 out of 4 on two spins it is 1 - 0.75 * 0.75 = 0.4375.
  const auto chanceOfTheDay = [&](const FortuneWheelSlot& wanted, bool isVip) {
    double missed = 1;
    // As a number isVip is 0 or 1, so the additional spins count for VIPs alone.
    for (int spin = 0; spin < wheel.maxSpinsPerDay + isVip * wheel.vipSpinsPerDay; ++spin) {
      // Summed anew for each spin, because the weights may change with the number of the spin.
      int all = 0;
      for (const FortuneWheelSlot& slot : wheel.forWheelSlots)
        all += slot.WeightFor(spin, isVip);
      missed *= 1 - double(wanted.WeightFor(spin, isVip)) / all;
    }
    return 1 - missed;
  };
  EXPECT_EQ(wheel.forWheelSlots.size(), properties->slotRewards.size() + 1)
      << "a slot for each prize, and the chest";
  for (const FortuneWheelSlot& slot : wheel.forWheelSlots) {
    // Fails for a slot whose weight is 0 on all spins of the day, a prize that is shown but can't
    // be won.
    EXPECT_GT(chanceOfTheDay(slot, false), 0);
    EXPECT_GT(chanceOfTheDay(slot, true), 0);
  }
  const FortuneWheelSlot& chest = wheel.forWheelSlots.at(wheel.GetChestIndex());
  EXPECT_GE(chanceOfTheDay(chest, true), chanceOfTheDay(chest, false));
  for (int wins = 0; wins < 3; ++wins)
    EXPECT_GE(WorthOf(properties->vipChestReward.After(wins)),
              WorthOf(properties->regularChestReward.After(wins)));
}

}  // namespace
