/*
 * Plays the weekly gem hunt in a whole game: gems fill a bronze, a silver and a gold chest in
 * turn, and the week ends as completed or expired. GemWeek gives most tests their start, and
 * OpenGemChest taps a due chest open. Gems come from played levels or straight from CollectGems.
 * ReturnAt and StayUntil move the clock over the borders of a week, once with the game left and
 * once with it running.
 */
#include <gmock/gmock.h>

#include "engine/base/Random.h"
#include "liveops/gems/GemChallengeController.h"
#include "support/EventGame.h"
#include "support/Observed.h"
#include "support/Photograph.h"

namespace {

using namespace LiveOps;
using testing::AllOf;
using testing::HasSubstr;

constexpr const char* GemButton = "GemChallengeButton/Open";

// Asks anew at each call, so it stays right after a kill or restart. It needs a running game,
// since the pointer isn't tested.
GemChallengeController& Hunt() {
  return *GemChallengeController::Get();
}

EventGame::Options GemWeek() {
  // The level equals the activation level, so the hunt is open at once. Its week began on 4 March
  // and is over on 8 March at midnight; the next begins on 11 March. The chests need 8, 20 and 30
  // gems, which makes 8, 28 and 58 in total.
  return {.events = {"Gems"},
          .date = "2026-03-05T12:00",
          .level = 12,
          .profiles = {R"({"remote": {"LWK_gem_activation_level": 12}, "records": {"GemChallengeProperties": {
            "bronzeChest": {"requiredGems": 8}, "silverChest": {"requiredGems": 20},
            "goldChest": {"requiredGems": 30}}}})"}};
}

void OpenGemChest(EventGame& game) {
  game.Tap(GemButton);
  game.Play(0.2);
  // The chest is done with when the home screen's PlayButton can be tapped again.
  game.TapThroughChestsUntil([&] { return game.finger.CanTap("PlayButton"); });
}

TEST(Gems, ThoseOfAClearedTrayOutlastAKillInItsLastSecond) {
  EventGame game(GemWeek());
  game.Tap("Continue");
  game.OpenLevel();
  game.PlayUntil(WholeGame::BoardTakesDrags);
  game.DragOutThePieces();
  // Comes right after the last drag, with no time played in between, so the gems must have been
  // saved by then.
  game.Kill();
  game.Start();
  EXPECT_GE(Hunt().TokensHeld(), 2);
}

TEST(Gems, FromTheFirstPopupToGoldAndIntoTheNextWeek) {
  EventGame game(GemWeek());
  game.Tap("Continue");
  game.WinLevel();
  EXPECT_TRUE(game.PlayUntil(
      [&] { return Hunt().TokensHeld() >= 2 && game.Sees("+" + std::to_string(Hunt().TokensHeld())); }, 30));
  game.Play(0.3);
  Photograph(game, "gems-results");
  game.LeaveResults();

  for (const int reached : {8, 28}) {
    // More than either chest needs: the count stops at 8, and then at 8 + 20 = 28, until the chest
    // is opened.
    Hunt().CollectGems(25, true);
    EXPECT_EQ(Hunt().TokensHeld(), reached);
    game.Play(1);
    EXPECT_TRUE(game.Sees("Open!"));
    Photograph(game, "gems-due");
    OpenGemChest(game);
    EXPECT_EQ(Hunt().GetFillAmount(), 0);
  }
  Hunt().CollectGems(12, true);
  game.Tap(GemButton);
  game.Play(0.3);
  // 28 + 12 = 40 gems, and gold is full at 58.
  EXPECT_TRUE(game.Sees("Just 18 more"));
  Photograph(game, "gems-main");
  game.Leave(10);
  game.Tap("Continue");
  game.Tap("PlayButton");
  game.Play(0.5);
  EXPECT_TRUE(game.Sees("2d 11h"));
  Photograph(game, "gems-notch");
  game.Back();

  Hunt().CollectGems(28, true);
  OpenGemChest(game);
  // The last chest doesn't cut the count: 40 + 28 = 68, though 58 were enough.
  EXPECT_THAT(LastChallengeEnd(), AllOf(HasSubstr("20260304"), HasSubstr("completed"), HasSubstr("68")));
  EXPECT_FALSE(game.TapIfOffered(GemButton, 1));

  game.ReturnAt("2026-03-11T08:00");
  game.Tap("Continue");
  EXPECT_EQ(Hunt().TokensHeld(), 0);
  EXPECT_EQ(Hunt().GetStateFromChests(), 0);
  EXPECT_TRUE(game.TapIfOffered(GemButton));
}

