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

// An event in the middle of its period, and what the player has there.
struct Case {
  const char* event;
  const char* date;
  std::function<void(EventGame&)> play;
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

const Case Cases[] = {
    {"Weekly", "2026-03-11T12:00",
     [](EventGame&) {
       Meet(*WeeklyChallengeController::Get());
       WeeklyChallengeController::Get()->NotifyCollectableObtained(12, 0);
     },
     [] {
       const WeeklyStanding standing = WeeklyChallengeController::Get()->Standing();
       return Text(standing.tier, standing.collected);
     }},
    {"Gems", "2026-03-12T12:00",
     [](EventGame&) {
       GemChallengeController::Get()->OnActivateChallenge();
       GemChallengeController::Get()->CollectGems(3, true);
     },
     [] { return Text(GemChallengeController::Get()->Data().tokensHeld); }},
    {"Pass", "2026-03-12T12:00",
     [](EventGame&) {
       MonthlyPassController::Get()->Activate();
       MonthlyPassController::Get()->CollectStars(30);
       MonthlyPassController::Get()->ClaimReward(1, {}, false);
     },
     [] {
       auto& pass = MonthlyPassController::Get()->Data();
       return Text(pass.totalStars, pass.inProgressTier, pass.GetTierData(1).baseCollected);
     }},
    {"River", "2026-03-11T12:00",
     [](EventGame&) {
       RiverAdventureController::Get()->OfferAdventure();
       RiverAdventureController::Get()->ActivateRiverAdventure(false);
       RiverAdventureController::Get()->Data().Advance();
     },
     [] {
       auto& river = RiverAdventureController::Get()->Data();
       return Text(river.currentScore, river.RaceStarted(), river.showWhatYouLose);
     }},
    {"Race", "2026-03-14T12:00",
     [](EventGame&) {
       CarRaceController::Get()->PresentRace();
       CarRaceController::Get()->StartRace(false);
       CarRaceController::Get()->CanMoveForward(true);
     },
     [] {
       auto& race = CarRaceController::Get()->Data();
       return Text(race.currentScore, race.RaceStarted(), race.currentLevel, race.attempt);
     }},
    {"Tournament", "2026-03-14T12:00", [](EventGame&) { JoinTournament(7); },
     [] {
       auto& cup = Tournament::TournamentController::Get()->Data();
       return Text(cup.tokensHeld, cup.isExpired, cup.isCompleted);
     },
     "7 0 1 "},
    {"Renovation", "2026-03-12T12:00",
     [](EventGame&) {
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
    {"Jigsaw", "2026-03-11T12:00",
     [](EventGame&) {
       JigsawController::Get()->OnOffered();
       JigsawController::Get()->Activate();
       JigsawController::Get()->Data().SetAmountOfAvailablePieces(4);
       JigsawController::Get()->Data().PlaceRandomPiece();
     },
     [] {
       auto& puzzle = JigsawController::Get()->Data();
       return Text(puzzle.PlacedCount(), puzzle.availablePieces, puzzle.isExpired);
     }},
    {"PuzzleSale", "2026-03-13T12:00",
     [](EventGame&) {
       PuzzleSaleController::Get()->Activate();
       PuzzleSaleController::Get()->Data().SetPiecesClaimed(2);
     },
     [] { return Text(PuzzleSaleController::Get()->Data().GetPiecesClaimed()); }},
    {"EndlessSale", "2026-03-12T12:00",
     [](EventGame&) {
       EndlessSaleController::Get()->Activate();
       EndlessSaleController::Get()->Data().SetPiecesClaimed(3);
     },
     [] { return Text(EndlessSaleController::Get()->Data().GetPiecesClaimed()); }},
    {"PickOne", "2026-03-11T12:00",
     [](EventGame&) {
       PickOneSaleController::Get()->Activate();
       PickOneSaleController::Get()->OnComplete();
     },
     [] { return Text(PickOneSaleController::Get()->Data().isCompleted); }},
    {"DailyReward", "2026-03-11T12:00",
     [](EventGame&) { DailyRewardController::Get()->Data().Claim(DailyRewardController::Now(), true); },
     [] {
       auto& gift = *DailyRewardController::Get();
       return Text(gift.IsClaimedToday(), gift.Data().currentDailyRewardsStreak);
     }},
    {"Wheel", "2026-03-11T12:00",
     [](EventGame&) {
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

class Periods : public testing::TestWithParam<Case> {};

TEST_P(Periods, AStartUnderAWrongClockCostsNothingAndGivesNothing) {
  const Case& c = GetParam();
  EventGame game(
      {.events = {c.event},
       .date = c.date,
       .level = 52,
       .profiles = {R"({"records": {"WelcomeBackBonusConfiguration": {"welcomeBackBonusRewards": []}}})"},
       .saved = [] {
         Engine::Preferences::SetString(
             JigsawDataManager::KEY_FOR_SAVE,
             R"({"EventActivated":true,"ProperActivationDate":"2026-03-01T00:00:00"})");
       }});
  game.Play(1);
  c.play(game);
  game.Play(1);
  std::string progress = c.progress();
  auto owned = EventGame::Owned();
  const char* afterItsEnd = c.afterItsEnd;
  const DateTime date = DateTime::Parse(c.date);
  for (const int way : {1, -1}) {
    for (const Move& move : Moves) {
      SCOPED_TRACE(std::string(move.name) + (way > 0 ? " ahead" : " behind"));
      game.ReturnAt(date.AddDays(way * move.days).AddMonths(way * move.months).ToString("yyyy-MM-ddTHH:mm"));
      game.DismissPopups();
      game.ReturnAt(c.date);
      game.Play(1);
      if (afterItsEnd && move.days == 7) {
        progress = std::exchange(afterItsEnd, nullptr);
        EXPECT_NE(std::exchange(owned, EventGame::Owned()), EventGame::Owned()) << "paid, this once";
      }
      EXPECT_EQ(c.progress(), progress);
      EXPECT_EQ(EventGame::Owned(), owned);
    }
  }
}

INSTANTIATE_TEST_SUITE_P(EveryEvent, Periods, testing::ValuesIn(Cases),
                         [](const auto& info) { return std::string(info.param.event); });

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
    EventGame game(
        {.events = {c.event}, .date = date.AddDays(364).ToString("yyyy-MM-ddTHH:mm"), .level = 52});
    c.play(game);
    const std::string progress = c.progress();
    game.ReturnAt(c.date);
    EXPECT_EQ(c.progress(), progress);
    game.ReturnAt(date.AddDays(7).ToString("yyyy-MM-ddTHH:mm"));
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
