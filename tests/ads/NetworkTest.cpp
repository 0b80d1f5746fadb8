/*
 * Plays the whole game against the local ad network, once for each mediation back-end, while that
 * network serves, refuses, hangs or fails on cue. Request passes callbacks that append a word to
 * heard, and the tests compare heard, the scene and the sound with what the player should be left
 * with. Reload has to come before a request that depends on a behaviour, since an ad loaded
 * earlier would be shown instead.
 */
#include <gmock/gmock.h>

#include "ads/Ads.h"
#include "ads/InterstitialMediator.h"
#include "ads/RewardedVideoManager.h"
#include "engine/sound/Audio.h"
#include "framework/storage/Inventory.h"
#include "platform/ads/LocalAdNetwork.h"
#include "platform/ads/TestAdBanner.h"
#include "platform/ads/TestAdPanel.h"
#include "support/WholeGame.h"

namespace {

using Ads::InterstitialMediator;
using Ads::RewardedVideoManager;
using Platform::AdBehaviour;
using Platform::AdFormat;
using Platform::LocalAdNetwork;

// The whole game at home, over one of the two back-ends.
class OverTheNetwork : public testing::TestWithParam<std::string> {
 protected:
  // Five frames of 0.2 make a second, so Pass(12) runs 60 frames and timers can fire along the way
  // instead of in one leap.
  void Pass(int seconds) {
    for (int step = 0; step < seconds * 5; ++step)
      game.Frame(0.2);
  }

  void Request(AdFormat format) {
    // The words are joined without a separator, so a second answer would read "paidpaid" and fail
    // the comparison.
    const auto say = [this](const char* word) { return [this, word] { heard += word; }; };
    if (format == AdFormat::Rewarded)
      return RewardedVideoManager::ShowRewardedVideo(say("paid"), say("unpaid"), "revive");
    InterstitialMediator::ShowInterstitial(say("over"), "test", 1);
  }

  // What is loaded is used up, so that the next one comes from a network that behaves this way.
  void Reload(AdFormat format, AdBehaviour behaviour) {
    // FailsToShow uses up a loaded ad without opening a panel, so the loop can drain the stock
    // unattended. The wanted behaviour is set after that and governs the next load.
    LocalAdNetwork::Instance().Set(format, AdBehaviour::FailsToShow);
    const auto isLoaded = format == AdFormat::Rewarded ? RewardedVideoManager::IsRewardedAvailable
                                                       : InterstitialMediator::IsInterstitialAvailable;
    for (; isLoaded(); game.Frames(5))
      Request(format);
    LocalAdNetwork::Instance().Set(format, behaviour);
    // Long enough for a load that is retried after ten seconds. The draining requests were
    // answered too, so their words are wiped.
    Pass(12);
    heard.clear();
  }

  static bool Shows(const char* view) { return Engine::Scenes::FindObject(view) != nullptr; }

  WholeGame game{
      {.profiles = {R"({"remote": {"AdsConfig": {"MinSecondsBetweenInterstitials": 0, "MediationType": ")" +
                    GetParam() + R"("}}})"},
       .level = 20,
       .interstitials = true}};
  std::string heard;
};

// The parameter becomes part of the test's name, so a new back-end needs a name made of letters,
// digits or underscores.
INSTANTIATE_TEST_SUITE_P(BackEnds, OverTheNetwork, testing::Values("Admob", "Max"),
                         [](const auto& test) { return test.param; });

TEST_P(OverTheNetwork, EveryRequestGetsOneAnswerAndLeavesNothingBehind) {
  enum Player { SeesNone, Watches, LeavesEarly, SwitchesApps };
  using enum AdBehaviour;
  // The last column is the answer due from a rewarded video; an interstitial says "over" in each
  // case. Switching apps still pays, leaving early does not.
  const struct {
    AdBehaviour network;
    Player player;
    const char* video;
  } cases[] = {{Serves, Watches, "paid"},         {NoFill, SeesNone, "unpaid"},
               {FailsToLoad, SeesNone, "unpaid"}, {Hangs, SeesNone, "unpaid"},
               {FailsToShow, SeesNone, "unpaid"}, {Serves, LeavesEarly, "unpaid"},
               {Serves, SwitchesApps, "paid"}};

  Pass(3);
  const float volume = Engine::Audio::Volume();
  for (const AdFormat format : {AdFormat::Interstitial, AdFormat::Rewarded}) {
    for (const auto& one : cases) {
      SCOPED_TRACE(testing::Message() << "format " << int(format) << ", case " << &one - cases);
      Reload(format, one.network);
      Request(format);
      game.Play(0.6);
      // A mismatch ends the test, because the steps below act on an open panel or on a free home
      // screen.
      ASSERT_EQ(Platform::TestAdPanel::OnScreen() != nullptr, one.player != SeesNone);

      if (one.player == SwitchesApps) game.Leave(600);
      if (one.player != SeesNone) {
        // The answer has to wait until the panel closes, even after a stay in another app.
        EXPECT_EQ(heard, "");
        EXPECT_EQ(Engine::Audio::Volume(), 0);
        EXPECT_FALSE(Shows("TestBanner"));
      }
      if (one.player == LeavesEarly) game.Back();  // an interstitial doesn't let them yet
      // Back has already closed a rewarded video, but an interstitial ignored it and must still be
      // watched to its end.
      if (one.player != SeesNone && (one.player != LeavesEarly || format == AdFormat::Interstitial))
        game.WatchAd();
      if (game.finger.CanTap("OK")) game.Tap("OK");  // "no video"
      Pass(1);

      EXPECT_EQ(heard, format == AdFormat::Rewarded ? one.video : "over");
      EXPECT_EQ(Engine::Audio::Volume(), volume);
      EXPECT_TRUE(Shows("TestBanner"));
      // No loading screen or popup may stay on top, as the next case starts from here.
      ASSERT_TRUE(game.finger.CanTap("PlayButton")) << game.Texts();
    }
  }
}

