/*
 * Plays the whole game by taps, levels, frames and clock changes, and reads the outcome from the
 * advertisement singletons. Where a test has to decide what an advertisement does, it installs
 * FakeAds in the `prepare` step and drives the newest fake of a unit id. Several tests end the
 * game and launch it again on the same WholeGame, so what they check afterwards has to have
 * outlasted the launch.
 */
#include <gtest/gtest.h>

#include "ads/Ads.h"
#include "ads/RewardedVideoManager.h"
#include "ads/consent/ConsentManager.h"
#include "framework/screen/BannerHeightProvider.h"
#include "platform/facebook/LocalFacebookService.h"
#include "platform/firebase/LocalAnalyticsService.h"
#include "support/FakeAds.h"
#include "support/InSettings.h"
#include "support/WholeGame.h"

using Ads::RewardedVideoManager;

namespace {

// Waits for the module and then ten frames more, since callers go on at once to look up units and
// read what is visible.
void WaitForAds(WholeGame& game) {
  game.PlayUntil([] { return Ads::Ads::Instance()->Status() == Quillon::ModuleStatus::Ready; });
  game.Frames(10);
}

}  // namespace

TEST(AdsInTheGame, WhoRefusesPersonalisedAdsCanPlayIsNotAskedAgainAndCanAgreeInTheSettings) {
  const struct {
    std::string country;
    std::vector<std::string> refusal, change;
  } cases[] = {{"CA", {"NonRelevantAds"}, {"TargetedAds"}},
               {"FR", {"OptOut/Play", "Refuse"}, {"ConsentForm", "Consent"}}};
  for (const auto& [country, refusal, change] : cases) {
    WholeGame game({.profiles = {R"({"device": {"country": ")" + country + R"("}})"}, .scene = "Hello"});
    // The first launch ends in the scene Hello. With the scene cleared, the next one begins where
    // the refusal buttons can be tapped.
    game.Kill();
    game.setup.scene.clear();
    game.Launch();
    for (const std::string& tap : refusal)
      game.Tap(tap);
    game.WinLevel();
    // The bool counts as a number here: exactly one event in FR, none in CA.
    EXPECT_EQ(Platform::LocalAnalyticsService::Instance().CountEvents("qz_targeted_ads_settings"),
              country == "FR");
    game.Restart();
    EXPECT_FALSE(Ads::ConsentManager::Instance().Ads().IsConsentGiven()) << country;
    game.Tap("PauseButton");
    game.Tap("Settings");
    game.Play(1);
    TapInSettings(game, "Legal");
    for (const std::string& tap : change)
      game.Tap(tap);
    game.Play(0.5);
    EXPECT_TRUE(Platform::LocalFacebookService::Instance().tracksAdvertiser) << country;
  }
}

TEST(AdsInTheGame, KindsComeWithTheirLevelsAndTheLayoutMakesRoom) {
  // The flags stand for footer, mrec, interstitial and rewarded, in this order: level 5 has only
  // videos, 8 adds footer and mrec, 14 the interstitial.
  for (const auto& [level, expected] : std::map<int, Ads::AdsPermissions>{{5, {false, false, false, true}},
                                                                          {8, {true, true, false, true}},
                                                                          {14, {true, true, true, true}}}) {
    WholeGame game({.level = level});
    WaitForAds(game);
    EXPECT_EQ(Ads::Ads::Instance()->AdsPermissions(), expected) << level;
    EXPECT_EQ(Ads::Ads::Instance()->IsFooterVisible(), expected.IsFooterAllowed) << level;
    EXPECT_EQ(Quillon::BannerHeightProvider::FooterHeight() > 0, expected.IsFooterAllowed) << level;
  }
}

TEST(AdsInTheGame, FiveRewardsUseAPeriodUpAlsoAcrossLaunches) {
  WholeGame game({.level = 20, .prepare = FakeAds::Install});
  WaitForAds(game);
  // Rewards count, not showings: the third video is closed early, so the sixth brings the fifth
  // reward, and the rule still has to allow it beforehand.
  for (const bool watched : {true, true, false, true, true, true}) {
    EXPECT_TRUE(RewardedVideoManager::IsRewardedVideoAllowedByRules());
    FakeAd& video = FakeAds::Latest("local-rewarded");
    video.Fill();
    RewardedVideoManager::ShowRewardedVideo({}, {}, "revive");
    watched ? video.Watch() : video.Close();
  }
  // The last: the clock was a day ahead, and has been set right.
  const std::pair<int, bool> cases[] = {{0, false}, {2, true}, {-24, true}};
  // Taken once, so that the offsets don't add up: 0, +2 and -24 hours all start from this moment.
  const std::int64_t now = game.clock.utcTicks;
  for (const auto& [hoursLater, allowed] : cases) {
    game.Quit();
    game.clock.utcTicks = now + hoursLater * Engine::TimeSpan::TicksPerHour;
    game.Start();
    EXPECT_EQ(RewardedVideoManager::IsRewardedVideoAllowedByRules(), allowed) << hoursLater;
  }
}

TEST(AdsInTheGame, AVideoThatWasWatchedPaysAlsoWhenTheGameEndsBeforeItIsClosed) {
  WholeGame game({.level = 20, .prepare = FakeAds::Install});
  WaitForAds(game);
  int paid = 0;
  const auto watch = [&paid] { RewardedVideoManager::ShowRewardedVideo([&paid] { ++paid; }, {}, "revive"); };
  FakeAds::Latest("local-rewarded").Fill();
  watch();
  FakeAds::Latest("local-rewarded").Reward();
  game.Frames(2);
  game.Kill();
  game.Start();
  WaitForAds(game);
  // No video has been filled since the launch, so what is available is the reward still owed, and
  // the next call pays it.
  EXPECT_TRUE(RewardedVideoManager::IsRewardedAvailable());
  watch();
  EXPECT_EQ(paid, 1);

  FakeAds::Latest("local-rewarded").Fill();
  watch();
  FakeAds::Latest("local-rewarded").Watch();
  EXPECT_EQ(paid, 2);
  EXPECT_FALSE(RewardedVideoManager::IsRewardedAvailable()) << "a reward that was given doesn't come again";
}

TEST(AdsInTheGame, AGameThatLivesOnAdsSaysQuietlyThatThereIsNoVideo) {
  WholeGame game({.profiles = {R"({"records": {"GameConfiguration": {"MonetizationStrategy": "AD"}}})"},
                  .level = 20,
                  .prepare = FakeAds::Install});
  WaitForAds(game);
  std::string heard;
  // Takes whatever arguments a callback is given, so one helper serves them all.
  const auto say = [&](const char* word) { return [&heard, word](auto...) { heard += word; }; };
  for (const bool loaded : {false, true}) {
    if (loaded) FakeAds::OfferVideo(game);
    RewardedVideoManager::ShowRewardedVideo(say("paid "), say("cancelled "), "wheel", {}, say("closed "),
                                            say("none "), false);
  }
  // Nothing loaded gives `cancelled none `; the offered video gives `closed paid `, so the closing
  // is told before the payment.
  EXPECT_EQ(heard, "cancelled none closed paid ");
}
