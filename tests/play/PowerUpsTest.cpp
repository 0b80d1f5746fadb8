/*
 * Follows power-ups from the button to their effect in a whole game: what they cost, when they are
 * bought, when a video pays for them and how they hold the clock. The buttons have names of their
 * own; hammer, for instance, stands for the item powerup3. An item leaves the inventory when it
 * takes effect, not when it is picked up, and many checks rest on that difference.
 */
#include <gtest/gtest.h>

#include "OpenLevel.h"
#include "ads/RewardedVideoManager.h"
#include "engine/base/Device.h"
#include "metagame/level/AGameplayManager.h"
#include "platform/ads/LocalAdNetwork.h"
#include "play/hud/FreezePowerUpAnimation.h"
#include "play/powerups/PowerUpsManager.h"
#include "support/FakeAds.h"

namespace {
constexpr int LevelOfPlainPieces = 4;
}

TEST(PowerUps, CostOnlyWhenTheyAreUsed) {
  OpenLevelGame game({.level = LevelOfPlainPieces, .items = {{"powerup3", 1}, {"coins", 150}}});
  const int pieces = game.Pieces();
  // Four ways to change one's mind: the same button, the cancel button, the back key, and leaving
  // and resuming. After each, a tap on a piece must neither remove it nor cost the item.
  const std::function<void()> waysToPutBack[] = {[&] { game.Tap("hammer"); },
                                                 [&] { game.Tap("CancelPowerUp"); }, [&] { game.Back(); },
                                                 [&] {
                                                   game.Leave(1);
                                                   game.Tap("Resume");
                                                 }};
  for (const auto& putBack : waysToPutBack) {
    game.Tap("hammer");
    game.Play(0.6);
    EXPECT_FALSE(game.finger.CanTap("bomb"));
    putBack();
    game.TapPiece();
    EXPECT_EQ(std::pair(game.Pieces(), game.Owns("powerup3")), std::pair(pieces, 1));
  }

  game.Tap("hammer");
  game.TapPiece();
  EXPECT_EQ(std::pair(game.Pieces(), game.Owns("powerup3")), std::pair(pieces - 1, 0));

  // The only hammer is used up, so this press buys one for 60 coins, 150 - 60 = 90. Going back
  // keeps the purchase in the inventory and leaves the count of uses at 1.
  game.Tap("hammer");
  game.Back();
  EXPECT_EQ(std::pair(game.Owns("coins"), game.Owns("powerup3")), std::pair(90, 1)) << "bought and kept";
  EXPECT_EQ(game.Data().CurrentLevelRuntimeData()->CoinsSpent, 60);
  EXPECT_EQ(game.Data().CurrentLevelRuntimeData()->PowerUpsUsed.at("powerup3"), 1);
}

TEST(PowerUps, FreezeStopsTheClockForTenSeconds) {
  OpenLevelGame game({.level = LevelOfPlainPieces, .items = {{"freeze", 2}}});
  const auto& frost = *game.Find<Play::FreezePowerUpAnimation>().canvas;
  game.Tap("freeze");
  // The second press falls into a running freeze and must not use another, so one of the two is
  // left.
  game.Tap("freeze");
  EXPECT_EQ(game.Owns("freeze"), 1);
  // A negative amount takes the last one away. With none left a press would normally buy, but
  // during a freeze it must do nothing at all.
  game.Data().BuyItemFromStore("freeze", -1);
  const int coins = game.Owns("coins");
  game.Tap("freeze");
  EXPECT_EQ(std::pair(game.Owns("coins"), game.Owns("freeze")), std::pair(coins, 0)) << "no use, no sale";
  EXPECT_FALSE(game.ClockRuns());
  EXPECT_TRUE(frost.Enabled());
  game.Play(10.5);
  EXPECT_TRUE(game.ClockRuns());
  EXPECT_FALSE(frost.Enabled());
}