TEST_P(OverTheNetwork, OneOnDemandThatNeverOpensHoldsThePlayerUpForSecondsOnly) {
  game.setup.profiles.push_back(R"({"remote": {"AdsConfig": {"AdUnits": {"FastInterstitial": "fast"}}}})");
  game.Restart();
  Pass(3);
  // Nothing is loaded when Show is called, so it must turn to the fast unit. Serving again before
  // the next frame lets that ad load, while the silenced show call never reports an opening. After
  // 4 seconds the player still waits; after 12 the answer must be there.
  Reload(AdFormat::Interstitial, AdBehaviour::Hangs);
  LocalAdNetwork::Instance().FallSilent("Show Interstitial");
  Ads::Ads::Instance()->Interstitial()->Show(1.f, [this] { heard += "over"; });
  LocalAdNetwork::Instance().Set(AdFormat::Interstitial, AdBehaviour::Serves);
  Pass(4);
  EXPECT_FALSE(game.finger.CanTap("PlayButton")) << "the loading screen is up";
  Pass(8);
  EXPECT_EQ(heard, "over");
  EXPECT_TRUE(game.finger.CanTap("PlayButton"));
}

TEST_P(OverTheNetwork, BannersWaitForTheNetworkGiveWayToBansAndEndWithThePurchase) {
  for (const AdBehaviour behaviour : {AdBehaviour::NoFill, AdBehaviour::FailsToLoad, AdBehaviour::Hangs}) {
    // Set from prepare because the banners are requested while the game starts; after Restart it
    // would be too late for the first load.
    game.setup.prepare = [behaviour] {
      for (const AdFormat format : {AdFormat::Banner, AdFormat::MediumRectangle})
        LocalAdNetwork::Instance().Set(format, behaviour);
    };
    game.Restart();
    Pass(3);
    EXPECT_FALSE(Shows("TestBanner"));
    for (const AdFormat format : {AdFormat::Banner, AdFormat::MediumRectangle})
      LocalAdNetwork::Instance().Set(format, AdBehaviour::Serves);
    Pass(12);
    EXPECT_TRUE(Shows("TestBanner"));
  }

  // Ten frames let a change reach the scene. Both banners at once would read "footerrectangle", so
  // a single word also proves that the other one is hidden.
  const auto shown = [&] {
    game.Frames(10);
    return std::string(Shows("TestBanner") ? "footer" : "") + (Shows("TestRectangle") ? "rectangle" : "");
  };
  const auto ads = Ads::Ads::Instance();
  ads->Mrec()->ShowOnBottom();
  EXPECT_EQ(shown(), "rectangle");
  // A ban hides the rectangle without forgetting that it was asked for, so lifting the ban brings
  // it back with no new call.
  Ads::Ads::AddSettingsBanOnAds();
  EXPECT_EQ(shown(), "");
  Ads::Ads::RemoveSettingsBanOnAds();
  EXPECT_EQ(shown(), "rectangle");
  EXPECT_FALSE(game.finger.CanTap("Install")) << "the next popup may forbid it at once";
  Pass(1);
  EXPECT_TRUE(game.finger.CanTap("Install"));
  ads->Mrec()->Show(270, 480, true);
  game.Frames(2);
  // The point given to Show is the banner's centre, hence the half sizes.
  const Engine::Rect place = game.Find<Platform::TestAdBanner>().Pixels();
  EXPECT_NEAR(place.x + place.width / 2, 270, 1);
  EXPECT_NEAR(place.y + place.height / 2, 480, 1);
  ads->Mrec()->Hide();
  EXPECT_EQ(shown(), "footer");

  const int loads = LocalAdNetwork::Instance().CountRequests("Load local-footer");
  // One second more than the thirty seconds between two refreshes of the footer.
  Pass(31);
  EXPECT_GT(LocalAdNetwork::Instance().CountRequests("Load local-footer"), loads)
      << "refreshed by the game or the SDK";

  // The item ends banners and interstitials but leaves rewarded videos available.
  Quillon::Inventory::Instance()->AddItem("item_no_ads", 1);
  EXPECT_EQ(shown(), "");
  EXPECT_FALSE(InterstitialMediator::IsInterstitialAvailable());
  EXPECT_TRUE(RewardedVideoManager::IsRewardedAvailable());
}

}  // namespace
