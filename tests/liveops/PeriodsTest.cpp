/*
 * Runs events under clocks that jump ahead, fall back or change their time zone, and checks what
 * becomes of progress and goods. A test makes an EventGame at a date, brings events into a state
 * through the play functions, moves the clock with ReturnAt, StayUntil, PassTime or its offset,
 * and compares what is saved, owned or left. Controllers are fetched anew through Get() after
 * ReturnAt, so no reference to one is kept across it.
 */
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

// The least that a player can leave behind in an event: it has been seen once.
void Meet(BaseChallengeController& event) {
  event.GetDataManager().SetFirstTimeShowing(false);
}

// Offers, activates and moves on by one, so that there is progress which a wrong clock could take
// away.
void PlayRiver() {
  RiverAdventureController::Get()->OfferAdventure();
  RiverAdventureController::Get()->ActivateRiverAdventure(false);
  RiverAdventureController::Get()->Data().Advance();
}

void PlayRace() {
  CarRaceController::Get()->PresentRace();
  CarRaceController::Get()->StartRace(false);
  // This call does more than answer: it moves the player on. A test further down repeats it until
  // the race is won.
  CarRaceController::Get()->CanMoveForward(true);
}

void JoinTournament(int tokens) {
  Tournament::TournamentController::Get()->ActivateTournament();
  Tournament::TournamentController::Get()->tournamentMachine->IncreaseToken(tokens);
}

// What the player does in an event, by its record's name. In all others they only meet it.
const std::map<std::string, std::function<void()>> Plays = {
    {"Weekly Challenge",
     [] {
       // The map is filled before any test runs, so its functions ask for their controllers only
       // when they are played.
       Meet(*WeeklyChallengeController::Get());
       // Twelve tokens are more than the 10 that a tier of CoinsForTokens requires, so there is a
       // prize as well as progress in the record.
       WeeklyChallengeController::Get()->NotifyCollectableObtained(12, 0);
     }},
    {"Gem Challenge",
     [] {
       GemChallengeController::Get()->OnActivateChallenge();
       GemChallengeController::Get()->CollectGems(3, true);
     }},
    {"Monthly Pass",
     [] {
       MonthlyPassController::Get()->Activate();
       MonthlyPassController::Get()->CollectStars(30);
       MonthlyPassController::Get()->ClaimReward(1, {}, false);
     }},
    {"River Adventure", PlayRiver},
    {"Car Race", PlayRace},
    {"Tournament", [] { JoinTournament(7); }},
    {"Renovate",
     [] {
       RenovateController& site = *RenovateController::Get();
       site.OnOffered();
       site.Activate();
       site.Data().SetTier(1);
       site.Data().IncreaseStepAmount(2, 3);
     }},
    {"Jigsaw",
     [] {
       JigsawController::Get()->OnOffered();
       JigsawController::Get()->Activate();
       // One of the four pieces is placed, so both the stock and the picture have something to
       // keep.
       JigsawController::Get()->Data().SetAmountOfAvailablePieces(4);
       JigsawController::Get()->Data().PlaceRandomPiece();
     }},
    {"Puzzle Sale",
     [] {
       PuzzleSaleController::Get()->Activate();
       PuzzleSaleController::Get()->Data().SetPiecesClaimed(2);
     }},
    {"Endless Sale",
     [] {
       EndlessSaleController::Get()->Activate();
       EndlessSaleController::Get()->Data().SetPiecesClaimed(3);
     }},
    {"Pick One Sale",
     [] {
       PickOneSaleController::Get()->Activate();
       PickOneSaleController::Get()->OnComplete();
     }},
    {"Daily Reward", [] { DailyRewardController::Get()->Data().Claim(DailyRewardController::Now(), true); }},
    {"Fortune Wheel", [] {
       FortuneWheelController::Get()->Data().BeginSpin(FortuneWheelController::Now());
       FortuneWheelController::Get()->SetCurrentSpin(1);
     }}};

// The records of all that run.
std::map<std::string, std::string> SavedEvents() {
  // SaveKey cannot be called from outside. The using declaration makes its name public in Record,
  // and &Record::SaveKey is still a pointer to a member of ChallengeDataManager, so it can be
  // applied to any event's data manager. No Record is ever made.
  struct Record : ChallengeDataManager {
    using ChallengeDataManager::SaveKey;
  };
  std::map<std::string, std::string> saved;
  for (const auto* event : Engine::Scenes::FindAll<BaseChallengeController>()) {
    // An event out of its period is left out, so the keys of the map also tell which events were
    // running.
    if (!event->IsEventPeriodActive()) continue;
    const std::string key = (event->GetDataManager().*&Record::SaveKey)();
    saved[event->GetChallengeName()] = Engine::Preferences::GetString(key);
  }
  return saved;
}

