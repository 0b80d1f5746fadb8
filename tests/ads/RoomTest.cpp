/*
 * Measures whether banners and the game's controls keep out of each other's way, on several
 * screens and window sizes. Each test plays until the screen it needs is up, lets it settle for a
 * second and then compares the ad's pixels with a button's bounds or with a known height. Heights
 * are measured from the bottom of the window, so the top of an ad is its y plus its height.
 */
#include <gtest/gtest.h>

#include <cstdlib>

#include "ads/Ads.h"
#include "ads/RewardedVideoManager.h"
#include "ads/wrappers/MrecAd.h"
#include "engine/draw/Screen.h"
#include "platform/ads/TestAdBanner.h"
#include "screens/LoomwickView.h"
#include "screens/chest/RewardAnimationCanvas.h"
#include "support/Photograph.h"
#include "support/WholeGame.h"

// Set TRAY_PICTURES to a folder to see the screens.
TEST(AdsInTheGame, BannersLeaveTheControlsFreeAndAnInterstitialPrecedesTheResults) {
  // Probabilities of 0 and 1 take chance out: no ad interrupts the start of the level, and one is
  // sure to come before the results.
  WholeGame game(
      {.profiles =
           {R"({"remote": {"AdsConfig": {"NewGameInterstitialProbability": 0, "EndGameBeforeResultsInterstitialProbability": 1}}})"},
       .level = 15,
       .interstitials = true});
  // An ASSERT in here leaves only the lambda, so a screen that never appears is reported and the
  // test goes on to the next.
  const auto expectRoom = [&](const std::string& screen, const char* view, const char* button) {
    ASSERT_TRUE(
        game.PlayUntil([&] { return Engine::Scenes::FindObject(view) && game.finger.CanTap(button); }, 20))
        << screen;
    game.Play(1);
    Photograph(game, screen);
    const Engine::Rect ad = game.Find<Platform::TestAdBanner>().Pixels();
    // The button's lower edge must lie on or above the ad's upper edge, with one pixel allowed for
    // rounding.
    EXPECT_GE(game.Find(button).Need<Engine::Rectangle>().WorldBounds().y + 1, ad.y + ad.height) << screen;
  };
  expectRoom("Home", "TestBanner", "HomeScreenPanel/Container/Bars/Safe/Footer");
  game.OpenLevel();
  expectRoom("Level", "TestBanner", "hammer");
  game.WinLevel();
  // The interstitial has to be watched first, as the results wait behind it.
  game.WatchAd();
  expectRoom("Results", "TestRectangle", "NextLevel/PlayButton");
}

TEST(AdsInTheGame, BannersKeepTheirPlaceWhenTheWindowChanges) {
  WholeGame game({.level = 15});
  const auto topOf = [&](const char* view) {
    game.PlayUntil([&] { return Engine::Scenes::FindObject(view); });
    game.Play(1);
    const Engine::Rect ad = game.Find(view).Need<Platform::TestAdBanner>().Pixels();
    return ad.y + ad.height;
  };
  const float footer = topOf("TestBanner");
  Engine::Screen::Resize(1920, 1080);
  EXPECT_NEAR(topOf("TestBanner"), footer, 1);

  // A medium rectangle is 250 units high, and standing on the bottom edge of this small window its
  // top is at 250.
  Engine::Screen::Resize(360, 640);
  Ads::Ads::Instance()->Mrec()->ShowOnBottom();
  EXPECT_NEAR(topOf("TestRectangle"), 250, 1);
}

TEST(AdsInTheGame, ResultsKeepTheirButtonWhenTheWindowBecomesSmallerThanAPhone) {
  WholeGame game({.profiles = {R"({"screen": {"width": 1080, "height": 1920}})"}, .level = 61});
  game.OpenLevel();
  game.WinLevel();
  game.PlayUntil([&] { return game.finger.CanTap("NextLevel/PlayButton"); }, 20);
  // The window turns from tall to wide while the results are already open, so they have to lay
  // themselves out again.
  Engine::Screen::Resize(1366, 768);
  game.Play(1);
  EXPECT_TRUE(game.finger.CanTap("NextLevel/PlayButton"));
}

TEST(AdsInTheGame, AChestIsOpenedAboveTheBannerOfAWideWindow) {
  WholeGame game({.profiles = {R"({"screen": {"width": 1280, "height": 720}})"}, .level = 15});
  ASSERT_TRUE(game.PlayUntil(
      [] {
        return Engine::Scenes::FindObject("TestBanner") && Ads::RewardedVideoManager::IsRewardedAvailable();
      },
      20));
  // Detached because the animation waits for the player's tap, which comes only from the frames
  // played below.
  Screens::LoomwickView::Get()
      ->rewardAnimationCanvas
      ->ShowChestAnimation(Metagame::AnimationOrigin::GEM_GOLD, {Metagame::BaseReward::Of("coins", 10)})
      .Detach();
  ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("OpenChest"); }));
  game.Play(1);
  const Engine::Rect ad = game.Find<Platform::TestAdBanner>().Pixels();
  EXPECT_GE(game.Find("OpenChest").Need<Engine::Rectangle>().WorldBounds().y, ad.y + ad.height);
}
