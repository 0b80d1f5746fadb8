/*
 * Checks the doors through which the game asks for an advertisement: InterstitialMediator,
 * RewardedVideoManager and the controller of breaks within a level. The fixture collects callbacks
 * as words in `heard`, so one comparison checks which of them ran, how often and in which order.
 * ExpectTheGameIsBack then checks that sound, footer and screen are as before.
 */
#include <gtest/gtest.h>

#include "ads/Ads.h"
#include "ads/InterstitialMediator.h"
#include "ads/RewardedVideoManager.h"
#include "ads/midgame/InterstitialMidGameConfig.h"
#include "ads/midgame/InterstitialMidGameController.h"
#include "ads/ui/BlockerActivator.h"
#include "engine/sound/Audio.h"
#include "engine/storage/Profile.h"
#include "metagame/config/AdsStartingLevelConfigs.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/time/GameplayTimer.h"
#include "presentation/audio/GameSoundsConfiguration.h"
#include "support/FakeAds.h"

using Engine::Audio;

namespace {

struct AdDoors : testing::Test {
  // No pause between interstitials, so that the cases of one test can follow each other at once.
  AdDoors() { FakeAds::Start(stage, R"({"MinSecondsBetweenInterstitials": 0})"); }

  // The volume has to return to the configured one, which needn't be 1.
  void ExpectTheGameIsBack() {
    EXPECT_EQ(Audio::Volume(),
              Metagame::GameConfiguration::Get().SoundsConfiguration->globalAudioListenerVolume);
    EXPECT_TRUE(Ads::Ads::Instance()->IsFooterVisible());
    EXPECT_FALSE(Engine::Scenes::Find<Ads::BlockerActivator>());
  }
  Engine::Callback<> Say(const char* word) {
    return [this, word] { heard += word; };
  }

  Stage stage{
      Engine::Profile({R"({"records": {"AppDeclinationAndroid": {"VipData": {"VipEnabled": false}}}})"})
          .Over({})};
  std::string heard;
};

// Shows nothing itself and only counts how often the controller called for a break.
struct CountedBreak final : Engine::Component, Ads::IInterstitialMidGamePanel {
  void Initialize(const Ads::InterstitialMidGameConfig&) override {}
  void ShowInterstitialMidGamePanel(const Ads::InterstitialMidGameConfig&) override { ++shown; }
  int shown = 0;
};

struct SwitchedBreakConfig final : Ads::InterstitialMidGameConfig {
  bool GameplayAllowsInterstitial() const override { return allows; }
  bool allows = true;
};

}  // namespace

TEST_F(AdDoors, AnInterstitialRequestEndsOnceWithTheSoundBack) {
  // A probability of 0 refuses even a loaded advertisement, and a refusal is answered by `over `
  // alone. In the last case the advertisement closes while it is being shown, so `over ` comes
  // before `shown `.
  const struct {
    bool loaded;
    float probability;
    bool closesAtOnce;
    const char* heard;
  } cases[] = {{false, 1, false, "over "},
               {true, 0, false, "over "},
               {true, 1, false, "shown over "},
               {true, 1, true, "over shown "}};
  for (const auto& one : cases) {
    SCOPED_TRACE(&one - cases);
    heard.clear();
    FakeAd& ad = FakeAds::Latest("local-interstitial");
    if (one.loaded) ad.Fill();
    if (one.closesAtOnce) ad.whenShown = [](FakeAd& shown) { shown.Close(); };
    Ads::InterstitialMediator::ShowInterstitial(Say("over "), "test", one.probability, Say("shown "));
    // Only the third case gets here; in the fourth the advertisement has closed already.
    if (ad.onScreen) {
      EXPECT_EQ(Audio::Volume(), 0);
      EXPECT_FALSE(Ads::Ads::Instance()->IsFooterVisible());
      ad.Close();
    }
    EXPECT_EQ(heard, one.heard);
    ExpectTheGameIsBack();
  }
}

TEST_F(AdDoors, AVideoIsPaidOrCancelledWithTheSoundBack) {
  for (const bool watched : {true, false}) {
    FakeAd& ad = FakeAds::Latest("local-rewarded");
    ad.Fill();
    Ads::RewardedVideoManager::ShowRewardedVideo(Say("paid "), Say("cancelled "), "revive", Say("before "));
    EXPECT_EQ(Audio::Volume(), 0);
    watched ? ad.Watch() : ad.Close();
    ExpectTheGameIsBack();
  }
  EXPECT_EQ(heard, "before paid before cancelled ");
  EXPECT_EQ(Ads::RewardedVideoManager::Origin(), "revive");
}