TEST(PowerUps, WithoutCoinsTheLevelWaitsForAVideo) {
  // A hammer costs 60 coins, so 59 is one too few and the game has to look for a video instead.
  OpenLevelGame game({.level = 30, .items = {{"powerup3", 0}, {"coins", 59}}, .prepare = FakeAds::Install});
  game.Tap("hammer");
  game.Play(1);
  EXPECT_TRUE(game.Sees("Looking for a video"));
  EXPECT_FALSE(game.ClockRuns());
  game.Back();
  EXPECT_TRUE(game.ClockRuns());

  // Without a network there is a notice to confirm instead of a search. The connection is put back
  // before the next press, which has to search again.
  Engine::Device::Current().network = Engine::Device::Network::None;
  game.Tap("hammer");
  game.Tap("OK");
  Engine::Device::Current().network = Engine::Device::Network::Local;

  game.Tap("hammer");
  game.Play(1);
  FakeAds::Latest("local-rewarded").Fill();
  ASSERT_TRUE(game.PlayUntil([] { return FakeAds::Latest("local-rewarded").onScreen; }));
  FakeAds::Latest("local-rewarded").Watch();
  game.Play(1);
  // The video pays for one hammer: the 59 coins stay, and the item still counts as owned because
  // it has not struck yet.
  EXPECT_TRUE(game.finger.CanTap("CancelPowerUp")) << "it is in hand at once";
  EXPECT_EQ(std::pair(game.Owns("coins"), game.Owns("powerup3")), std::pair(59, 1));
}

TEST(PowerUps, TheLevelStandsUnderAVideoAndPausesAgainAfterIt) {
  OpenLevelGame game({.level = 30, .items = {{"freeze", 0}, {"coins", 0}}});
  ASSERT_TRUE(game.PlayUntil(Ads::RewardedVideoManager::IsRewardedAvailable));
  game.Tap("freeze");
  const float left = game.TimeLeft();
  game.Play(20);  // long past its reward
  game.WatchAd();
  game.Play(0.5);
  // Half a second was played after the video, more than the tolerance of 0.2, so the clock must
  // have stood under the video and then under the freeze that began without another press.
  EXPECT_NEAR(game.TimeLeft(), left, 0.2);
  EXPECT_EQ(game.Data().CurrentLevelRuntimeData()->PowerUpsUsed.at("freeze"), 1);

  // Leaving must pause the level in the ordinary way again; whatever held it during the video may
  // not linger.
  game.Leave(1);
  EXPECT_EQ(game.Data().CurrentState(), Metagame::GameFlowState::LevelTimerPaused);
}

TEST(PowerUps, AVideoThatFailsToShowGivesTheLevelBack) {
  OpenLevelGame game({.level = 30, .items = {{"freeze", 0}, {"coins", 0}}});
  ASSERT_TRUE(game.PlayUntil(Ads::RewardedVideoManager::IsRewardedAvailable));
  Platform::LocalAdNetwork::Instance().Set(Platform::AdFormat::Rewarded, Platform::AdBehaviour::FailsToShow);
  game.Tap("freeze");
  game.Play(1);
  // The failed video must undo both things that the press set up: the stopped clock and the
  // blocked buttons.
  EXPECT_TRUE(game.ClockRuns());
  EXPECT_TRUE(game.finger.CanTap("hammer"));
}

TEST(PowerUps, OneThatFailsLeavesTheOthersFree) {
  OpenLevelGame game({.level = LevelOfPlainPieces});
  auto& bar = game.Find<Play::PowerUpsManager>();
  // Points one button at an item that is no power-up. Using it must end in a logged error and
  // leave the other buttons working.
  bar.ButtonOf("powerup1").references->inventoryItemId = Metagame::InventoryItemId::Named("booster1");
  game.Tap("magnet");
  EXPECT_TRUE(game.Logged("Unknown power up id: booster1"));

  bar.ButtonOf("powerup3").cooldownInSeconds = 3;
  game.Tap("hammer");
  game.TapPiece();
  EXPECT_FALSE(game.finger.CanTap("hammer")) << "it cools down";
  // TapPiece() has already played 1 second, so 1 + 2.5 = 3.5 seconds pass the cooldown of 3.
  game.Play(2.5);
  EXPECT_TRUE(game.finger.CanTap("hammer"));
}