// A step in time. DateAfter multiplies both parts by its count, so -1 turns the same step into the
// past.
struct Move {
  const char* name;
  int days, months;
};
constexpr Move Moves[] = {
    {"a day", 1, 0}, {"a week", 7, 0}, {"a month", 0, 1}, {"two months", 0, 2}, {"a year", 0, 12}};

std::string DateAfter(DateTime date, const Move& move, int times = 1) {
  // From Wednesday the 11th of March, a month taken -1 times gives "2026-02-11T12:00", and a week
  // taken once gives "2026-03-18T12:00".
  return date.AddDays(times * move.days).AddMonths(times * move.months).ToString("yyyy-MM-ddTHH:mm");
}

// No prize that runs out meanwhile.
std::string CoinsForTokens() {
  // Both tiers are alike: 10 tokens for 20 coins.
  const std::string prize = R"({"collectablesRequired": 10, )" + Goods("coins", 20) + "}";
  return R"({"records": {"WeeklyChallengesProperties": {"rewardsIndexedByTier": [)" + prize + ", " + prize +
         "]}}}";
}

class EveryEvent : public testing::TestWithParam<const char*> {};

TEST_P(EveryEvent, LosesAndGivesNothingByAStartUnderAWrongClock) {
  EventGame game(
      {.events = {"*"}, .date = GetParam(), .level = 52, .profiles = {CoinsForTokens()}, .saved = [] {
         // A jigsaw that has been active since the 1st of March, before either of the two dates
         // under test.
         Engine::Preferences::SetString(
             JigsawDataManager::KEY_FOR_SAVE,
             R"({"EventActivated":true,"ProperActivationDate":"2026-03-01T00:00:00"})");
       }});
  game.DismissPopups();
  for (auto* event : Engine::Scenes::FindAll<BaseChallengeController>()) {
    if (!event->IsEventPeriodActive()) continue;
    const auto play = Plays.find(event->GetChallengeName());
    // An event without an entry in Plays is only met, so it has a record to compare, too.
    play == Plays.end() ? Meet(*event) : play->second();
  }
  game.DismissPopups();
  // One start at the right time comes before the records are taken. What an ordinary start changes
  // or pays is then already in them and is not put down to a wrong clock.
  game.ReturnAt(GetParam());
  game.DismissPopups();
  auto events = SavedEvents();
  auto owned = EventGame::Owned();

  const DateTime date = DateTime::Parse(GetParam());
  // Ten trips in one game, five ahead and then five behind. After each the game starts again at
  // the right time and must show the same records and goods, so damage from an early trip would
  // also show in the later ones.
  for (const int way : {1, -1}) {
    for (const Move& move : Moves) {
      SCOPED_TRACE(std::string(move.name) + (way > 0 ? " ahead" : " behind"));
      game.ReturnAt(DateAfter(date, move, way));
      game.DismissPopups();
      game.ReturnAt(GetParam());
      game.Play(1);
      auto now = SavedEvents();
      // A week ahead the tournament is over and pays. The exchange compares the goods from before
      // with those of now and keeps the new ones, and the new record replaces the old. The later
      // trips are measured against these, so a second payment would fail.
      if (way > 0 && move.days == 7 && events.contains("Tournament")) {
        EXPECT_NE(std::exchange(owned, EventGame::Owned()), EventGame::Owned()) << "its end pays, this once";
        events["Tournament"] = now["Tournament"];
      }
      // A running event that has dropped out of the saved ones gives an empty text here and fails
      // against its old record.
      for (const auto& [name, saved] : events)
        EXPECT_EQ(now[name], saved) << name;
      EXPECT_EQ(EventGame::Owned(), owned);
    }
  }
}

// The names are told apart by comparing pointers, not text. That works because Values holds the
// very pointers of the two constants.
INSTANTIATE_TEST_SUITE_P(Periods, EveryEvent, testing::Values(Wednesday, Saturday),
                         [](const auto& info) { return info.param == Saturday ? "Saturday" : "Wednesday"; });

