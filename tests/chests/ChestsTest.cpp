/*
 * Checks the two chests, one filled by won levels and one by stars: how they count, when they
 * open, what they hold and that they pay once. Most tests write the stored counts as JSON before
 * the game starts, win a level, and then read the screen, the inventory or the data managers.
 * Others load the managers alone on a Stage, with older or spoiled records. Many expected numbers
 * follow from one win, which adds one level and, in these games, three stars.
 */
#include <gmock/gmock.h>

#include "engine/base/Random.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Preferences.h"
#include "liveops/chests/ChestRewardPanel.h"
#include "liveops/chests/LevelChestDataManager.h"
#include "liveops/chests/StarChestDataManager.h"
#include "liveops/common/NoneRewards.h"
#include "metagame/DataManager.h"
#include "support/EventGame.h"
#include "support/Photograph.h"

namespace {

using namespace LiveOps;
using Engine::Preferences;
using Metagame::BaseReward;
using testing::ElementsAre;
using testing::Pair;

template <class Chest>
Chest& The() {
  return *Engine::Ref<Chest>(Engine::Scenes::Find<Chest>());
}

// The counts are written in `saved`, while the game is being prepared. They are captured by value,
// because the callback runs after this function has returned.
EventGame::Options Chests(int level, int levels, int stars) {
  return {.events = {"Chests"}, .level = level, .saved = [=] {
            Preferences::SetString("level-chest-data",
                                   R"({"currentChestLevels":)" + std::to_string(levels) + "}");
            Preferences::SetString("star-chest-data",
                                   R"({"currentChestStars":)" + std::to_string(stars) + "}");
          }};
}

// A failed ASSERT ends only this helper, so the caller's own checks still run.
void SitThroughChestsUntil(EventGame& game, const char* button) {
  game.TapThroughChestsUntil([&] { return game.finger.CanTap(button); });
  ASSERT_TRUE(game.finger.CanTap(button)) << game.Texts();
}

TEST(Chests, TheEarlierRecordCountsOnlyWhereThereIsNoNewOne) {
  struct Case {
    const char* text;
    int levels, lastLevel;
  };
  // In the first case the 4 and the 30 come from the earlier record. In the second the new record
  // wins as a whole: its missing last level is 0 and is not filled in with 30. A stored "null"
  // also counts as a record, an empty one.
  for (const Case& one : {Case{"", 4, 30}, Case{R"({"currentChestLevels":2})", 2, 0}, Case{"null", 0, 0}}) {
    Stage stage;
    Preferences::SetString(
        "chests-challenge-data",
        R"({"currentChestStars":7,"currentChestLevels":4,"lastLevelWhichOpenedLevelChest":30})");
    Preferences::SetString("level-chest-data", one.text);
    auto& levels = stage.Add<LevelChestDataManager>();
    auto& stars = stage.Add<StarChestDataManager>();
    levels.Load();
    stars.Load();
    EXPECT_EQ(levels.CurrentValue(), one.levels) << one.text;
    EXPECT_EQ(levels.GetLastLevelWhichOpenedLevelChest(), one.lastLevel) << one.text;
    EXPECT_EQ(stars.CurrentValue(), 7);
    // Taking over the earlier stars must not write a new record while loading.
    EXPECT_FALSE(Preferences::Has("star-chest-data"));
  }
}

TEST(Chests, AWinFillsBothAndTheirPanelsSayWhatIsMissing) {
  // From 2 levels and 4 stars the win leads to 3 of 5 and 7 of 20, which leaves 5 - 3 = 2 levels
  // to go.
  EventGame game(Chests(12, 2, 4));
  game.WinLevel();
  game.PlayUntil([&] { return game.finger.CanTap("NextLevel/PlayButton"); }, 30);
  EXPECT_TRUE(game.Sees("3/5") && game.Sees("7/20")) << game.Texts();
  Photograph(game, "chests-results");
  game.Tap("LevelChestResultsButton/Open");
  game.Play(0.3);
  EXPECT_TRUE(game.Sees("2 to go!")) << game.Texts();
  game.Tap("Continue");
  game.LeaveResults();
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("+3"); }));
  game.Play(0.3);
  Photograph(game, "chests-flight");
  game.Tap("StarChestHomeButton/Open");
  game.Play(0.3);
  EXPECT_TRUE(game.Sees("Star chest"));
  game.Back();
  EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("PlayButton"); }));
}

TEST(Chests, TheWinThatFillsAChestOpensItOnTheResultsAndHomeShowsItEmpty) {
  // The fourth win fills a chest that needs 4 at this level. Once opened it starts again at 0 and
  // remembers level 5, the one just reached, while the stars go on from 9 to 12.
  EventGame game(Chests(4, 3, 9));
  const auto before = EventGame::Owned();
  game.WinLevel();
  SitThroughChestsUntil(game, "NextLevel/PlayButton");
  EXPECT_GE(EventGame::GainedSince(before)["coins"], 20);
  EXPECT_EQ(Preferences::GetString("level-chest-data"),
            R"({"currentChestLevels":0,"lastLevelWhichOpenedLevelChest":5})");
  game.LeaveResults();
  game.Play(1);
  EXPECT_TRUE(game.Sees("0/4")) << game.Texts();
  EXPECT_EQ(The<StarChestDataManager>().CurrentValue(), 12);
}