TEST(Gems, AnUnfinishedWeekIsReportedBeforeTheNextBegins) {
  EventGame game(GemWeek());
  game.Tap("Continue");
  Hunt().CollectGems(7, true);
  // Here the week ends while the game is away; further down, StayUntil lets the next one end under
  // a running game.
  game.ReturnAt("2026-03-12T08:00");
  game.Play(2);
  EXPECT_THAT(LastChallengeEnd(), AllOf(HasSubstr("20260304"), HasSubstr("expired")));
  EXPECT_EQ(Hunt().TokensHeld(), 0);

  game.StayUntil("2026-03-14T12:00");
  game.Tap("Continue");
  game.Play(1);
  Hunt().CollectGems(7, true);
  // One second after the end of the week that began on 11 March.
  game.StayUntil("2026-03-15T00:00:01");
  game.Play(2);
  EXPECT_THAT(LastChallengeEnd(), AllOf(HasSubstr("20260311"), HasSubstr("expired")));
  EXPECT_FALSE(game.TapIfOffered(GemButton, 1));

  game.StayUntil("2026-03-18T00:00:01");
  game.Tap("Continue");
  EXPECT_TRUE(Hunt().IsActive());
}

TEST(Gems, AFullChestThatNobodyTappedOpensWhenTheWeekIsOver) {
  for (const bool isGold : {false, true}) {
    EventGame game(GemWeek());
    game.Tap("Continue");
    // With both smaller chests claimed, the 58 gems fill gold and complete the week. Otherwise
    // they stop at 8 and fill bronze, which is paid although the week counts as expired.
    Hunt().Data().bronzeClaimed = Hunt().Data().silverClaimed = isGold;
    Hunt().CollectGems(58, true);
    const auto before = EventGame::Owned();
    game.ReturnAt("2026-03-08T08:00");
    EXPECT_TRUE(game.PlayUntil([&] { return EventGame::GainedSince(before).contains("coins"); }, 5));
    EXPECT_THAT(LastChallengeEnd(),
                AllOf(HasSubstr("20260304"), HasSubstr(isGold ? "completed" : "expired")));
    const auto paid = EventGame::GainedSince(before);
    game.DismissPopups();
    // A second start must find the gift already paid.
    game.Restart();
    game.DismissPopups();
    EXPECT_EQ(EventGame::GainedSince(before), paid);
    EXPECT_EQ(Hunt().TokensHeld(), 0);
  }
}

TEST(Gems, ChestsThatAskForLessThanYesterdayOpenEarlyAndKeepTheRest) {
  const struct {
    bool bronzeClaimed;
    int held;  // one gem short of what yesterday's chest asks for
    int rest;
  } players[] = {{false, 7, 2}, {true, 27, 12}};
  // Yesterday's borders are 8 and 28, so 7 and 27 are each one short. Today's are 5 and 5 + 10 =
  // 15, which leaves 7 - 5 = 2 and 27 - 15 = 12 gems for the next chest.
  for (const auto& [bronzeClaimed, held, rest] : players) {
    EventGame game(GemWeek());
    game.Tap("Continue");
    Hunt().Data().bronzeClaimed = bronzeClaimed;
    Hunt().CollectGems(held, true);
    EXPECT_FALSE(Hunt().ShouldShowForGift());

    // Added after GemWeek's profile, so its smaller chests replace the earlier ones at the
    // restart.
    game.setup.profiles.push_back(R"({"records": {"GemChallengeProperties": {
        "bronzeChest": {"requiredGems": 5}, "silverChest": {"requiredGems": 10},
        "goldChest": {"requiredGems": 15}}}})");
    game.Restart();
    const auto before = EventGame::Owned();
    OpenGemChest(game);
    EXPECT_TRUE(EventGame::GainedSince(before).contains("coins"));
    EXPECT_EQ(Hunt().CurrentTier()->gems, rest);
  }
}