TEST_F(AdDoors, AFastVideoThatFailsTwiceIsCancelledOnce) {
  struct FailingUnit final : Ads::IRewardedUnit {
    std::string AdUnitId() const override { return {}; }
    std::string AmazonAdUnitId() const override { return {}; }
    std::string CurrentMediationAdapterClassName() const override { return {}; }
    std::string PreviousMediationAdapterClassName() const override { return {}; }
    std::int64_t CurrentAdRevenue() const override { return 0; }
    std::int64_t PreviousAdRevenue() const override { return 0; }
    bool IsLoaded() const override { return true; }
    void DestroyAdUnit() override {}
    // Fails twice within Show, before the caller has its `true`; a single cancellation has to come
    // of it.
    bool Show(CallbackActions callbacks) override {
      for (const auto cause : {Ads::FastAdFailureCause::Timeout, Ads::FastAdFailureCause::Other})
        callbacks.OnFastAdFailed(cause, "");
      return true;
    }
  };
  Ads::Ads::Instance()->Rewarded()->Initialize(std::make_shared<FailingUnit>(), nullptr, true, nullptr);
  Ads::RewardedVideoManager::ShowRewardedVideo(Say("paid "), Say("cancelled "), "revive");
  EXPECT_EQ(heard, "cancelled ");
  ExpectTheGameIsBack();
}

TEST_F(AdDoors, ABreakComesToEngagedPlayersAfterLongPlayAndThenRests) {
  const auto config = std::make_shared<SwitchedBreakConfig>();
  config->interstitialMidGameData.enabled = true;
  config->panel = {"Break", [](Engine::SceneObject& root) { root.Add<CountedBreak>(); }};
  std::string group = "Engaged";
  auto state = Metagame::GameFlowState::LevelTimerRunning;
  const auto startingLevels = std::make_shared<Metagame::AdsStartingLevelConfigs>();
  // Group and state are asked for through lambdas, so a change to either variable below reaches
  // the running controller.
  Ads::InterstitialMidGameController controller(config, startingLevels, [&] { return group; }, {});
  startingLevels->InterstitialStartingLevel = 10;  // as the makers change it later
  controller.InitializeAsync().Detach();
  Metagame::GameplayTimer timer(nullptr);
  timer.ContinueTimer();
  // The panel is found in the scene only once it has been built; until then the count is 0.
  const auto breaks = [] {
    const auto* panel = Engine::Scenes::Find<CountedBreak>();
    return panel ? panel->shown : 0;
  };
  // Plays one level anew and gives all breaks so far, not just those of this level. The default of
  // 420 seconds is enough for a break, 419 isn't.
  const auto play = [&](int level, float seconds = 420) {
    controller.Reset();
    timer.ResetTimer(0);
    controller.StartCountDown(level, &timer, [&] { return state; });
    controller.CheckForCancellation();
    timer.Tick(seconds);
    stage.Play(1.1);
    return breaks();
  };
  EXPECT_EQ(play(10), 0);  // none is loaded, which costs no cool-down
  FakeAds::Latest("local-interstitial").Fill();
  EXPECT_EQ(play(9) + play(10, 419), 0);
  EXPECT_EQ(play(10), 1);
  // After the break at level 10 the next still rests at 13 and may come at 14, as the last check
  // shows. Until then the group, the config and a paused timer each hold it back in turn.
  EXPECT_EQ(play(13), 1);
  group = "Casual";
  EXPECT_EQ(play(14), 1);
  group = "HighlyEngaged";
  config->allows = false;
  EXPECT_EQ(play(14), 1);
  config->allows = true;
  state = Metagame::GameFlowState::LevelTimerPaused;
  EXPECT_EQ(play(14), 1);
  state = Metagame::GameFlowState::LevelTimerRunning;
  // The break that came due during the pause wasn't dropped: one frame after the state changes
  // back it is shown.
  stage.Frame();
  EXPECT_EQ(breaks(), 2);
}