TEST(Chests, CountFromANewPlayersFirstWin) {
  EventGame game({.events = {"Chests"}, .level = 0});
  // Stops at 3 of 4, so no chest opens and gets in the way of leaving the results.
  for (int wins = 1; wins <= 3; ++wins) {
    game.WinLevel();
    game.PlayUntil([&] { return game.finger.CanTap("NextLevel/PlayButton"); }, 30);
    EXPECT_TRUE(game.Sees(std::to_string(wins) + "/4")) << game.Texts();
    Photograph(game, "chests-win-" + std::to_string(wins));
    game.LeaveResults();
  }
}

TEST(Chests, OneAfterEveryWinHoldsCoinsAloneAndWaitsForTheWin) {
  EventGame::Options options = Chests(4, 0, 0);
  // A chest that needs a single win and can draw neither power-ups nor boosters.
  options.profiles = {R"({"records": {"Level.ChestChallengeProperties":
      {"requiredAmountToOpen": 1, "powerUpsRewards": [], "boostersRewards": []}}})"};
  EventGame game(options);
  const auto before = EventGame::Owned();
  // Before the win nothing may be offered, although the requirement is only 1.
  EXPECT_FALSE(game.TapIfOffered("OpenChest", 2));
  game.WinLevel();
  SitThroughChestsUntil(game, "NextLevel/PlayButton");
  EXPECT_THAT(EventGame::GainedSince(before), ElementsAre(Pair("coins", testing::Gt(0))));
}

TEST(Chests, SpoiledCountsNeitherOverflowNorBlockAChest) {
  Stage stage;
  // A negative count becomes 0. The largest 32-bit number is cut to 1,000,000,000, which leaves
  // room to add to it without overflow.
  for (const auto& [stored, count] : {std::pair{"-7", 0}, {"2147483647", 1'000'000'000}}) {
    Preferences::SetString("star-chest-data", std::string(R"({"currentChestStars":)") + stored + "}");
    auto& stars = stage.Add<StarChestDataManager>();
    stars.Load();
    EXPECT_EQ(stars.CurrentValue(), count);
  }
}

TEST(Chests, OneThatIsSwitchedOffCountsButStaysShut) {
  // The win makes it 5 of 5. A chest that opened would go back to 0, so the 5 at the end shows
  // that it stayed shut.
  auto options = Chests(12, 4, 0);
  options.profiles = {R"({"records": {"Level.ChestChallengeProperties": {"isEnabled": false}}})"};
  EventGame game(options);
  game.WinLevel();
  game.LeaveResults();
  game.Play(3);
  EXPECT_EQ(The<LevelChestDataManager>().CurrentValue(), 5);
}

TEST(Chests, HoldTheRewardsOfTheLevelsPassedAndNoLivesForAFullBank) {
  EventGame game(Chests(25, 0, 0));
  const auto& chest = The<LevelChestDataManager>();
  EXPECT_EQ(chest.GetProperties().GetLevelSpecificRewards(10, 25).size(), 1u);

  // Each draw now yields 0.0, so the two sets of rewards can differ only through the lives in the
  // bank.
  Engine::Random::Replace([] { return 0.0; });
  EXPECT_EQ(chest.DrawRewards().at(2), BaseReward::Of("lives_bank", 1));
  // Ten lives fill the bank. The draw then puts "none" in the same place, and removing it leaves
  // four of the five rewards.
  Metagame::DataManager::Get()->UpdateUserInventoryFromRewards({BaseReward::Of("lives_bank", 10)});
  Metagame::Rewards rewards = chest.DrawRewards();
  EXPECT_EQ(rewards.at(2), BaseReward::Of("none", 1));
  RemoveNoneRewardsFromChest(rewards);
  EXPECT_THAT(rewards,
              ElementsAre(BaseReward::Of("coins", 20), BaseReward::Of("powerup3", 1),
                          BaseReward::Of("lives_unlimited", 15), BaseReward::Of("lives_unlimited", 30)));
}

TEST(Chests, ThePlainRewardPanelClaimsOnceAfterTwoTaps) {
  EventGame game(Chests(12, 0, 0));
  int claims = 0;
  auto& panel = Engine::Instantiate<ChestRewardPanel>(Engine::Templates::Get("ChestRewardPanel"));
  // The "none" gets no view, so a single child is expected below. The first tap on the button only
  // shows the rewards, the second one claims them.
  panel.ShowChest(Engine::Image::Load("chests/star"),
                  {BaseReward::Of("coins", 77), BaseReward::Of("none", 1)}, [&] { ++claims; });
  game.Tap("Claim");
  game.Play(1);
  Photograph(game, "chests-plain");
  EXPECT_EQ(panel.rewardViewsParent->ChildCount(), 1);
  EXPECT_EQ(claims, 0);
  game.Tap("Claim");
  EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("PlayButton"); }));
  // Quitting before the last check also catches a claim that is made once more when the panel goes
  // away.
  game.Quit();
  EXPECT_EQ(claims, 1);
}

// A kill before the results have opened them leaves both full for the home screen.
TEST(Chests, BothPayOnce) {
  // Goes on until the star chest has been emptied, since that one is full as well after the win.
  const auto play = [](EventGame& game) {
    game.TapThroughChestsUntil([] { return !The<StarChestDataManager>().IsFull(); });
  };
  // One win fills both: 4 + 1 levels reach the 5 needed, and 19 stars lack only one of 20.
  auto options = Chests(12, 4, 19);
  EXPECT_THAT(
      ExpectPaidOnce(
          {.game = options, .reach = &EventGame::WinLevel, .play = play, .patience = 1, .chance = 0.99}),
      testing::IsSupersetOf({Pair("booster1", 2), Pair("coins", 150), Pair("powerup1", 2)}));
}

}  // namespace
