/*
 * Plays the weekly car race from its invitation to its prize and checks the records it leaves.
 * RaceWeek sets up a game on a Tuesday at level 12 with three tiers of its own; StartFirstRace,
 * WinRaceLevels and ClaimRaceChest then lead through a race, while StayUntil and ReturnAt move the
 * clock. Score, tier and attempt live in the controller's data, which the tests read and sometimes
 * set through Race(). The last tests leave the screens aside and work on the bots' timelines and
 * the stored form of the record.
 */
#include <gmock/gmock.h>

#include "engine/base/Random.h"
#include "engine/storage/Preferences.h"
#include "liveops/race/CarRaceBotController.h"
#include "liveops/race/CarRaceCarBot.h"
#include "liveops/race/CarRaceController.h"
#include "liveops/race/CarRaceMachine.h"
#include "liveops/river/RiverAdventureProperties.h"
#include "liveops/views/ChallengeDevMenu.h"
#include "metagame/DataManager.h"
#include "screens/LoomwickView.h"
#include "screens/booster/BoosterTutorial.h"
#include "screens/results/ResultsPanel.h"
#include "support/EventGame.h"
#include "support/Observed.h"
#include "support/Photograph.h"

namespace {

using namespace LiveOps;
using testing::AllOf;
using testing::HasSubstr;

constexpr const char* RaceButton = "CarRaceButton/Open";
constexpr const char* CloseTrack = "Main/Container/Header/Close";

// Asked for anew each time, because a game that is killed or returned to may have another
// controller.
CarRaceController& Race() {
  return *CarRaceController::Get();
}

// Tiers of 2, 5 and 7 wins that pay 60, 150 and 300 coins. Slowness gives the range of the
// multipliers, from 1000 to 2000 level times in the first tier, so its bots stay far behind while
// a test plays. The text ends with a comma: another setting has to follow.
std::string OwnRaces() {
  const auto race = [](int wins, const std::string& prizes, int slowness) {
    const std::string seconds =
        R"({"x": )" + std::to_string(slowness) + R"(, "y": )" + std::to_string(2 * slowness) + "}";
    return R"({"requiredWins": )" + std::to_string(wins) + R"(, "tierRewards": [)" + prizes +
           R"(], "hardnessProbability": [1, 1], "minMaxMultipliers": [)" + seconds + ", " + seconds +
           R"(], "minMaxLosses": {"x": 0, "y": 2}, "lossProbability": [40, 10]})";
  };
  return R"("carRaceSettings": [)" +
         race(2, "{" + Goods("coins", 60) + "}, {" + Goods("powerup3", 1) + "}", 1000) + ", " +
         race(5, "{" + Goods("coins", 150) + "}", 60) + ", " + race(7, "{" + Goods("coins", 300) + "}", 36) +
         "], ";
}

// An early level, which is quick to play, and a window that ends as the next begins.
EventGame::Options RaceWeek(const std::string& more = R"("minimumLevel": 12)") {
  // 168 hours from Monday, 2 March, reach to midnight at the start of Monday, 9 March. `more`
  // closes the record, so it must not be empty.
  return {.events = {"Race"},
          .date = "2026-03-03T12:00",
          .level = 12,
          .profiles = {R"({"records": {"CarRaceProperties": {
            "normalSettings": {"activationDay": "Monday", "durationHours": 168}, )" +
                       OwnRaces() + more + "}}}"}};
}

// The first race of a week opens its track by itself, so it is closed here to get back to the
// other buttons.
void StartFirstRace(EventGame& game) {
  game.Tap("Start");
  game.Tap(CloseTrack);
  game.Play(0.5);
}

// Reports wins straight to the controller, so no level is played.
void WinRaceLevels(int count) {
  for (int level = 0; level < count; ++level)
    Race().CanMoveForward(true);
}

void ClaimRaceChest(EventGame& game) {
  game.Tap("Claim");
  game.TapThroughChestsUntil([&] { return game.finger.CanTap("Start") || game.finger.CanTap("PlayButton"); });
}