TEST(PowerUps, TheButtonNamesThePriceThatHoldsWhenTheLevelOpens) {
  OpenLevelGame game({.level = LevelOfPlainPieces});
  const auto& hammer = game.Find<Play::PowerUpsManager>().ButtonOf("powerup3");
  // Changed while the level is open; the label has to pick it up when the level opens again. The
  // reference is kept across that, so the button itself must survive.
  hammer.references->coinsPurchaseValue = 1200;
  game.GiveUpLevel();
  game.OpenLevel();
  EXPECT_EQ(hammer.priceText->Text(), "<sprite=0> 1200");
}

TEST(PowerUps, OneUsedInTheLastSecondStillWins) {
  for (const char* powerUp : {"powerup1", "powerup3"}) {
    SCOPED_TRACE(powerUp);
    OpenLevelGame game({.level = 1});
    Metagame::AGameplayManager::Get()->ApplyPowerUp(powerUp).Detach();
    // The cast drops the fraction: with 59.4 seconds left, 59 are taken and 0.4 remain. TapPiece()
    // plays a full second, so the time would run out while the power-up is still at work.
    game.Data().DecreaseTimer(static_cast<int>(game.TimeLeft()));
    game.TapPiece();
    EXPECT_TRUE(game.PlayUntil([&] { return game.Data().GlobalLevelIndex() == 2; }));
  }
}

TEST(PowerUps, NoneIsSpentOnceTheLevelIsWon) {
  OpenLevelGame game({.level = LevelOfPlainPieces,
                      .items = {{"freeze", 1}, {"powerup3", 1}, {"powerup2", 0}, {"coins", 500}}});
  game.DragOutThePieces();
  ASSERT_EQ(game.Data().CurrentState(), Metagame::GameFlowState::LevelWon)
      << "the last one is on its way out";
  // TapOver presses at the place of each button whether or not it can be pressed now. The two
  // owned items must not be spent, and the bomb, of which there is none, must not be bought with
  // the 500 coins.
  for (const char* button : {"freeze", "hammer", "bomb"})
    game.finger.TapOver(game.Find(button).Need<Engine::Rectangle>());
  EXPECT_FALSE(game.finger.CanTap("CancelPowerUp"));
  ASSERT_TRUE(game.PlayUntil([&] { return game.Data().CurrentState() == Metagame::GameFlowState::Results; }));
  EXPECT_EQ(std::tuple(game.Owns("freeze"), game.Owns("powerup3"), game.Owns("powerup2")),
            std::tuple(1, 1, 0));
}

TEST(PowerUps, BoostersAddTimeAndStrikeAPiece) {
  constexpr int LevelWithMetalGates = 36;
  OpenLevelGame game({.profiles = {"ads"}, .level = LevelWithMetalGates});
  for (const char* key : {"booster1", "extra_time_booster"})
    game.Data().BuyUnlimitedItemFromStore(key, 10);
  game.Data().ManualRestartTransition();
  game.Data().OpenLevel(true);
  game.Play(0.5);
  EXPECT_FALSE(game.BoardTakesDrags()) << "the bolt is on its way";
  // Pausing and continuing lifts the pause's own hold on the board, but the one that waits for the
  // bolt has to remain.
  game.Data().ManualRestartTransition();
  game.Data().ManualContinueGame();
  EXPECT_FALSE(game.BoardTakesDrags()) << "a pause doesn't end that";
  game.Leave(60);
  game.Tap("Resume");
  ASSERT_TRUE(game.PlayUntil(game.BoardTakesDrags, 2));
  // Read before ClockRuns(), whose 0.3 seconds would exceed the tolerance of 0.1. The full level
  // time plus the 30 seconds of the booster must be there, in spite of the minute spent away.
  EXPECT_NEAR(game.TimeLeft(), game.Data().CurrentLevelRuntimeData()->AdjustedLevelTime + 30, 0.1)
      << "the clock waits for the bolt";
  EXPECT_TRUE(game.ClockRuns());
  EXPECT_EQ(game.Board().PiecesDestroyed(), 1);
  game.WinLevel();
}
