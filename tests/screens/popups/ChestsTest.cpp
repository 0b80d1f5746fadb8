/*
 * Opens chests and weekly rewards on a staged economy, and checks both the rewards that a showing
 * hands back and the coins that reach the inventory. A showing is a task that moves on only while
 * the stage plays, so a test starts it, taps what is offered by name and plays until it is done.
 * The last test runs the whole game instead, to watch the coin counter of the home screen.
 */
#include <gtest/gtest.h>

#include "ads/AdVisibilityBanManager.h"
#include "engine/objects/Templates.h"
#include "kit/Panels.h"
#include "metagame/rewards/DoubleRewardsConfiguration.h"
#include "presentation/common/PoolManager.h"
#include "screens/LoomwickView.h"
#include "screens/chest/RewardAnimationCanvas.h"
#include "screens/chest/WeeklyRewardAnimationCanvas.h"
#include "screens/economy/RewardView.h"
#include "screens/home/TopHudCoins.h"
#include "support/Economy.h"
#include "support/FakeAds.h"
#include "support/WholeGame.h"

namespace {

using Metagame::AnimationOrigin;
using Metagame::BaseReward;
using Metagame::Rewards;
using Screens::RewardView;

class Chests : public testing::Test {
 protected:
  // A failed ASSERT leaves only this helper, so when the name is never offered the test is marked
  // as failed but still runs on.
  void TapWhenOffered(const char* name) {
    ASSERT_TRUE(stage.PlayUntil([&] { return finger.CanTap(name); }));
    finger.Tap(name);
  }
  // Makes the closing tap and plays until the task ends. A temporary may be passed, since it lives
  // until the whole call has returned.
  template <class T>
  T Finish(const Engine::Task<T>& task) {
    TapWhenOffered("TapAnywhere");
    stage.PlayUntil([&] { return task.Done(); });
    return task.Result();
  }
  // Counted from the amount at the start, so the tests don't depend on what the stage puts into
  // the purse.
  int CoinsGained() const { return stage.inventory->GetAmountOf("coins") - coinsAtFirst; }
  static bool AdsMayShow() { return Ads::AdVisibilityBanManager::CanBeShown(Quillon::QZAdType::MediumRect); }