TEST(Race, IsWonTierByTierAndReturnsNextWeek) {
  EventGame game(RaceWeek());
  StartFirstRace(game);
  game.WinLevel();
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("+1"); }, 30));
  game.Play(0.3);
  Photograph(game, "race-results");

  // Taken after the level that was really won, so that its own earnings don't count. One reported
  // win makes up the two that the first tier needs.
  const auto before = EventGame::Owned();
  WinRaceLevels(1);
  game.PlayUntil([] { return Race().IsVisible(); });
  for (const char* moment : {"drive", "banner", "confetti"}) {
    game.Play(0.8);
    Photograph(game, std::string("race-") + moment);
  }
  ClaimRaceChest(game);
  EXPECT_EQ(EventGame::GainedSince(before), (EventGame::Belongings{{"coins", 60}, {"powerup3", 1}}));
  EXPECT_THAT(LastChallengeEnd(), AllOf(HasSubstr("20260302"), HasSubstr("completed")));
  EXPECT_TRUE(game.Sees("Win 5 levels"));

  // Hours later, the race that was never started has neither been won nor lost.
  game.ReturnAt("2026-03-03T18:00");
  game.Play(2);
  EXPECT_FALSE(Race().IsVisible());
  game.Tap(RaceButton);
  for (const int wins : {5, 7}) {
    game.Tap("Start");
    WinRaceLevels(wins);
    game.Tap(RaceButton);
    ClaimRaceChest(game);
  }
  // Counted since before the first chest: 60 + 150 + 300 = 510.
  EXPECT_EQ(EventGame::GainedSince(before)["coins"], 510);
  EXPECT_FALSE(game.TapIfOffered(RaceButton, 1));

  game.ReturnAt("2026-03-09T08:00");
  StartFirstRace(game);
  EXPECT_EQ(Race().Tier(), 1);
  EXPECT_EQ(Race().Data().attempt, 1);
  EXPECT_EQ(Engine::Preferences::GetString("no_loss_race_state"), "20260309");
}

TEST(Race, ABotWinsAndTheTierIsOfferedAgain) {
  EventGame game(RaceWeek());
  StartFirstRace(game);
  game.StayUntil("2026-03-06T15:00");
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("Winner!"); }));
  EXPECT_FALSE(game.Sees("Claim"));
  EXPECT_TRUE(game.Sees("\nLevel 1\n"));
  Photograph(game, "race-lost");
  EXPECT_THAT(LastChallengeEnd(), AllOf(HasSubstr("20260302"), HasSubstr("lost")));
  game.Tap("Continue");
  game.Tap("Start");
  game.Play(1);
  EXPECT_FALSE(Race().IsVisible()) << "Only the first race of a week opens its track.";
  EXPECT_TRUE(Race().RaceStarted());
  EXPECT_EQ(Race().Data().attempt, 2);
}

TEST(Race, TheWeekEndsARaceBeforeTheNextWeekBegins) {
  auto options = RaceWeek();
  options.date = "2026-03-08T22:00";
  EventGame game(options);
  StartFirstRace(game);
  WinRaceLevels(1);
  game.StayUntil("2026-03-09T00:00:01");
  game.Tap("Continue");
  EXPECT_THAT(LastChallengeEnd(), AllOf(HasSubstr("20260302"), HasSubstr("expired")));
  StartFirstRace(game);
  EXPECT_EQ(Race().Data().currentScore, 0);
  EXPECT_EQ(Race().EndOfEventTime, Engine::DateTime(2026, 3, 16));
}

TEST(Race, AWinIsClaimedForItsOwnTierAfterTheWeek) {
  EventGame game(RaceWeek());
  Race().Data().SetCurrentLevel(2);
  game.Tap("Start");
  WinRaceLevels(5);
  // The week of the win is over. The chest must still pay the second tier's 150 and be recorded
  // under 20260302, and only then does the new week start at tier 1.
  game.ReturnAt("2026-03-10T12:00");
  const auto before = EventGame::Owned();
  ClaimRaceChest(game);
  EXPECT_EQ(EventGame::GainedSince(before)["coins"], 150);
  EXPECT_THAT(LastChallengeEnd(), AllOf(HasSubstr("20260302"), HasSubstr("completed")));
  StartFirstRace(game);
  EXPECT_EQ(Race().Tier(), 1);
}

