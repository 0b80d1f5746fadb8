/*
 * Checks the rules beneath the river adventure by calling its classes directly: the draw of
 * opponents, the weighted number of winners, the saved record, the division of the prize and the
 * seats on an island. Where objects need a home, a test adds them to a Stage or an EventGame. No
 * level is played, so a failure here points to a rule and not to a screen or its timing.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/base/Random.h"
#include "engine/storage/Preferences.h"
#include "liveops/river/RiverAdventureBotController.h"
#include "liveops/river/RiverAdventureDataManager.h"
#include "liveops/river/RiverAdventureProperties.h"
#include "liveops/river/board/RiverAdventureBotPlacementHandler.h"
#include "liveops/river/views/RiverAdventureViewWinner.h"
#include "support/EventGame.h"

namespace {

using namespace LiveOps;

TEST(RiverRules, AThousandAdventuresUseUpTheirPool) {
  EventGame game({});
  auto& draw = game.Add<RiverAdventureBotController>();
  draw.botColors = {Engine::Color::Hex(0xff0000), Engine::Color::Hex(0x0000ff)};

  for (int seed = 0; seed < 1000; ++seed) {
    SCOPED_TRACE(seed);
    Engine::Random::Seed(seed);
    // The seeds take the five counts in turn, so seed 4, 9, 14 and so on ask for 80 winners, 200
    // times in all.
    const int winners = std::array{0, 3, 6, 10, 80}[seed % 5];
    const std::vector<RiverBot> opponents = draw.GenerateBotData(winners);

    std::set<std::string> names;
    std::set<int> numbers;
    for (const RiverBot& opponent : opponents) {
      names.insert(opponent.botName);
      numbers.insert(opponent.botNumber);
      // -1 stands for an opponent without a drop-out level. One who leaves at 7 must have the
      // round limit 8.
      if (opponent.dropOutLevel == -1) continue;
      ASSERT_TRUE(IsRiverCheckpoint(opponent.dropOutLevel));
      ASSERT_EQ(opponent.roundLimit, opponent.dropOutLevel + 1);
    }
    ASSERT_EQ(opponents.size(), 99u);
    ASSERT_EQ(names.size(), 99u);
    ASSERT_EQ(numbers.size(), 99u);
    ASSERT_GT(std::ranges::count(opponents, 7, &RiverBot::dropOutLevel), 0);

    // So many are only missed when the boats have taken the field below them.
    const auto finalists = std::ranges::count(opponents, RiverFinish, &RiverBot::roundLimit);
    ASSERT_TRUE(winners == 80 ? finalists > 0 && finalists <= winners : finalists == winners) << finalists;
  }
}

TEST(RiverRules, WinnersAreDrawnByWeight) {
  Stage stage;
  RiverAdventureProperties properties;
  // With weights 1 and 3 the count 3 should come up in a quarter of 1000 draws, about 250.
  properties.riverWinnerProbabilities = {{3, 1}, {6, 3}, {10, 0}};
  std::map<int, int> drawn;
  for (int draw = 0; draw < 1000; ++draw, stage.PassTime(1))
    ++drawn[properties.GetNumberOfBotsBasedOnProbability()];
  EXPECT_NEAR(drawn[3], 250, 50);
  // The two counts must add up to all draws, which proves that weight 0 is never drawn.
  EXPECT_EQ(drawn[3] + drawn[6], 1000);

  properties.riverWinnerProbabilities.clear();
  EXPECT_EQ(properties.GetNumberOfBotsBasedOnProbability(), 0);
  EXPECT_TRUE(stage.Logged("River Adventure Fallback to 0 bots"));
}

TEST(RiverRules, TheRecordKeepsItsNamesAndStaysOnTheRiver) {
  Stage stage;
  auto& record = stage.Add<RiverAdventureDataManager>();
  record.SetRiverBots(
      {{.botName = "Ada", .bgColor = {1, 0, 0, 1}, .botNumber = 4, .dropOutLevel = 7, .roundLimit = 8}});
  record.currentScore = 22;
  // The score is assigned before this call so that the saved text below can hold both values,
  // still beyond the finish.
  record.SetLastVisitedStage(22);
  EXPECT_EQ(
      Engine::Preferences::GetString("RIVER_ADVENTURE_SAVE_KEY"),
      R"({"EventEndTime":0,"RetryLimitTime":0,"FirstTimeShowing":true,"ActiveRetrySequence":false,)"
      R"("ShouldShowExpired":false,"WaitingStart":false,"IsCompleted":false,"FirstTimeOfTheWeek":false,)"
      R"("PendingLevel":false,"RaceLost":false,"CurrentScore":22,"ForceOpenCarRace":false,)"
      R"("RiverBot":[{"botName":"Ada","isPlayer":false,"bgColor":{"r":1.0,"g":0.0,"b":0.0,"a":1.0},)"
      R"("botNumber":4,"dropOutLevel":7,"isWinner":false,"roundLimit":8}],"LastStageVisited":22,)"
      R"("Boat7Left":false,"Boat14Left":false,"ShowWhatYouLose":false,"CurrentAdventureEndTime":0,)"
      R"("MineCartTime":0,"Attempt":0})");

  // A second manager reads what the first has saved. The stage 22 must come back as the finish,
  // and a further advance must not pass it.
  auto& later = stage.Add<RiverAdventureDataManager>();
  later.Load();
  EXPECT_EQ(later.riverBot, record.riverBot);
  EXPECT_EQ(later.lastStageVisited, RiverFinish);
  later.Advance();
  EXPECT_EQ(later.currentScore, RiverFinish);
}

TEST(RiverRules, HalvesOfThePrizeRoundToEven) {
  // 1000 / 16 is 62.5 and goes to the even 62, while 1000 / 7 is 142.86 and goes up to 143.
  for (const auto& [finalists, coins] : {std::pair{1, 1000}, {3, 333}, {16, 62}, {7, 143}})
    EXPECT_EQ(RiverAdventureViewWinner::ShareOf(finalists), coins);
}

TEST(RiverRules, OpponentsShareAllSeatsButThePlayers) {
  Stage stage;
  auto& seats = stage.Add<RiverAdventureBotPlacementHandler>();
  seats.listOfPositions.emplace_back(stage.Add<Engine::Rectangle>("0"));
  // With a single seat there is none besides the player's, so token 5 has to share it.
  EXPECT_EQ(seats.SeatOnIsland(5).Name(), "0");
  for (const char* name : {"1", "2"})
    seats.listOfPositions.emplace_back(stage.Add<Engine::Rectangle>(name));
  std::string taken;
  // Token 0 keeps seat 0, and the others go round the remaining two: 3 sits on 1 again and 4 on 2.
  for (int token = 0; token < 5; ++token)
    taken += seats.SeatOnIsland(token).Name();
  EXPECT_EQ(taken, "01212");
}

}  // namespace
