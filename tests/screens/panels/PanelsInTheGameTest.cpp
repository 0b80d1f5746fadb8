/*
 * Plays the whole game through its buttons to check that panels work together with saved settings,
 * lives, coins and the streak. Each test starts a game of its own at a chosen level, taps its way
 * to a panel, and then compares what is on the screen with what the managers report. Since panels
 * and level states change over time, the tests play on between taps, either for a fixed while or
 * until a text or state turns up.
 */
#include <gmock/gmock.h>

#include "ads/AdVisibilityBanManager.h"
#include "ads/consent/ConsentManager.h"
#include "engine/base/Application.h"
#include "engine/ui/ScrollView.h"
#include "metagame/DataManager.h"
#include "metagame/progress/LevelAttemptData.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "platform/links/Links.h"
#include "presentation/HapticsManager.h"
#include "presentation/audio/LwkAudioManager.h"
#include "screens/LoomwickView.h"
#include "screens/booster/BoosterTutorial.h"
#include "screens/losses/CollectablesPage.h"
#include "screens/streak/StreakQueries.h"
#include "support/InSettings.h"
#include "support/Observed.h"
#include "support/WholeGame.h"

namespace {

using Metagame::DataManager;
using Metagame::GameFlowState;

// Plays on until the text is in sight, for 20 seconds at most, and returns whether it came. Tests
// use it where a text follows an animation or a change of state.
bool ComesToSee(WholeGame& game, const char* text) {
  return game.PlayUntil([&] { return game.Sees(text); }, 20);
}

TEST(PanelsInTheGame, EveryRowOfTheSettingsWorksAndIsRemembered) {
  using Presentation::LwkAudioManager;
  WholeGame game({.level = 4});
  EXPECT_TRUE(LwkAudioManager::Get()->MusicOn() && LwkAudioManager::Get()->SoundOn());
  game.Tap("SettingsButton");
  game.Tap("Music");
  game.Tap("Vibration");
  EXPECT_FALSE(LwkAudioManager::Get()->MusicOn());
  // Banners are banned for as long as the settings are open; the same reason has to be gone after
  // CloseSettings.
  EXPECT_THAT(Ads::AdVisibilityBanManager::BanReasons(Quillon::QZAdType::Banner),
              testing::Contains("Setting"));

  game.Tap("Legal");
  game.Play(0.3);
  game.Tap("Privacy");
  // The address contains "en" because the language is changed only further down.
  EXPECT_THAT(Platform::Links::Opened(), testing::ElementsAre(testing::EndsWith("/pages/en/privacy.html")));
  game.Tap("TargetedAds");
  game.Tap("Revoke");
  game.PlayUntil([] { return !Ads::ConsentManager::Instance().Ads().IsConsentGiven(); }, 1);
  game.Play(0.3);
  game.Back();
  game.Play(0.3);

  game.Tap("Language");
  game.Play(0.3);
  game.Tap("Deutsch");
  game.Back();
  // The open window has to change its texts at once, without being opened again.
  EXPECT_TRUE(ComesToSee(game, "Musik"));
  game.Play(0.3);
  // The version row is tapped only after the list has been scrolled to position 0.
  game.Find("SettingsModal").GetInChildren<Engine::ScrollView>()->SetVerticalPosition(0);
  game.Tap("Version 1.0.0");
  game.Tap("CloseSettings");
  game.Play(0.3);
  EXPECT_THAT(Ads::AdVisibilityBanManager::BanReasons(Quillon::QZAdType::Banner),
              testing::Not(testing::Contains("Setting")));

  // Whatever holds after this was read back from storage. Sound was not touched, so it shows that
  // only the tapped rows changed.
  game.Kill();
  game.Start();
  EXPECT_FALSE(LwkAudioManager::Get()->MusicOn());
  EXPECT_TRUE(LwkAudioManager::Get()->SoundOn());
  EXPECT_FALSE(Screens::LoomwickView::Get()->hapticsManager->VibrationEnabled());
}

TEST(PanelsInTheGame, PauseAndRestartLetThePlayerThinkAgain) {
  WholeGame game({.level = 4});
  game.OpenLevel();
  game.Tap("PauseButton");
  game.Tap("Settings");
  game.Play(0.3);
  game.Back();
  game.Tap("Quit");
  game.Tap("Stay");
  ASSERT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));
  game.Tap("PauseButton");
  game.Play(0.3);
  EXPECT_TRUE(game.Sees("Resume"));
  game.Back();
  ASSERT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));

  // Taken before the restart, to show below that restarting counts as exactly one more attempt.
  const int attempt = DataManager::Get()->LevelAttemptData().AttemptNumber();
  DataManager::Get()->ShowRestartPanel();
  // The first press only brings up the warning. The same button, pressed again after the warning
  // has settled, restarts the level.
  game.Tap("RestartPanel/Container/Panel/Line/Restart");
  EXPECT_TRUE(ComesToSee(game, "start again from zero"));
  game.Play(0.5);
  game.Tap("RestartPanel/Container/Panel/Line/Restart");
  game.Tap("StartLevel");
  ASSERT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));
  EXPECT_EQ(DataManager::Get()->LevelAttemptData().AttemptNumber(), attempt + 1);
}