TEST(Race, GivingUpOrBeingKilledSendsTheCarBack) {
  EventGame game(RaceWeek());
  Race().Data().SetCurrentLevel(2);
  game.Tap("Start");
  WinRaceLevels(2);
  game.OpenLevel();
  game.SitThroughLessons();
  game.Tap("PauseButton");
  game.Tap("Quit");
  game.Play(1);
  EXPECT_TRUE(game.Sees("Your car will go back"));
  Photograph(game, "race-page");
  while (game.TapIfOffered("QuitLevel", 1))
    game.Play(0.5);
  game.Tap("LevelFailedLivesPanel/Container/Panel/Close");
  game.Tap(CloseTrack);
  EXPECT_EQ(Race().Data().currentScore, 0);

  WinRaceLevels(1);
  game.OpenLevel();
  game.Frames(2);
  // Killed within a level, the game can't report the loss itself. The next start has to make up
  // for it and clear pendingLevel.
  game.Kill();
  game.Start();
  game.Play(1);
  EXPECT_EQ(Race().Data().currentScore, 0);
  EXPECT_FALSE(Race().Data().pendingLevel);
  EXPECT_FALSE(Race().IsVisible()) << "One lost win is not worth a show.";
}

TEST(Race, AWinThatIsNotClaimedYetOutlastsALevelThatIsGivenUp) {
  EventGame game(RaceWeek());
  StartFirstRace(game);
  // Both wins the tier needs are in, so the race is won before the level is given up, and the loss
  // must not take it back.
  WinRaceLevels(2);
  game.OpenLevel();
  game.SitThroughLessons();
  game.Tap("PauseButton");
  game.Tap("Quit");
  game.Play(1);
  EXPECT_FALSE(game.Sees("Your car will go back"));
  while (game.TapIfOffered("QuitLevel", 1))
    game.Play(0.5);
  game.Tap("LevelFailedLivesPanel/Container/Panel/Close");
  const auto before = EventGame::Owned();
  Photograph(game, "race-won-and-given-up", 2);
  ClaimRaceChest(game);
  EXPECT_EQ(EventGame::GainedSince(before)["coins"], 60);
}

TEST(Race, WithoutResetOnLossGivingUpCostsNothing) {
  EventGame game(RaceWeek(R"("minimumLevel": 12, "resetOnLoss": false)"));
  StartFirstRace(game);
  WinRaceLevels(1);
  game.OpenLevel();
  game.GiveUpLevel();
  EXPECT_EQ(Race().Data().currentScore, 1);
}

TEST(Race, OfflineNothingMovesAndNothingIsLost) {
  EventGame game(RaceWeek());
  StartFirstRace(game);
  WinRaceLevels(1);
  game.setup.profiles.push_back(R"({"device": {"network": "None"}})");
  game.Allow("without a network");
  // The second date lies after the end of the week, yet the race is neither ended nor moved on,
  // and wins reported offline don't count.
  for (const char* date : {"2026-03-04T12:00", "2026-03-20T12:00"}) {
    game.ReturnAt(date);
    game.Play(2);
    WinRaceLevels(1);
    EXPECT_TRUE(Race().RaceStarted());
    EXPECT_EQ(Race().Data().currentScore, 1);
    // The player leads with 1, so the second in order is a bot, and it hasn't moved.
    EXPECT_EQ(Race().machine->SortCarRaceCarBots()[1]->GetData().score, 0);
  }
}