TEST(Periods, ATravellerFindsEachWeekAsItWasLeft) {
  // The 15th is a Sunday, four hours before the next week begins.
  EventGame game({.events = {"Weekly"}, .date = "2026-03-15T20:00", .level = 30});
  const auto collected = [] { return WeeklyChallengeController::Get()->Standing().collected; };
  const auto collect = [](int tokens) {
    Meet(*WeeklyChallengeController::Get());
    WeeklyChallengeController::Get()->NotifyCollectableObtained(tokens, 0);
  };
  collect(2);
  game.StayUntil("2026-03-16T01:00");
  EXPECT_EQ(collected(), 0);
  collect(1);
  const auto fly = [&](double hours) {
    // Only the offset changes, not the time in UTC. The frames after it let the game take notice.
    // On Monday at 1:00, eight hours less make it Sunday at 17:00, so the two tokens of the old
    // week are back; without the offset the one token of the new week is.
    game.clock.localOffsetTicks = Engine::TimeSpan::FromHours(hours).Ticks();
    game.Frames(2);
  };
  fly(-8);
  EXPECT_EQ(collected(), 2) << "where it is Sunday still";
  fly(0);
  EXPECT_EQ(collected(), 1);
}

TEST(Periods, AnEndIsShownAndPaysWhereverAWrongClockHasBeenMeanwhile) {
  EventGame game({.events = {"Tournament"}, .date = "2026-03-07T12:00", .level = 52});
  // The clock visits the week after the tournament and comes back before the player joins, so that
  // later week is already known when the tournament ends.
  for (const char* date : {"2026-03-14T12:00", "2026-03-21T12:00", "2026-03-14T12:00"})
    game.ReturnAt(date);
  JoinTournament(7);
  // Taken after joining and before the clock moves again, so a gain can only come from the two
  // starts below.
  const auto before = EventGame::Owned();
  for (const char* date : {"2026-03-07T12:00", "2026-03-21T12:00"})
    game.ReturnAt(date);
  game.DismissPopups();
  EXPECT_FALSE(EventGame::GainedSince(before).empty());
}

// The clock is a day ahead, and what was lost by that is begun anew.
TEST(Periods, WhatHasBegunSinceALossStaysWhenTheClockIsSetBack) {
  const struct {
    // The first play is gone at lost, and a second begins at next. The clock then goes back to
    // before, which is earlier than the loss itself: for the river 11:00, with the loss at 12:30
    // and the new start at 14:00.
    const char *event, *date, *lost, *next, *before;
    std::function<void()> play;
    // A time stored when the play begins. It tells the first play from the second, whether it
    // marks an end, as for the river, or a start, as for the race.
    std::function<std::int64_t()> start;
  } cases[] = {{"River", Wednesday, "2026-03-12T12:30", "2026-03-12T14:00", "2026-03-12T11:00", PlayRiver,
                [] { return RiverAdventureController::Get()->Data().currentAdventureEndTime; }},
               {"Race", Saturday, "2026-03-15T12:30", "2026-03-15T14:00", "2026-03-15T11:00", PlayRace,
                [] { return CarRaceController::Get()->Data().carBots.at(0).Timeline.at(0).timeStamp; }}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.event);
    EventGame game({.events = {c.event}, .date = c.date, .level = 52});
    c.play();
    const std::int64_t first = c.start();
    game.ReturnAt(c.lost);
    game.DismissPopups();
    game.ReturnAt(c.next);
    c.play();
    const std::int64_t second = c.start();
    // Were the two equal, the last check could not tell which play was kept.
    EXPECT_GT(second, first);
    game.ReturnAt(c.before);
    // The second play must neither be dropped nor give way to the first.
    EXPECT_EQ(c.start(), second);
  }
}

TEST(Periods, WhatBeganBeforeAFlightOrTheEndOfSummerTimeGoesOnEvenly) {
  const struct {
    const char *event, *date;
    std::function<void()> play;
    std::function<double()> state;
  } cases[] = {{"River", Wednesday, PlayRiver,
                [] { return RiverAdventureController::Get()->ThisAdventureTimeRemaining().TotalHours(); }},
               {"River", Wednesday,
                [] {
                  PlayRiver();
                  // Ending the adventure as lost starts the wait for a retry, which is the time
                  // this case measures.
                  RiverAdventureController::Get()->EndAdventure("lost");
                },
                [] { return RiverAdventureController::Get()->RetryTimeRemaining().TotalHours(); }},
               {"Race", Saturday, PlayRace,
                [] {  // for how long the rivals have driven
                  // The time of the last update is stored, so it has to be brought up to date
                  // before the difference is taken.
                  CarRaceController::Get()->UpdateDateData();
                  const CarRaceDataManager& race = CarRaceController::Get()->Data();
                  const std::int64_t start = race.carBots.at(0).Timeline.at(0).timeStamp;
                  return Engine::TimeSpan(race.lastTimeBotsWereUpdatedTicks - start).TotalHours();
                }},
               {"Gems", Wednesday, [] { GemChallengeController::Get()->OnActivateChallenge(); },
                [] {
                  GemChallengeController& gems = *GemChallengeController::Get();
                  // Collecting adds to the tokens at every call, so the gain from one gem is
                  // compared and not the total.
                  const int before = gems.TokensHeld();
                  gems.CollectGems(1, true);
                  return gems.TokensHeld() - before;
                }}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.event);
    EventGame game({.events = {c.event}, .date = c.date, .level = 52});
    c.play();
    game.PassTime(300);
    game.Frames(2);
    const double state = c.state();
    EXPECT_GT(state, 0);
    // Zero comes last, so the end of summer time is tried from the zone in which the play began.
    for (const int hours : {6, -6, 0}) {
      game.clock.localOffsetTicks = Engine::TimeSpan::FromHours(hours).Ticks();
      game.Frames(2);
      // A hundredth of an hour is 36 seconds. That leaves room for the frames, while a time
      // shifted by a whole hour would fail.
      EXPECT_NEAR(c.state(), state, 0.01) << "in the time zone " << hours;
    }
    // Summer time ends at this very moment, so local time changes while UTC runs on.
    game.clock.summerEnds = game.clock.utcTicks;
    game.PassTime(5);
    game.Frames(2);
    EXPECT_NEAR(c.state(), state, 0.01) << "in winter time";
  }
}

