#include <gtest/gtest.h>

#include <set>

#include "engine/storage/Preferences.h"
#include "liveops/daily/DailyRewardController.h"
#include "liveops/endless/EndlessSaleController.h"
#include "liveops/gems/GemChallengeController.h"
#include "liveops/jigsaw/JigsawController.h"
#include "liveops/pass/MonthlyPassController.h"
#include "liveops/pickone/PickOneSaleController.h"
#include "liveops/puzzlesale/PuzzleSaleController.h"
#include "liveops/race/CarRaceController.h"
#include "liveops/renovation/RenovateController.h"
#include "liveops/river/RiverAdventureController.h"
#include "liveops/tournament/TournamentController.h"
#include "liveops/tournament/TournamentMachine.h"
#include "liveops/weekly/WeeklyChallengeController.h"
#include "liveops/wheel/FortuneWheelController.h"
#include "support/EventGame.h"

namespace {

using namespace LiveOps;
using Engine::DateTime;

constexpr const char *Wednesday = "2026-03-11T12:00", *Saturday = "2026-03-14T12:00";

// An event in the middle of its period, and what the player has there.
struct Case {
  const char *event, *date;
  std::function<void()> play;
  std::function<std::string()> progress;
  const char* afterItsEnd = nullptr;  // what is left of it once the end was shown and has paid
};

std::string Text(auto... numbers) {
  return ((std::to_string(numbers) + " ") + ...);
}

void Meet(BaseChallengeController& event) {
  event.GetDataManager().SetFirstTimeShowing(false);
}

void JoinTournament(int tokens) {
  Tournament::TournamentController::Get()->ActivateTournament();
  Tournament::TournamentController::Get()->tournamentMachine->IncreaseToken(tokens);
}

const Case Cases[] = {{"Weekly", Wednesday,
                       [] {
                         Meet(*WeeklyChallengeController::Get());
                         WeeklyChallengeController::Get()->NotifyCollectableObtained(12, 0);
                       },
                       [] {
                         const WeeklyStanding standing = WeeklyChallengeController::Get()->Standing();
                         return Text(standing.tier, standing.collected);
                       }},
                      {"Gems", Wednesday,
                       [] {
                         GemChallengeController::Get()->OnActivateChallenge();
                         GemChallengeController::Get()->CollectGems(3, true);
                       },
                       [] { return Text(GemChallengeController::Get()->Data().tokensHeld); }},
                      {"Pass", Wednesday,
                       [] {
                         MonthlyPassController::Get()->Activate();
                         MonthlyPassController::Get()->CollectStars(30);
                         MonthlyPassController::Get()->ClaimReward(1, {}, false);
                       },
                       [] {
                         auto& pass = MonthlyPassController::Get()->Data();
                         return Text(pass.totalStars, pass.inProgressTier, pass.GetTierData(1).baseCollected);
                       }},
                      {"River", Wednesday,
                       [] {
                         RiverAdventureController::Get()->OfferAdventure();
                         RiverAdventureController::Get()->ActivateRiverAdventure(false);
                         RiverAdventureController::Get()->Data().Advance();
                       },
                       [] {
                         auto& river = RiverAdventureController::Get()->Data();
                         return Text(river.currentScore, river.RaceStarted(), river.showWhatYouLose);
                       }},
                      {"Race", Saturday,
                       [] {
                         CarRaceController::Get()->PresentRace();
                         CarRaceController::Get()->StartRace(false);
                         CarRaceController::Get()->CanMoveForward(true);
                       },
                       [] {
                         auto& race = CarRaceController::Get()->Data();
                         return Text(race.currentScore, race.RaceStarted(), race.currentLevel, race.attempt);
                       }},
                      {"Tournament", Saturday, [] { JoinTournament(7); },
                       [] {
                         auto& cup = Tournament::TournamentController::Get()->Data();
                         return Text(cup.tokensHeld, cup.isExpired, cup.isCompleted);
                       },
                       "7 0 1 "},
                      {"Renovation", Wednesday,
                       [] {
                         RenovateController& site = *RenovateController::Get();
                         site.OnOffered();
                         site.Activate();
                         site.Data().SetTier(1);
                         site.Data().IncreaseStepAmount(2, 3);
                       },
                       [] {
                         auto& site = RenovateController::Get()->Data();
                         return site.GetSelectedEvent() +
                                Text(site.tierSave.tierNumber, site.GetAmountOfStep(2), site.isExpired);
                       }},
                      {"Jigsaw", Wednesday,
                       [] {
                         JigsawController::Get()->OnOffered();
                         JigsawController::Get()->Activate();
                         JigsawController::Get()->Data().SetAmountOfAvailablePieces(4);
                         JigsawController::Get()->Data().PlaceRandomPiece();
                       },
                       [] {
                         auto& puzzle = JigsawController::Get()->Data();
                         return Text(puzzle.PlacedCount(), puzzle.availablePieces, puzzle.isExpired);
                       }},
                      {"PuzzleSale", Saturday,
                       [] {
                         PuzzleSaleController::Get()->Activate();
                         PuzzleSaleController::Get()->Data().SetPiecesClaimed(2);
                       },
                       [] { return Text(PuzzleSaleController::Get()->Data().GetPiecesClaimed()); }},
                      {"EndlessSale", Wednesday,
                       [] {
                         EndlessSaleController::Get()->Activate();
                         EndlessSaleController::Get()->Data().SetPiecesClaimed(3);
                       },
                       [] { return Text(EndlessSaleController::Get()->Data().GetPiecesClaimed()); }},
                      {"PickOne", Wednesday,
                       [] {
                         PickOneSaleController::Get()->Activate();
                         PickOneSaleController::Get()->OnComplete();
                       },
                       [] { return Text(PickOneSaleController::Get()->Data().isCompleted); }},
                      {"DailyReward", Wednesday,
                       [] { DailyRewardController::Get()->Data().Claim(DailyRewardController::Now(), true); },
                       [] {
                         auto& gift = *DailyRewardController::Get();
                         return Text(gift.IsClaimedToday(), gift.Data().currentDailyRewardsStreak);
                       }},
                      {"Wheel", Wednesday,
                       [] {
                         FortuneWheelController::Get()->Data().BeginSpin(FortuneWheelController::Now());
                         FortuneWheelController::Get()->SetCurrentSpin(1);
                       },
                       [] { return Text(FortuneWheelController::Get()->HasAvailableFreeSpins()); }}};

struct Move {
  const char* name;
  int days, months;
};
constexpr Move Moves[] = {
    {"a day", 1, 0}, {"a week", 7, 0}, {"a month", 0, 1}, {"two months", 0, 2}, {"a year", 0, 12}};

std::string DateAfter(DateTime date, const Move& move, int times = 1) {
  return date.AddDays(times * move.days).AddMonths(times * move.months).ToString("yyyy-MM-ddTHH:mm");
}

// All that run on that day.
std::vector<Case> CasesOf(const std::string& date) {
  std::vector<Case> cases;
  std::ranges::copy_if(Cases, std::back_inserter(cases), [&](const Case& c) { return c.date == date; });
  return cases;
}

class EveryEvent : public testing::TestWithParam<const char*> {};

TEST_P(EveryEvent, LosesAndGivesNothingByAStartUnderAWrongClock) {
  std::vector<Case> cases = CasesOf(GetParam());
  EventGame::Options options{
      .date = GetParam(),
      .level = 52,
      .profiles = {R"({"records": {"WelcomeBackBonusConfiguration": {"welcomeBackBonusRewards": []}}})"},
      .saved = [] {
        Engine::Preferences::SetString(
            JigsawDataManager::KEY_FOR_SAVE,
            R"({"EventActivated":true,"ProperActivationDate":"2026-03-01T00:00:00"})");
      }};
  for (const Case& c : cases)
    options.events.emplace_back(c.event);
  EventGame game(options);
  game.Play(1);
  std::map<std::string, std::string> progress;
  for (const Case& c : cases) {
    const std::string before = c.progress();
    c.play();
    progress[c.event] = c.progress();
    ASSERT_NE(progress[c.event], before) << c.event << " isn't on";
  }
  game.Play(1);
  auto owned = EventGame::Owned();

  const DateTime date = DateTime::Parse(GetParam());
  for (const int way : {1, -1}) {
    for (const Move& move : Moves) {
      SCOPED_TRACE(std::string(move.name) + (way > 0 ? " ahead" : " behind"));
      game.ReturnAt(DateAfter(date, move, way));
      game.DismissPopups();
      game.ReturnAt(GetParam());
      game.Play(1);
      for (Case& c : cases) {
        if (c.afterItsEnd && move.days == 7) {
          progress[c.event] = std::exchange(c.afterItsEnd, nullptr);
          EXPECT_NE(std::exchange(owned, EventGame::Owned()), EventGame::Owned()) << "paid, this once";
        }
        EXPECT_EQ(c.progress(), progress[c.event]) << c.event;
      }
      EXPECT_EQ(EventGame::Owned(), owned);
    }
  }
}

INSTANTIATE_TEST_SUITE_P(Periods, EveryEvent, testing::Values(Wednesday, Saturday),
                         [](const auto& info) { return info.param == Saturday ? "Saturday" : "Wednesday"; });

TEST(Periods, ATravellerKeepsTheNewWeekAndTheOldOneIsNotForgotten) {
  EventGame game({.events = {"Weekly"}, .date = "2026-03-15T20:00", .level = 30});
  WeeklyChallengeController& weekly = *WeeklyChallengeController::Get();
  const auto collect = [&](int tokens) {
    Meet(weekly);
    weekly.NotifyCollectableObtained(tokens, 0);
  };
  collect(2);
  game.StayUntil("2026-03-16T01:00");
  EXPECT_EQ(weekly.Standing().collected, 0);
  collect(1);
  for (const double hours : {-8, 0}) {
    game.clock.localOffsetTicks = Engine::TimeSpan::FromHours(hours).Ticks();
    game.Frames(2);
    EXPECT_EQ(weekly.Standing().collected, 1) << "after a flight west, and back home";
  }
  game.ReturnAt("2026-03-15T21:00");
  EXPECT_EQ(WeeklyChallengeController::Get()->Standing().collected, 2) << "Monday was the clock's mistake";
}

TEST(Periods, AnEndIsShownAndPaysAlsoWhenAWrongClockHasSeenTheNextPeriod) {
  EventGame game({.events = {"Tournament"}, .date = "2026-03-14T12:00", .level = 52});
  for (const char* date : {"2026-03-21T12:00", "2026-03-14T12:00"})
    game.ReturnAt(date);
  JoinTournament(7);
  const auto before = EventGame::Owned();
  game.ReturnAt("2026-03-21T12:00");
  game.DismissPopups();
  EXPECT_FALSE(EventGame::GainedSince(before).empty());
}

TEST(Periods, WhatBeganUnderAClockThatWasAYearAheadEndsWithTheWeekInWhichItGoesOn) {
  for (const Case& c : Cases) {
    if (!std::set<std::string>{"River", "Race", "Tournament"}.contains(c.event)) continue;
    SCOPED_TRACE(c.event);
    const DateTime date = DateTime::Parse(c.date);
    EventGame game({.events = {c.event}, .date = DateAfter(date, {"", 364, 0}), .level = 52});
    c.play();
    const std::string progress = c.progress();
    game.ReturnAt(c.date);
    EXPECT_EQ(c.progress(), progress);
    game.ReturnAt(DateAfter(date, {"", 7, 0}));
    game.DismissPopups();
    EXPECT_NE(c.progress(), progress);
  }
}

TEST(Periods, WhatCameBackOnceDoesNotComeBackAgain) {
  EventGame game({.events = {"Tournament"}, .date = "2026-03-14T12:00", .level = 52});
  for (const char* date : {"2020-01-04T12:00", "2020-01-11T12:00", "2026-03-14T12:00"})
    game.ReturnAt(date);  // an empty battery, for two weeks
  JoinTournament(7);
  game.ReturnAt("2026-03-14T11:00");
  EXPECT_EQ(Tournament::TournamentController::Get()->Data().tokensHeld, 7);
}

}  // namespace