  // The order matters: members are built from top to bottom, and the finger and the first count of
  // coins both need the stage.
  EconomyStage stage;
  Finger finger{stage};
  Screens::RewardAnimationCanvas& chest =
      Engine::Instantiate<Screens::RewardAnimationCanvas>(Engine::Templates::Get("ChestCanvas"));
  const int coinsAtFirst = stage.inventory->GetAmountOf("coins");
};

TEST_F(Chests, EveryOriginOpensAndGivesItsLinesGrouped) {
  const BaseReward coins = BaseReward::Of("coins", 10);
  // Origins 0 to 17 open and need two taps, one here and one in Finish. Two lines of 10 coins come
  // back as one of 20, yet none is granted. Origin 18 has its empty result at once, without a
  // frame being played.
  for (int origin = 0; origin < 18; ++origin) {
    const auto shown = chest.ShowChestAnimation(AnimationOrigin(origin), {coins, coins});
    EXPECT_FALSE(AdsMayShow());
    TapWhenOffered("TapAnywhere");
    EXPECT_EQ(Finish(shown), Rewards{BaseReward::Of("coins", 20)});
  }
  EXPECT_TRUE(AdsMayShow());
  EXPECT_EQ(CoinsGained(), 0);
  EXPECT_EQ(chest.ShowChestAnimation(AnimationOrigin(18), {coins}).Result(), std::nullopt);
}

TEST_F(Chests, ShowsEightOfMoreLinesAndGrantsTheCoinsThatItAdds) {
  Rewards many;
  for (const char* id : {"powerup1", "powerup2", "powerup3", "freeze", "booster1", "extra_time_booster",
                         "lives_unlimited", "booster1_unlimited"}) {
    many.push_back(BaseReward::Of(id, 1));
  }
  // The eight ids fill the eight views. The result has a ninth line, 5 coins that the chest adds
  // by itself, and only those are granted here.
  const auto shown = chest.ShowChestAnimation(AnimationOrigin::GEM_GOLD, many);
  TapWhenOffered("TapAnywhere");
  stage.Play(3);
  EXPECT_EQ(chest.Object().GetAllInChildren<RewardView>().size(), 8u);
  many.push_back(BaseReward::Of("coins", 5));
  EXPECT_EQ(Finish(shown), many);
  EXPECT_EQ(CoinsGained(), 5);
}

TEST_F(Chests, AVideoDoublesTheCoinsOnlyWhenItIsWatchedToItsEnd) {
  FakeAds::OfferVideo(stage);
  // This video closes as soon as it is shown, so it earns nothing and the button can be offered
  // again. The second one turns 40 coins into 80 in the result, while the inventory gains just the
  // extra 40.
  FakeAds::Latest("local-rewarded").whenShown = [](FakeAd& ad) { ad.Close(); };
  const BaseReward hammer = BaseReward::Of("powerup3", 1);
  const auto shown =
      chest.ShowChestAnimation(AnimationOrigin::CAR_RACE, {hammer, BaseReward::Of("coins", 40)});
  TapWhenOffered("DoubleCoins");
  stage.Play(3);
  EXPECT_EQ(CoinsGained(), 0);

  FakeAds::OfferVideo(stage);
  TapWhenOffered("DoubleCoins");
  EXPECT_EQ(Finish(shown), (Rewards{hammer, BaseReward::Of("coins", 80)}));
  EXPECT_EQ(CoinsGained(), 40);

  // A video is ready once more, but without coins among the rewards there is nothing to double.
  FakeAds::OfferVideo(stage);
  chest.ShowChestAnimation(AnimationOrigin::FORTUNEWHEEL, {hammer}).Detach();
  stage.Play(1);
  EXPECT_FALSE(finger.CanTap("DoubleCoins"));
}

TEST_F(Chests, AFailureHalfWayFreesTheScreen) {
  // The error thrown inside the showing is kept by its task and comes out of Result. By then the
  // canvas must be off and the ban on ads lifted, or the player would be stuck behind an empty
  // chest.
  const auto shown = chest.ShowChestAnimation(AnimationOrigin::LEVEL_CHEST, {}, {},
                                              {.ChestShownAction = {100, [] { throw Engine::Error("no"); }}});
  stage.PlayUntil([&] { return shown.Done(); });
  EXPECT_THROW(shown.Result(), Engine::Error);
  EXPECT_FALSE(chest.parentCanvas->Enabled());
  EXPECT_TRUE(AdsMayShow());
}

TEST_F(Chests, TheNextWeeklyRewardTakesThePlaceOfTheClaimedOneAlsoWhilePaused) {
  stage.Add<Loomwick::LWKPoolManager::Scripts::PoolManager>();
  auto& weekly =
      Engine::Instantiate<Screens::WeeklyRewardAnimationCanvas>(Engine::Templates::Get("WeeklyRewardCanvas"));
  Engine::SceneObject& banner =
      Engine::AddWidget<Engine::Rectangle>(Kit::AddCanvas(stage.Make()), "Banner",
                                           Engine::Place::Center({120, 120}, {300, 700}))
          .Object();
  auto& won = RewardView::Show(BaseReward::Of("coins", 10), banner);
  // With the scale at zero, whatever the showing waits for has to run on unscaled time, or Finish
  // would never get its tap.
  Engine::Time::SetScale(0);

  const auto next = Finish(weekly.ShowAnimation(won, banner, {false, BaseReward::Of("coins", 70)}));
  EXPECT_EQ(banner.GetAllInChildren<RewardView>(), std::vector{next.Get()});
  EXPECT_EQ(next->itemAmount->text, "70");
  EXPECT_LT((next->Object().Position() - banner.Position()).Length(), 0.01f);
  EXPECT_EQ(next->RectTransform()->Size(), (Engine::Vector2{120, 120}));

  // With true as the first value no reward follows: the result is empty and the banner keeps no
  // view at all.
  EXPECT_FALSE(Finish(weekly.ShowAnimation(next, banner, {true, BaseReward::Of("coins", 90)})));
  EXPECT_EQ(banner.ChildCount(), 0);
  EXPECT_TRUE(AdsMayShow());
}

TEST(ChestAtHome, ItsCoinsFlyToACounterThatEndsOnTheTrueAmount) {
  WholeGame game(
      {.profiles = {R"({"remote": {"LWK_double_coins": false}})"}, .level = 4, .items = {{"coins", 100}}});
  EXPECT_FALSE(Metagame::GameConfiguration::Get().DoubleRewardsConfiguration->enabled);
  const Rewards rewards{BaseReward::Of("coins", 25), BaseReward::Of("powerup3", 2)};
  // Granted before the showing, so the inventory already holds 125 while the counter must stay at
  // 100 until the coins have flown.
  for (const BaseReward& reward : rewards)
    Metagame::InventoryManager::Current()->Grant(reward);

  const auto shown =
      Screens::LoomwickView::Get()->ShowChestAnimation(AnimationOrigin::STAR_CHEST, rewards, true);
  game.Tap("TapAnywhere");
  game.Tap("TapAnywhere");
  const Engine::Label& counter = *game.Find<Screens::TopHudCoins>().amount;
  EXPECT_EQ(counter.text, "100");
  game.PlayUntil([&] { return shown.Done(); });
  EXPECT_EQ(shown.Result(), rewards);
  EXPECT_EQ(counter.text, "125");
  game.OpenLevel();
}

}  // namespace
