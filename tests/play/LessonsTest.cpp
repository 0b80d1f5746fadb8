/*
 * Plays levels with their lessons and checks when these appear, what they hold back and what is
 * left after them. The games are driven by taps and the back key; the clock, the ban on banners
 * and the buttons within reach show whether a lesson is still on. Token lessons need an event,
 * which a small component stands in for: it has to be listening before the level opens. The last
 * tests compare the shipped lessons with the unlock levels and the mechanics in the library.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "OpenLevel.h"
#include "engine/base/Application.h"
#include "engine/storage/Records.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/collectables/CollectablesManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"
#include "metagame/inventory/UnlockProperties.h"
#include "metagame/streak/WinningStreakConfiguration.h"
#include "metagame/tutorial/TutorialStep.h"
#include "play/hud/TopHud.h"
#include "play/powerups/RuvPowerUpButton.h"
#include "play/tutorial/RuvTutorialController.h"
#include "puzzle/Utilities.h"
#include "puzzle/levels/LevelsLibrary.h"
#include "support/Observed.h"
#include "support/Photograph.h"

namespace {

// An event that wants two gems in every level.
struct GemGiver final : Engine::Component, Metagame::ICollectableHandler {
  int obtained = 0;
  Engine::Record<Metagame::Collectable> GetCollectable() override {
    return Metagame::CollectablesManager::CollectablesDatabase().gemCollectable;
  }
  // Adds up the amounts, so a token handed over twice would show in the total.
  void NotifyCollectableObtained(int amount, int) override { obtained += amount; }
  std::vector<Metagame::CollectableGameplayData> GetCollectablesGameplayData() override {
    return {{GetCollectable(), 2}};
  }
};

}  // namespace

TEST(Lessons, AllAreListedAndSoRemembered) {
  Stage stage;
  const auto& listed = Metagame::GameConfiguration::Get().TutorialStepsOfGame;
  // Exactly one is wanted: none means that the lesson was forgotten in the list, and two that it
  // is listed twice.
  for (const auto& lesson : Engine::Records::All<Metagame::TutorialStep>())
    EXPECT_EQ(std::ranges::count(listed, lesson), 1) << lesson->recordName;
}

TEST(Lessons, AHandShowsTheFirstDragAndThePowerUpsAreLocked) {
  OpenLevelGame game({});
  // Pausing and resuming comes first, because the hint has to survive it.
  game.Back();
  game.Tap("Resume");
  game.Play(0.5);
  EXPECT_TRUE(game.Sees("Slide the block"));
  EXPECT_TRUE(game.Sees("Level 14"));
  EXPECT_FALSE(game.finger.CanTap("magnet"));
  game.WinLevel();
  EXPECT_FALSE(game.Sees("Slide the block"));
}

TEST(Lessons, ComeOneByOneWhileTheClockStandsAndOnlyOnce) {
  OpenLevelGame game({.level = 10, .items = {{"powerup3", 0}, {"coins", 0}}, .lessons = true});
  // Another lesson may come first at this level and has to be dismissed before the hammer's can
  // show.
  if (game.Sees("Arrows")) game.Tap("GotIt");
  ASSERT_TRUE(game.PlayUntil([&] { return game.Sees("The hammer breaks"); }));
  EXPECT_FALSE(game.ClockRuns());
  EXPECT_TRUE(BannersAreBannedFor("Tutorial"));
  // Neither the back key nor a change in the inventory may end the lesson. The pause button
  // staying out of reach shows that it still runs.
  game.Back();
  game.Play(0.5);
  game.Data().BuyItemFromStore("coins", 10);
  EXPECT_FALSE(game.finger.CanTap("PauseButton"));
  game.Tap("hammer");  // the gift for a player who has none
  game.Play(1);
  EXPECT_FALSE(game.Sees("Freeze stops")) << "the hammer is still in hand";
  EXPECT_FALSE(game.ClockRuns()) << "what it does is still being read";
  // Using the hammer on a piece spends the gift and lets the next lesson follow.
  game.TapPiece();

  game.Tap("GotIt");
  game.Tap("freeze");
  game.Play(0.5);
  EXPECT_EQ(std::pair(game.Owns("powerup3"), game.Owns("freeze")), std::pair(0, 2));
  EXPECT_FALSE(BannersAreBannedFor("Tutorial"));

  // Opened again, the level must start its clock within 0.6 seconds, which it could not do if the
  // lessons came back.
  game.Restart();
  game.OpenLevel();
  game.Play(0.6);
  EXPECT_TRUE(game.ClockRuns());
}

TEST(Lessons, TheBackKeyPutsBackTheNewPowerUpInHand) {
  OpenLevelGame game({.level = 4, .lessons = true});
  game.Tap("GotIt");
  game.Tap("hammer");
  game.Play(1);
  game.Back();
  game.Play(0.5);
  EXPECT_TRUE(game.finger.CanTap("PauseButton"));
}

TEST(Lessons, WhoLooksElsewhereWithANewPowerUpInHandFindsItUnspentAndTheLevelPaused) {
  // The first round takes the focus away for a second. The second keeps it but leaves the game
  // untouched for a minute.
  for (const bool leavesTheDesk : {false, true}) {
    OpenLevelGame game({.level = 10, .items = {{"powerup3", 1}}, .lessons = true});
    if (game.Sees("Arrows")) game.Tap("GotIt");
    game.Tap("GotIt");
    game.Tap("hammer");
    game.Play(1);
    Engine::Application::Current().SetFocus(leavesTheDesk);
    game.Play(leavesTheDesk ? 60 : 1);
    Engine::Application::Current().SetFocus(true);
    // This tap would spend the hammer if it were still in hand, so the count of 1 below shows that
    // it was put back.
    game.TapPiece();
    EXPECT_EQ(game.Owns("powerup3"), 1);
    // Tapping Resume relies on the level having been paused in both rounds.
    game.Tap("Resume");
  }
}

TEST(Lessons, ThoseOfALevelThatIsLeftDoNotRunIntoTheNext) {
  OpenLevelGame game({.profiles = {"ads"}, .level = 6, .lessons = true});
  ASSERT_TRUE(game.Sees("Arrows"));
  // The level is left through the game's data while its lesson is open, without a button that
  // would close the lesson first.
  game.Data().DebugSetGlobalLevelIndex(3);
  game.Data().DebugTransitionToState(Metagame::GameFlowState::LevelRestart);
  game.Data().OpenLevel(true);
  game.Play(1);
  EXPECT_FALSE(game.finger.CanTap("GotIt"));
  EXPECT_FALSE(BannersAreBannedFor("Tutorial"));
  EXPECT_TRUE(game.ClockRuns());
}

TEST(Lessons, ATokenIsExplainedAndThenCountedInTheBar) {
  WholeGame game({.level = 3, .lessons = true});
  auto& gems = game.Add<GemGiver>();
  // The listener is registered before the level opens, so that it is there when the channel asks
  // for handlers.
  Metagame::Listen(Metagame::HubChannels::Get().startCollectableHandlers, &gems,
                   [&gems] { Metagame::CollectablesManager::Get()->StartHandler(&gems); });
  game.OpenLevel();
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("collect its gem"); }));
  game.WinLevel();
  const auto& counter =
      *game.Find<Play::TopHud>().collectablesParent->GetInChildren<Screens::CollectableUIPrefab>();
  // The number in the bar may take a moment to count up, so up to two seconds are allowed for it
  // to reach both gems.
  EXPECT_TRUE(game.PlayUntil([&] { return counter.collectableAmount->text == "2"; }, 2));
  EXPECT_EQ(gems.obtained, 2);
}

TEST(Lessons, ThatOfATokenHidesThePowerUpsAboveTheBannerOfAWideWindow) {
  WholeGame game(
      {.profiles = {R"({"screen": {"width": 1920, "height": 1080}})"}, .level = 15, .lessons = true});
  auto& gems = game.Add<GemGiver>();
  Metagame::Listen(Metagame::HubChannels::Get().startCollectableHandlers, &gems,
                   [&gems] { Metagame::CollectablesManager::Get()->StartHandler(&gems); });
  // The banner must be there before the level opens, since the layout to be checked is the one
  // above it.
  ASSERT_TRUE(game.PlayUntil([] { return Engine::Scenes::FindObject("TestBanner"); }, 20));
  game.OpenLevel();
  ASSERT_TRUE(game.PlayUntil([&] { return game.Sees("collect its gem"); }));
  game.Play(1);
  Photograph(game, "token-lesson");
  const auto topOf = [&](const char* name) {
    return game.Find(name).Need<Engine::Rectangle>().WorldBounds().Max().y;
  };
  // The card must reach higher than the row of power-ups, or their upper part would show above it.
  EXPECT_GT(topOf("GotIt/Card"), topOf("PowerUps"));
}

// The tray is full again, but what was collected is in the bar.
TEST(Lessons, ATokenCountsOnceAlsoWhenTheLevelIsRevived) {
  WholeGame game({.level = 4, .items = {{"coins", 500}, {"powerup3", 1}}});
  auto& gems = game.Add<GemGiver>();
  Metagame::Listen(Metagame::HubChannels::Get().startCollectableHandlers, &gems,
                   [&gems] { Metagame::CollectablesManager::Get()->StartHandler(&gems); });
  game.OpenLevel();
  game.Play(1);
  // A reference and not a copy, so that the counts below see the pieces as they are after the
  // revival.
  const auto& pieces = game.Find<RUV::Core::LevelController>().GetPieces();
  const auto carriesGem = [](const auto& piece) { return piece->Collectable() != nullptr; };
  ASSERT_EQ(std::ranges::count_if(pieces, carriesGem), 2);
  game.Tap("hammer");
  // The search may be dereferenced without a check because two carriers were asserted above.
  game.finger.Tap(Finger::PointOf(*(*std::ranges::find_if(pieces, carriesGem))->GetCollectableRenderer()));
  game.Play(2);

  // Takes more time than the level has left, which loses it and brings up the offer to revive.
  Metagame::DataManager::Get()->DecreaseTimer(1000);
  game.Tap("ReviveForCoins");
  game.Play(1);
  // The piece that was broken is back, but without its gem. One gem is still to be won, which
  // makes 1 + 1 = 2; had the first returned too, the total would be 3.
  EXPECT_EQ(std::ranges::count_if(pieces, carriesGem), 1);
  game.WinLevel();
  EXPECT_EQ(gems.obtained, 2);
}

TEST(Lessons, EveryPowerUpAndTheStreakHaveOneWhenTheyUnlock) {
  WholeGame game({.level = 4, .asShipped = true});
  const auto& unlocking = *Metagame::GameConfiguration::Get().unlockProperties;
  // The level of a lesson and the unlock level are kept in separate records, so whoever moves one
  // must move the other as well.
  for (const auto& [button, lesson, sprite] : game.Find<Play::RuvTutorialController>().powerUpSteps)
    EXPECT_EQ(lesson->TutorialLevelWantsToBeShown, unlocking.GetUnlockLevel(button->PowerUpId()))
        << lesson->recordName;
  const auto streak = Engine::Records::Get<Metagame::WinningStreakConfiguration>();
  EXPECT_EQ(streak->streakInfoTutorialStep->TutorialLevelWantsToBeShown, streak->unlockLevel);
}

TEST(Lessons, EveryMechanicHasOneAtTheLevelThatFirstUsesIt) {
  WholeGame game({.level = 4, .asShipped = true});
  const auto& steps = game.Find<Play::RuvTutorialController>().gameMechanicSteps;
  // Both are sets of flags that only grow: what the levels so far have used, and what their
  // lessons have explained.
  Puzzle::GameMechanicType met{}, taught{};
  int number = 0;
  for (const auto& level : Puzzle::LevelsLibrary::BuiltIn().levels) {
    ++number;
    met = met | RUV::Core::Utilities::GetLevelMechanics(*level.levelId);
    for (const auto& step : steps) {
      if (step.tutorialStep->TutorialLevelWantsToBeShown == number) taught = taught | step.gameMechanicType;
    }
    // Comparing after each level catches a lesson on either side. If a mechanic first occurs in
    // level 12 and its lesson is set to 13, level 12 fails because it is met but not taught; set
    // to 11, level 11 fails because it is taught too early. Stopping there names the first such
    // level, as the sets could stay different in those after it.
    ASSERT_EQ(NameOf(taught), NameOf(met))
        << "Level " << number
        << ": TutorialLevelWantsToBeShown of a mechanic's lesson names the first with it.";
  }
}