TEST(Gems, TheFirstThreeLevelsAreGenerousAndFillTheFirstChest) {
  EventGame game({.events = {"Gems"}, .date = "2026-03-05T12:00", .level = 30});
  game.Tap("Continue");
  // The lowest roll, so that a higher amount can come only from the forced minimum.
  Engine::Random::Replace([] { return 0.0; });
  // Levels 30, 31 and 32 are the generous three.
  EXPECT_EQ(Hunt().Data().levelToKeepForcingMinimumTokens, 32);
  // The player is at level 30: a limit of 30 still includes it and gives 2 gems, a limit of 29
  // doesn't and gives 1.
  for (const auto& [until, amount] : {std::pair{30, 2}, {29, 1}}) {
    Hunt().Data().levelToKeepForcingMinimumTokens = until;
    EXPECT_EQ(Hunt().GetCollectablesGameplayData().at(0).AmountToInstantiate, amount);
  }
  // Three times the minimum of 2 gives 2, 4 and 6 gems. Only the third fills the chest, and from
  // then on no more tokens are handled.
  for (const bool isFull : {false, false, true}) {
    Hunt().CollectGems(2, true);
    EXPECT_EQ(Hunt().ShouldShowForGift(), isFull);
    EXPECT_EQ(Hunt().HandlesTokens(), !isFull);
  }
  EXPECT_EQ(Hunt().TokensHeld(), 6) << "none of them is in vain";
}

TEST(Gems, AWrongClockNeitherCollectsNorCostsTheWeek) {
  EventGame game(GemWeek());
  game.Tap("Continue");
  Hunt().CollectGems(3, true);
  // A day before the time already seen, though within the same week: the second 3 gems must not
  // count.
  game.ReturnAt("2026-03-04T12:00");
  game.Play(2);
  Hunt().CollectGems(3, true);
  EXPECT_EQ(Hunt().TokensHeld(), 3);

  game.setup.profiles.push_back(R"({"device": {"network": "None"}})");
  game.Allow("without a network");
  // Without a network neither date is believed, be it within the week or two weeks after it. No
  // gems are offered and the 3 held stay.
  for (const char* date : {"2026-03-06T12:00", "2026-03-22T12:00"}) {
    game.ReturnAt(date);
    game.Play(2);
    EXPECT_TRUE(Hunt().GetCollectablesGameplayData().empty());
    EXPECT_EQ(Hunt().TokensHeld(), 3);
  }
}

TEST(Gems, EachChestPaysOnce) {
  for (const int claimed : {0, 1, 2}) {
    const auto reach = [claimed](EventGame& game) {
      game.Tap("Continue");
      // `claimed` chests are already taken, so the 60 gems fill the next one: bronze, silver or
      // gold.
      Hunt().Data().bronzeClaimed = claimed > 0;
      Hunt().Data().silverClaimed = claimed > 1;
      Hunt().CollectGems(60, true);
    };
    const auto play = [claimed](EventGame& game) {
      game.TapIfOffered(GemButton);
      EXPECT_EQ(Hunt().Data().isCompleted, claimed == 2);
    };
    ExpectPaidOnce({.game = GemWeek(), .reach = reach, .play = play, .patience = 1, .chance = 0});
  }
}

}  // namespace
