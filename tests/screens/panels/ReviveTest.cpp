/*
 * Tests the offer to go on after a lost level: for coins, for a video or as a subscriber. The
 * fixture opens a revive panel over a small flow of the game, and Lose brings the level to its
 * loss and shows the panel, so a test can lose, choose a way and lose again in the same level.
 * Open has to come before Lose, since it sets the prices and the coins and creates the panel.
 */
#include <gmock/gmock.h>

#include "ads/AdVisibilityBanManager.h"
#include "engine/base/Device.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Records.h"
#include "framework/ServiceLocator.h"
#include "metagame/time/GameplayTimer.h"
#include "screens/revive/ARevivePanel.h"
#include "screens/revive/RevivePrice.h"
#include "store/vip/IVip.h"
#include "support/FakeAds.h"
#include "support/Finger.h"
#include "support/SmallFlow.h"

namespace {

using namespace Engine;
using Metagame::GameFlowState;
using Metagame::LoseType;

struct SubscriptionOfTest final : Component, Store::IVip {
  bool IsActive() const override { return true; }
  Quillon::ModuleStatus Status() const override { return Quillon::ModuleStatus::Ready; }
};

struct ReviveOffer : testing::Test {
  Stage stage;
  SmallFlow flow{stage, 30};
  Finger finger{stage};
  Ref<Screens::ARevivePanel> panel;

  void Open(const char* name) {
    *Records::Get<Screens::RevivePrice>() = {
        .coinsCost = 100, .moreAfterEachTimeOut = 50, .highestCost = 200};
    panel = Instantiate<Screens::ARevivePanel>(Templates::Get(name));
    Instantiate(Templates::Get("GenericMessagePopup"));
    flow.Own("coins", 1000);
    flow.Open();
  }
  // Goes through the two states of a loss before showing the panel, and hands it the flow's own
  // answers for reviving and for giving up.
  void Lose(LoseType how = LoseType::TimeRunsOut) {
    flow.data->OnLevelLost(how);
    flow.data->OnLevelVisualyCompleted();
    panel->Show(flow.Level(), flow.screens->revive, flow.screens->no);
    stage.Play(1.1);  // until it takes presses
  }
  void Tap(const char* button) {
    finger.Tap(button);
    stage.Play(0.5);
  }
  // Joins the names of the ways that can be pressed right now, so "ForVideoForCoins" means two
  // ways and an empty text means none.
  std::string Offered() const {
    std::string ways;
    for (const char* way : {"AsVip", "ForVideo", "ForCoins"})
      ways += finger.CanTap(std::string("Revive") + way) ? way : "";
    return ways;
  }
  static bool IsBanned() {
    return std::ranges::count(Ads::AdVisibilityBanManager::BanReasons(Quillon::QZAdType::MediumRect),
                              "OnRevivePanel") > 0;
  }
};

TEST_F(ReviveOffer, TimeOutsGetDearerAndADoubleTapPaysOnce) {
  Open("RevivePanel");
  using enum LoseType;
  // Time-outs cost 100, then 150, then 200, and stay there, as 250 would pass the highest cost.
  // Running out of moves costs 100 in between and neither raises nor resets the price of
  // time-outs.
  for (const auto& [how, price] : {std::pair{TimeRunsOut, 100},
                                   {TimeRunsOut, 150},
                                   {NoMoreMoves, 100},
                                   {TimeRunsOut, 200},
                                   {TimeRunsOut, 200}}) {
    const int coins = flow.Owned("coins");
    Lose(how);
    // The spot is taken once, before the first tap, so that the second lands there even if the
    // button has gone.
    const Vector2 button = Finger::MiddleOf(stage.Find("ReviveForCoins").Need<Rectangle>());
    finger.Tap(button);
    finger.Tap(button);
    stage.Play(0.5);
    EXPECT_EQ(coins - flow.Owned("coins"), price);
    ASSERT_EQ(flow.Now(), GameFlowState::LevelTimerRunning);
  }
}

TEST_F(ReviveOffer, ClosingShowsTheLossFirstAndTooFewCoinsOpenTheStore) {
  Open("RevivePanel");
  Lose();
  // The first Close only shows the loss; the offer can still be taken.
  Tap("Close");
  Tap("ReviveForCoins");
  EXPECT_EQ(flow.Level().TimeIsUpRevivesUsedAfterStep1, 1);

  // One coin short of the 150 that the second time-out costs.
  flow.Own("coins", 149);
  Lose();
  Tap("ReviveForCoins");
  EXPECT_EQ(flow.screens->shown, "store for ReviveOutOfTime");
  Tap("Close");
  EXPECT_EQ(flow.Now(), GameFlowState::LevelVisuallyCompleted);
  Tap("Close");
  EXPECT_EQ(flow.Now(), GameFlowState::LevelAbandoned);
}

TEST_F(ReviveOffer, OnlyTheFirstVideoIsExplainedAndACancelledOneFreesThePanel) {
  FakeAds::Start(stage);
  FakeAds::Latest("local-rewarded").Fill();
  Open("RevivePanel");
  Lose();
  Tap("ReviveForVideo");
  EXPECT_TRUE(IsBanned());
  Tap("OK");
  // While the video runs, no way can be pressed. Closing it without a reward brings the ways back
  // and lifts the ban.
  EXPECT_EQ(Offered(), "");
  FakeAds::Latest("local-rewarded").Close();
  stage.Play(2);
  EXPECT_FALSE(IsBanned());
  EXPECT_EQ(Offered(), "ForVideoForCoins");

  FakeAds::OfferVideo(stage);
  // No OK is needed this time: the tap leads straight to the video, and only this one counts as
  // used.
  Tap("ReviveForVideo");
  stage.PlayUntil([&] { return flow.Now() == GameFlowState::LevelTimerRunning; });
  EXPECT_EQ(flow.Level().TimeIsUpRevivesCountUsingRewardedVideo, 1);
  EXPECT_EQ(flow.Level().TimeIsUpReviveRewardedVideoAvailable, 1);
}

TEST_F(ReviveOffer, TheFreeWaysComeOneByOneAndReturnWithAReplay) {
  FakeAds::OfferVideo(stage);
  // The panel is created after this, so it finds the subscription in place.
  Quillon::ServiceLocator<Store::IVip>::SetInstance(&stage.Add<SubscriptionOfTest>());
  Open("RevivePanelRewarded");
  // This panel offers one way at a time, and each one used makes room for the next.
  for (const std::string way : {"AsVip", "ForVideo", "ForCoins"}) {
    Lose();
    ASSERT_EQ(Offered(), way);
    Tap(("Revive" + way).c_str());
    ASSERT_TRUE(stage.PlayUntil([&] { return flow.Now() == GameFlowState::LevelTimerRunning; }));
  }
  Lose();
  Tap("Replay");
  flow.screens->yes();  // past the boosters
  EXPECT_TRUE(flow.game->restarted);
  EXPECT_EQ(flow.Owned("lives"), 4);

  // After the replay the subscriber's way is back, but without a network the video is passed over
  // and coins come next.
  Device::Current().network = Device::Network::None;
  Lose();
  Tap("ReviveAsVip");
  Lose();
  EXPECT_EQ(Offered(), "ForCoins");
}

}  // namespace