TEST(Race, TheFooterStartsARaceAndLeadsToItsTrack) {
  EventGame game(RaceWeek());
  game.Tap("Activator/Container/Panel/Close");
  game.Tap("PlayButton");
  game.Play(1);
  Screens::LoomwickView::Get()->boosterPanel->tutorial->ContinueTutorial();
  game.Tap("RaceStrip");
  game.Tap("Prize");
  game.Play(0.5);
  Photograph(game, "race-prize");
  EXPECT_TRUE(game.Sees("60"));
  game.finger.TapOver(game.Find<CarRaceCarBot>());
  game.Play(0.12);
  EXPECT_FALSE(game.Sees("60"));
  game.Tap(CloseTrack);
  game.Play(2);
  EXPECT_TRUE(game.Sees(CarRaceCarBot::NameOf(Race().Data().carBots.at(3))));

  WinRaceLevels(3);
  game.Tap("RaceStrip");
  game.Tap("Claim");
  game.TapThroughChestsUntil([&] { return game.finger.CanTap("StartLevel"); });
  game.Play(5);
  EXPECT_FALSE(Race().IsVisible()) << "An invitation could cover a level that was begun meanwhile.";
  game.Tap("RaceStrip");
  game.Tap("RaceStrip");
  EXPECT_FALSE(Race().IsVisible()) << "the car still drives";
  Race().ShowActivatorPanel();  // late from the queue
  game.Tap("RaceStrip");
  EXPECT_TRUE(Race().RaceStarted());
  EXPECT_EQ(Race().Tier(), 2);
}

TEST(Race, AStartThatCannotBeMadeLeavesNoTrace) {
  EventGame game(
      RaceWeek(R"("minimumLevel": 12, "normalSettings": {"activationDay": "Monday", "durationHours": 48})"));
  auto& tiers = Race().GetCastProperties().carRaceSettings;
  // `tiers` refers to the live settings, so emptying them leaves nothing to start. They are put
  // back before the game goes on.
  const auto kept = std::exchange(tiers, {});
  EXPECT_FALSE(Race().StartRace(false));
  EXPECT_TRUE(game.Logged("The car race was not started"));
  tiers = kept;

  game.Play(1);
  // 48 hours from Monday end on Wednesday at midnight; the later normalSettings counts, not the
  // one RaceWeek writes before it. The invitation is still on the screen, and its button must no
  // longer start a race.
  game.StayUntil("2026-03-04T00:00:01");
  game.Tap("Start");
  game.Play(1);
  EXPECT_FALSE(Race().RaceStarted());
  EXPECT_EQ(Race().Data().attempt, 0);
  Race().ShowActivatorPanel();  // late from the queue
  game.Play(0.5);
  EXPECT_FALSE(Race().IsVisible());
  EXPECT_FALSE(game.TapIfOffered(RaceButton, 1));
}

TEST(Race, LockedItOnlyNamesItsLevel) {
  EventGame game(RaceWeek(R"("minimumLevel": 31, "showAsLockedUnderMinLevel": true)"));
  game.Tap("CarRaceButton/Locked");
  game.Play(0.5);
  EXPECT_TRUE(game.Sees("Unlocks at level 31"));
  game.Tap("Continue");
  EXPECT_FALSE(Race().RaceStarted());
}

// Returns the properties it shares with the configuration, so a test can change the minimum level
// while the game runs.
std::shared_ptr<RiverAdventureProperties> AddRiverFromLevel13() {
  const auto river = std::make_shared<RiverAdventureProperties>();
  river->isEnabled = true;
  river->minimumLevel = 13;
  Metagame::GameConfiguration::Get().challenges.emplace_back(
      std::shared_ptr<Metagame::ListedChallenge>(river));
  return river;
}

TEST(Race, TheWinThatUnlocksTheRiverMovesARaceThatHasNotBegun) {
  EventGame game(RaceWeek());
  game.Tap("Activator/Container/Panel/Close");
  EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap(RaceButton); }));
  const auto river = AddRiverFromLevel13();
  // The win takes the player from level 12 to 13, where the river unlocks; a race that nobody has
  // started gives way at once.
  game.WinLevel();
  game.LeaveResults();
  EXPECT_FALSE(game.TapIfOffered(RaceButton, 1));
}

