/*
 * Checks the calculations behind the tournament's table without starting the whole game. Opponents
 * are generated with a timeline of scoring moments in seconds; a second step counts those moments
 * against the clock and ranks the bots together with the player. The other tests cover the gift
 * for a rank, the text of a duration and the reading of names. Each test sets up a Stage before it
 * calls the game's code.
 */
#include <gmock/gmock.h>

#include <set>

#include "engine/base/Random.h"
#include "liveops/tournament/TournamentBotController.h"
#include "liveops/tournament/TournamentCSVReader.h"
#include "liveops/tournament/views/TournamentTooltip.h"
#include "liveops/tournament/views/TournamentViewEndedPanel.h"
#include "support/Stage.h"

namespace {

using namespace LiveOps::Tournament;
using Bots = TournamentBotController;

TEST(TournamentBots, TheTopScoreFollowsThePlayersPaceAndTheTimeThatIsLeft) {
  struct Case {
    int target, minutes, hours, top;
  };
  Stage stage;
  Engine::Random::Replace([] { return 0.0; });  // a spread of 1.9, and five less
  for (const Case& c :
       {Case{24, 60, 96, 177}, {24, 60, 100, 177}, {24, 2940, 96, 86}, {24, 60, 23, 45}, {2, 60, 96, 45}}) {
    const auto bots = Bots::GenerateBotData(c.target, c.minutes, {.durationHours = c.hours});
    EXPECT_EQ(bots.at(0).Timeline.size(), c.top) << c.minutes << " minutes of " << c.hours << " hours";
    // Whole-number division rounds down: a top of 177 leaves the second bot 118.
    EXPECT_EQ(bots.at(1).Timeline.size(), c.top * 143 / 214);
    EXPECT_TRUE(bots.at(48).Timeline.empty());
  }
}

TEST(TournamentBots, PlayFromAnHourBeforeThePlayerMostlyInTheEveningAndNeverTooFast) {
  constexpr int Begin = 4 * 3600 + 1800;
  Stage stage;
  std::set<std::string> names;
  int nights = 0, evenings = 0;
  for (const Bot& bot : Bots::GenerateBotData(100, 330, {.durationHours = 96})) {
    names.insert(bot.botName);
    // The player joins at minute 330, so play begins an hour earlier, at 4:30. Starting 120
    // seconds before that lets the first moment pass the same check as later ones; moments exactly
    // at the beginning need no gap.
    for (int previous = Begin - 120; const int moment : bot.Timeline) {
      if (moment != Begin) ASSERT_GE(moment - previous, 120);
      previous = moment;
      nights += moment / 3600 % 24 == 1;
      evenings += moment / 3600 % 24 == 17;
    }
  }
  EXPECT_EQ(names.size(), 49);
  EXPECT_GT(nights, 0);
  EXPECT_GT(evenings, 5 * nights);
}

TEST(TournamentBots, ScoreByTheClockAndTheLaterEntryWinsATie) {
  Stage stage;
  // A bot shows one more than its moments that count: "idle" has none and shows 1. "early" shows
  // 3, so two of its four count, which fits a range from 14400, an hour before minute 300, to
  // 20000 inclusive.
  std::vector<Bot> entries{{.Timeline = {14399, 14400, 20000, 20001}, .botName = "early"},
                           {.Timeline = {15000, 16000}, .botName = "late"},
                           {.botName = "idle"},
                           {.Timeline = {15000, 16000, 17000}, .botName = "best"},
                           {.botName = "me", .score = 3, .isPlayer = true}};
  std::string order;
  for (const Bot& bot : Bots::CalculateBots(entries, 20000, 5 * 3600 + 59))
    order += bot.botName + std::to_string(bot.score) + " ";
  EXPECT_EQ(order, "best4 me3 late3 early3 idle1 ");
  // Ranks start at 0 and are written into the caller's entries, which keep their own order.
  EXPECT_EQ(entries[0].rank, 3);
}

TEST(TournamentPrizes, TheGiftFitsTheRankAndLivesReadAsADuration) {
  using enum Metagame::AnimationOrigin;
  Stage stage;
  // Rank 9 is the tenth place, the last with the fourth gift.
  for (const auto& [rank, gift] : {std::pair{0, TOURNAMENT_T1},
                                   {1, TOURNAMENT_T2},
                                   {2, TOURNAMENT_T3},
                                   {3, TOURNAMENT_T4},
                                   {9, TOURNAMENT_T4},
                                   {10, TOURNAMENT_T5}})
    EXPECT_EQ(TournamentViewEndedPanel::CalculateRankGift(rank), gift);
  for (const auto& [minutes, text] :
       {std::pair{"45", "45m"}, {"90", "1h 30m"}, {"120", "2h"}, {"1500", "1d 1h"}, {"", "0m"}})
    EXPECT_EQ(TournamentTooltip::DurationText(minutes), text);
}

TEST(TournamentNames, ShortLinesOfTheTableArePassedOver) {
  Stage stage;
  auto& reader = stage.Add<TournamentCSVReader>();
  // The name is the third field. The second line has none and is skipped; a fourth field does no
  // harm.
  reader.csvFile = "1,a,Wren\n2,b\n3,c,Pax,x\n";
  reader.InitialiseNames();
  EXPECT_THAT(reader.PlayerNames(), testing::ElementsAre("Wren", "Pax"));
}

}  // namespace
