/*
 * Tests the offer to revive a player who has no move left. The fixture builds the panel alone on a
 * stage, counts its callbacks and feeds it videos through FakeAds, which shows how a search for a
 * video starts, succeeds or is given up. The StuckPlayer tests reach the same panel through a real
 * level and check what the back key and a power-up do there.
 */
#include <gtest/gtest.h>

#include "OpenLevel.h"
#include "ads/AdVisibilityBanManager.h"
#include "ads/RewardedVideoManager.h"
#include "platform/ads/LocalAdNetwork.h"
#include "play/look/BoardOverlays.h"
#include "screens/popups/DailyRewardVideoNotFoundController.h"
#include "support/FakeAds.h"
#include "support/Finger.h"
#include "support/Levels.h"

using namespace Engine;
using Ads::AdVisibilityBanManager;
using Quillon::QZAdType;

namespace {

constexpr const char* LevelWithADeadEnd = "040";

class LockOutPanel : public testing::Test {
 protected:
  static Play::RuvLockOutRevivePanel& Make() {
    const ObjectTemplate panel("LockedOut", [](SceneObject& root) { Play::Look::MakeLockOutPanel(root); });
    return Instantiate(panel).Need<Play::RuvLockOutRevivePanel>();
  }
  // Members are initialised in the order they are declared, so the stage stands before Make()
  // builds the panel, and the counters are zero before these callbacks can touch them. Time is
  // played after Show so that tests begin with an open panel.
  LockOutPanel() {
    stage.Frame();
    panel.Show([this] { ++revived; }, [this] { ++restarted; }, true, [this] { ++closed; });
    stage.Play(0.5);
  }

  void Tap(const Ref<Button>& button) {
    finger.Tap(*button);
    stage.Play(0.5);
  }
  static bool HidesAds() {
    return !AdVisibilityBanManager::CanBeShown(QZAdType::Banner) &&
           !AdVisibilityBanManager::CanBeShown(QZAdType::MediumRect);
  }
  bool IsSearching() const { return panel.notFoundPopupController->IsPopupOpen(); }

  Stage stage;
  Finger finger{stage};
  Play::RuvLockOutRevivePanel& panel = Make();
  int revived = 0, restarted = 0, closed = 0;
};

}  // namespace

TEST_F(LockOutPanel, ClosesWithEveryChoice) {
  EXPECT_TRUE(panel.IsOpen());
  EXPECT_TRUE(HidesAds());
  Tap(panel.restartButton);
  EXPECT_EQ(restarted, 1);
  EXPECT_FALSE(panel.IsOpen());
  EXPECT_TRUE(AdVisibilityBanManager::CanBeShown(QZAdType::Banner));
  EXPECT_TRUE(AdVisibilityBanManager::CanBeShown(QZAdType::MediumRect));

  panel.Show({}, {}, true, [this] { ++closed; });
  stage.Play(0.5);
  Tap(panel.closeButton);
  // A count of 1 also proves that the earlier restart did not run the closing callback, which adds
  // to the same counter.
  EXPECT_EQ(closed, 1);
  EXPECT_FALSE(panel.IsOpen());
}

TEST_F(LockOutPanel, AVideoThatTurnsUpStartsByItself) {
  Tap(panel.rewardedButton);
  EXPECT_TRUE(IsSearching());
  stage.Play(3);
  EXPECT_EQ(revived, 0);
  // The button isn't pressed again: the open search itself must notice the video, start it and
  // revive exactly once.
  FakeAds::OfferVideo(stage);
  stage.Play(2);
  EXPECT_EQ(revived, 1);
  EXPECT_FALSE(panel.IsOpen());
}

TEST_F(LockOutPanel, NothingStartsOnceTheSearchWasClosed) {
  Tap(panel.rewardedButton);
  Tap(panel.notFoundPopupController->okButton);
  EXPECT_FALSE(IsSearching());
  FakeAds::OfferVideo(stage);
  stage.Play(2);
  EXPECT_EQ(revived, 0);
  EXPECT_TRUE(panel.videoIcon->IsActive());
}

TEST_F(LockOutPanel, ClosingItEndsTheSearch) {
  Tap(panel.rewardedButton);
  // Closed directly rather than through the search notice, so the panel has to end the search on
  // its own; otherwise the late video would revive a player who has left.
  panel.ClosePopup();
  FakeAds::OfferVideo(stage);
  stage.Play(3);
  EXPECT_EQ(revived, 0);
}

TEST(StuckPlayer, KeepsTheOfferWhileItsVideoIsOnItsWay) {
  OpenLevelGame game({.level = Levels::NumberOf(LevelWithADeadEnd)});
  ASSERT_TRUE(game.PlayUntil(Ads::RewardedVideoManager::IsRewardedAvailable));
  ASSERT_TRUE(game.GetStuck());
  // The network never answers the request to show, so only the back key can end the wait.
  Platform::LocalAdNetwork::Instance().FallSilent("Show Rewarded");
  game.Tap("LockedOut/Container/Panel/Gates/Video");
  // The press after 0.5 seconds must change nothing, which the next pass sees by Restart still
  // being out of reach. The one after 3 more seconds brings the panel back with its choices, and
  // the clock rests throughout.
  for (const double wait : {0.5, 3.0}) {  // the second press gives the video up
    EXPECT_FALSE(game.finger.CanTap("LockedOut/Container/Panel/Restart"));
    game.Play(wait);
    game.Back();
    EXPECT_FALSE(game.ClockRuns());
  }
  EXPECT_TRUE(game.finger.CanTap("LockedOut/Container/Panel/Restart"));
}

TEST(StuckPlayer, ClosesTheNoticeAndGoesOnWithAPowerUp) {
  OpenLevelGame game({.level = Levels::NumberOf(LevelWithADeadEnd)});
  ASSERT_TRUE(game.GetStuck());
  EXPECT_TRUE(game.Board().GetAllPiecesThatCanFitExit().empty());
  game.Tap("LockedOut/Container/Panel/Close");
  game.Tap("hammer");
  game.TapPiece();
  EXPECT_FALSE(game.Board().GetAllPiecesThatCanFitExit().empty());
}