TEST(Race, ARunningRaceKeepsItsWindowWhenTheRiverUnlocks) {
  EventGame game(RaceWeek());
  StartFirstRace(game);
  const auto river = AddRiverFromLevel13();
  EXPECT_EQ(Race().GetCastProperties().GetDateProperties().durationHours, 168);
  // Now the river is open to the player at level 12, but the race that is running keeps its
  // period.
  river->minimumLevel = 12;
  game.Leave(10);
  EXPECT_TRUE(Race().IsEventPeriodActive());

  game.StayUntil("2026-03-06T15:00");
  game.Tap("Continue");
  EXPECT_FALSE(game.TapIfOffered("Start", 1));
  EXPECT_FALSE(game.TapIfOffered(RaceButton, 1));
  // Once the old race is over, the next window opens on Saturday, 7 March, instead of Monday.
  game.StayUntil("2026-03-07T00:00:01");
  StartFirstRace(game);
  EXPECT_EQ(Engine::Preferences::GetString("no_loss_race_state"), "20260307");
}

TEST(Race, TheClassicResultsShowItsToken) {
  auto options = RaceWeek();
  options.profiles.push_back(R"({"records": {"PrefabFactory": {"resultsPanelPrefab": "ResultsPanel"}}})");
  EventGame game(options);
  StartFirstRace(game);
  game.WinLevel();
  game.PlayUntil([&] { return game.finger.CanTap("Continue"); }, 30);
  Photograph(game, "race-classic");
  EXPECT_EQ(game.Find<Screens::ResultsPanel>().collectablesHorizontalLayoutGroup->Object().Children().size(),
            1u);
}

TEST(Race, TheFirstAndTheLastTierPayOnce) {
  for (const int tier : {1, 3}) {
    const auto reach = [tier](EventGame& game) {
      Race().Data().SetCurrentLevel(tier);
      // Only the first race of a week opens its track. Without that flag, both tiers are claimed
      // by the same taps, beginning at RaceButton.
      Race().Data().SetFirstTimeOfTheWeek(false);
      game.Tap("Start");
      game.Play(0.5);
      WinRaceLevels(Race().GetCurrentTierSettings().requiredWins);
    };
    const auto paid =
        ExpectPaidOnce({.game = RaceWeek(), .reach = reach, .taps = {RaceButton, "Claim"}, .patience = 3});
    EXPECT_EQ(paid.at("coins"), tier == 1 ? 60 : 300);
  }
}

TEST(Race, TestersChangeScoreAndTierAndReadTimelines) {
  auto options = RaceWeek();
  options.profiles.push_back("tester");
  EventGame game(options);
  game.Tap("Start");
  game.Tap("Car 3/Start/RaceCar/Timeline");
  game.Play(0.5);
  EXPECT_THAT(game.Texts(),
              AllOf(HasSubstr("Difficulty: "), HasSubstr("3.3.2026 12:0:"), HasSubstr("score: 2")));
  Photograph(game, "race-timeline");
  game.Tap("DevOpen");
  for (const char* row : {"Tier -1", "Tier +1", "Score max", "Score +1"})
    game.Tap(row);
  EXPECT_EQ(Race().Data().currentScore, 5);
  EXPECT_FALSE(Race().Data().forceOpenCarRace);
  game.Tap("Make cars move");
  EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("Claim"); }));
  game.Tap("DevOpen");
  game.Tap("Reset");
  EXPECT_FALSE(Race().RaceStarted());
}

// --- the bots ---

std::string ResultsOf(const CarBot& bot) {
  std::string results;
  // Starts at 1, since the first entry marks the start of the race and has no result.
  for (std::size_t step = 1; step < bot.Timeline.size(); ++step)
    results += bot.Timeline[step].isLoss ? 'L' : 'w';
  return results;
}