// It had run out of time at midnight.
TEST(Periods, ARaceThatGoesOnForATravellerIsWonOnce) {
  EventGame game({.events = {"Race"}, .date = "2026-03-15T22:45", .level = 52});
  PlayRace();
  game.ReturnAt("2026-03-16T00:05");
  game.DismissPopups();
  // Five minutes past midnight on Monday becomes 16:05 on Sunday, when the race still has time
  // left.
  game.clock.localOffsetTicks = Engine::TimeSpan::FromHours(-8).Ticks();
  game.Frames(2);
  CarRaceController& race = *CarRaceController::Get();
  // RaceStarted is asked as well, so the loop ends when there is no race to win.
  while (race.RaceStarted() && !race.PlayerHasWon())
    race.CanMoveForward(true);
  race.ClaimRace().Detach();
  EXPECT_EQ(race.Tier(), 2);
  // This is before the midnight at which the race ran out. The tier must stay at 2: the win is
  // neither taken back nor counted again.
  game.ReturnAt("2026-03-15T23:55");
  EXPECT_EQ(CarRaceController::Get()->Tier(), 2);
}

TEST(Periods, WhatBeganUnderAClockThatWasAYearAheadEndsWithTheWeekInWhichItGoesOn) {
  const struct {
    const char *event, *date;
    std::function<void()> play;
    std::function<int()> progress;
  } cases[] = {
      {"River", Wednesday, PlayRiver, [] { return RiverAdventureController::Get()->Data().currentScore; }},
      {"Race", Saturday, PlayRace, [] { return CarRaceController::Get()->Data().currentScore; }},
      {"Tournament", Saturday, [] { JoinTournament(7); },
       [] { return Tournament::TournamentController::Get()->Data().tokensHeld; }}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.event);
    const DateTime date = DateTime::Parse(c.date);
    // 364 days are 52 whole weeks, so the weekday stays the same: Wednesday the 11th of March 2026
    // becomes Wednesday the 10th of March 2027.
    EventGame game({.events = {c.event}, .date = DateAfter(date, {"", 364, 0}), .level = 52});
    c.play();
    const int progress = c.progress();
    EXPECT_GT(progress, 0);
    game.ReturnAt(c.date);
    // Back at the right date the progress is kept although it was made in the future. A week later
    // it must be gone, so it does not last until the year has passed.
    EXPECT_EQ(c.progress(), progress);
    game.ReturnAt(DateAfter(date, {"", 7, 0}));
    game.DismissPopups();
    EXPECT_EQ(c.progress(), 0);
  }
}

TEST(Periods, WhatCameBackOnceDoesNotComeBackAgain) {
  EventGame game({.events = {"Tournament"}, .date = "2026-03-14T12:00", .level = 52});
  // The dates of 2020 are Saturdays like the one in 2026, so the tournament has its weekday in
  // each of these starts.
  for (const char* date : {"2020-01-04T12:00", "2020-01-11T12:00", "2026-03-14T12:00"})
    game.ReturnAt(date);  // an empty battery, for two weeks
  JoinTournament(7);
  // Only an hour back on the same day. The tokens were won after the clock had been put right, and
  // no older record may take their place.
  game.ReturnAt("2026-03-14T11:00");
  EXPECT_EQ(Tournament::TournamentController::Get()->Data().tokensHeld, 7);
}

}  // namespace