TEST(PanelsInTheGame, WhoClosesTheWindowInALevelIsAskedFirst) {
  WholeGame game({.level = 4, .items = {{"lives", 5}}});
  // Asks the application to close and returns whether it will. A refusal means that the game has
  // put its question to the player first.
  const auto closes = [&] {
    Engine::Application::Current().Close();
    game.Play(1);
    return Engine::Application::Current().WantsToQuit();
  };
  game.OpenLevel();
  EXPECT_FALSE(closes());
  game.Tap("Stay");
  ASSERT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));
  game.GiveUpLevel();
  // Giving up costs one of the five lives. At home nothing is at stake, so closing there needs no
  // question.
  EXPECT_EQ(AmountOwned("lives"), 4);
  EXPECT_TRUE(closes()) << "at home";

  game.Restart();
  game.OpenLevel();
  EXPECT_FALSE(closes());
  // A second request while the question is still open counts as a yes.
  EXPECT_TRUE(closes()) << "who asks again";

  game.Restart();
  // Closing the window in the middle of a level cost a life too, from 4 to 3.
  EXPECT_EQ(AmountOwned("lives"), 3);
  game.OpenLevel();
  game.Tap("PauseButton");
  game.Tap("Settings");
  game.Play(0.5);
  // The question has to come out on top even with a page of the settings open over the pause.
  TapInSettings(game, "ContactUs");
  game.Play(0.5);
  EXPECT_FALSE(closes());
  game.Tap("QuitLevel");
  EXPECT_TRUE(Engine::Application::Current().WantsToQuit());
}

TEST(PanelsInTheGame, WhatWillBeLostIsWhatQuittingCostsNow) {
  WholeGame game({.level = 4});
  DataManager::Get()->BuyUnlimitedItemFromStore("lives", 1);
  game.OpenLevel();
  game.Tap("PauseButton");
  // Leaves the question open, so the caller has to tap Stay and pause again before counting once
  // more.
  const auto itemsAtStake = [&] {
    game.Tap("Quit");
    const auto& page = *game.Find("PausePanel").GetInChildren<Screens::CollectablesPage>();
    return page.collectablesParent->Object().Children().size();
  };
  EXPECT_EQ(itemsAtStake(), 1U) << "the star";
  game.Tap("Stay");
  game.Tap("PauseButton");
  // 61 seconds outlast the unlimited lives. They run out while the pause is already open, so the
  // page has to work out the losses when Quit is tapped; a count made on pausing would still be 1.
  game.Play(61);
  EXPECT_EQ(itemsAtStake(), 2U) << "and a life";
}

TEST(PanelsInTheGame, TheStreakIsAnnouncedOnTheResultsAndAtStakeFromItsFirstWin) {
  // CommunityUnlockLevel is set far above the level played here, 25, which keeps that unlocking
  // out of the way.
  WholeGame game(
      {.profiles = {R"({"records": {"GameConfiguration": {"CommunityUnlockLevel": 99}}})"}, .level = 25});
  game.WinLevel();
  game.Tap("PlayForStreak", 30);
  // The tutorial is moved on by a direct call, which needs the booster panel to be open.
  game.PlayUntil([] { return Screens::LoomwickView::Get()->boosterPanel->IsOpen(); });
  Screens::LoomwickView::Get()->boosterPanel->tutorial->ContinueTutorial();
  game.Tap("StartLevel");
  ASSERT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));
  game.WinLevel();
  EXPECT_TRUE(ComesToSee(game, "Streak gift"));
  game.LeaveResults();
  game.WinLevel();  // the first towards the next crown
  game.LeaveResults();

  game.OpenLevel();
  game.Tap("RestartButton");
  game.Tap("RestartPanel/Container/Panel/Line/Restart");
  EXPECT_TRUE(ComesToSee(game, "start again from zero"));
  game.Play(0.5);
  game.Tap("RestartPanel/Container/Panel/Line/Restart");
  game.Tap("StartLevel");
  ASSERT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));
  EXPECT_EQ(Screens::StreakQueries::TierRule()->GetCurrentLevelProgress(), 1) << "a restart is free";

  // The first QuitLevel only turns to the page about the streak; the level is left by the second
  // one, below, and that takes the progress from 1 to 0.
  for (const char* button : {"PauseButton", "Quit", "QuitLevel"}) {
    game.Tap(button);
    game.Play(0.5);
  }
  EXPECT_TRUE(game.Sees("Your way to this crown starts over"));
  game.Tap("QuitLevel");
  ASSERT_TRUE(ComesTo(game, GameFlowState::LevelAbandoned));
  EXPECT_EQ(Screens::StreakQueries::TierRule()->GetCurrentLevelProgress(), 0);
}

// A designer changes it in one place.
TEST(PanelsInTheGame, ThePricesAreThoseOfTheRecords) {
  // The coins are exactly the sum of the three prices, 101 + 70000 + 103 = 70204, so they last to
  // the final purchase only if each price comes from these records. No lives and no powerup1 are
  // owned, which makes the game offer both for sale.
  WholeGame game({.profiles = {R"({"records": {"lives.PowerUpPriceSettings": {"coinsCost": 101},
                                               "magnet.PowerUpReferences": {"coinsPurchaseValue": 70000},
                                               "RevivePrice": {"coinsCost": 103}}})"},
                  .level = 30,
                  .items = {{"coins", 70204}, {"lives", 0}, {"powerup1", 0}}});
  // Checks the price twice: as the text shown before the tap and as the coins gone after it.
  const auto pay = [&game](const char* button, int price) {
    const int coins = AmountOwned("coins");
    EXPECT_TRUE(ComesToSee(game, std::to_string(price).c_str()));
    game.Tap(button);
    game.Play(0.5);
    EXPECT_EQ(coins - AmountOwned("coins"), price);
  };
  game.Tap("PlayButton");
  pay("RefillLives", 101);
  game.Tap("Continue");
  game.OpenLevel();
  pay("magnet", 70'000);
  // Takes more time than the level has, so that the revive is offered.
  DataManager::Get()->DecreaseTimer(10'000);
  pay("ReviveForCoins", 103);
}

}  // namespace