TEST(RaceBots, LoseAsTheirTierSaysAndStopWhenOneHasFinished) {
  EventGame game(RaceWeek());
  struct Case {
    int wins;
    BotLossLimits losses;
    double draw;
    const char* results;
  };
  TierOptions tier{
      .hardnessProbability = {0, 1}, .minMaxMultipliers = {{9, 9}, {2, 2}}, .lossProbability = {100, 0}};
  // A loss sends a bot back to the start, so each row ends in as many wins in a row as the race
  // needs: five after wwL twice. A draw of 0 brings all three possible losses in the fourth case,
  // a draw of 0.5 none.
  for (const Case& test : {Case{3, {0, 0}, 0, "www"},
                           {5, {2, 0}, 0, "wwLwwLwwwww"},
                           {7, {2, 0}, 0, "wwwwLwwwwLwwwwwww"},
                           {2, {0, 3}, 0, "LLLww"},
                           {2, {0, 3}, 0.5, "ww"}}) {
    // The replacement refers to `test`, so it must be taken out after the loop, before bots are
    // drawn at random below.
    Engine::Random::Replace([&] { return test.draw; });
    tier.minMaxLosses = test.losses;
    const CarBot bot = CarRaceBotController::GenerateBotData(test.wins, 0, tier).at(3);
    EXPECT_EQ(ResultsOf(bot), test.results);
    EXPECT_EQ(Engine::TimeSpan(bot.Timeline[1].timeStamp).TotalSeconds(),
              2 * *Metagame::DataManager::Get()->GetLevelDefaultTimeDuration(12) + 30);
  }

  Engine::Random::Replace(nullptr);
  for (int level = 31; level < 600; ++level)
    EXPECT_GT(Metagame::DataManager::Get()->GetLevelDefaultTimeDuration(level).value_or(0), 0) << level;
  for (int race = 0; race < 50; ++race) {
    // With real draws, a whole day is enough for a winner, and exactly one may reach 7, as the
    // others stop once it has.
    auto bots = CarRaceBotController::GenerateBotData(7, 0, Race().GetCastProperties().GetTierSettings(3));
    CarRaceBotController::CalculateBots(bots, Engine::TimeSpan::TicksPerDay, true);
    EXPECT_EQ(std::ranges::count(bots, 7, &CarBot::score), 1);
  }
}

TEST(RaceBots, AreReplayedUpToATime) {
  // Wins at 10 and 30, a loss at 20 and a skipped step at 40. At 99 the loss has set the score
  // back to 0 and the win at 30 makes it 1; without resets both wins stand and it is 2. A step
  // counts at its very time, so 10 already gives 1.
  const CarBot bot{.Timeline = {{false, 0}, {false, 10}, {true, 20}, {false, 30}, {false, 40, true}}};
  for (const auto& [time, resets, score] :
       {std::tuple{9, true, 0}, {10, true, 1}, {20, true, 0}, {99, true, 1}, {99, false, 2}}) {
    std::vector bots{bot};
    CarRaceBotController::CalculateBots(bots, time, resets);
    EXPECT_EQ(bots[0].score, score) << time;
  }
}

TEST(RaceRecord, KeepsItsStoredForm) {
  Stage stage;
  // The last digit of timeStamp lies beyond what a double can hold, so a round trip through
  // floating point would change it. Order and names of the fields have to stay as well, since the
  // whole text is compared.
  const std::string stored =
      R"({"EventEndTime":9,"FirstTimeShowing":false,"ShouldShowExpired":true,"ForceOpenCarRace":true,)"
      R"("EventStartDate":2,"CurrentLevel":2,"CurrentScore":3,"RaceLost":true,"WaitingStart":true,)"
      R"("MoveCarsForEnd":true,"IsCompleted":true,"FirstTimeOfTheWeek":true,"TournamentBots":[{"Timeline":)"
      R"([{"isLoss":true,"timeStamp":639079632000000001,"skip":true}],"botName":"Ida","score":1,)"
      R"("isPlayer":false,"maxScore":5,"position":1,"rank":0,"currentStep":1,"difficulty":3}],)"
      R"("PendingLevel":true,"LastTimeBotsWereUpdatedTicks":4,"CachedDateSettings":{"activationDay":5,)"
      R"("activationTimeHour":1,"minimumStartHours":2,"durationHours":72},"Attempt":6})";
  Engine::Preferences::SetString("CAR_RACE_SAVE_KEY", stored);
  auto& record = stage.Add<CarRaceDataManager>();
  record.Load();
  record.Save();
  EXPECT_EQ(Engine::Preferences::GetString("CAR_RACE_SAVE_KEY"), stored);
}

}  // namespace
