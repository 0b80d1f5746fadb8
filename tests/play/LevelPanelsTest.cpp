/*
 * Checks when the level clock stands still and when it goes on while something covers the board,
 * such as an advertising break, the pause panel, a system notice or the compact store. Each test
 * opens a whole game at a chosen level, and most then ask ClockRuns(), which itself plays 0.3
 * seconds. Two tests look elsewhere: at the store's shape in a wide window and at the coins shown
 * after a win.
 */
#include <gtest/gtest.h>

#include "OpenLevel.h"
#include "ads/AdVisibilityBanManager.h"
#include "engine/base/Application.h"
#include "engine/input/Keyboard.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "platform/popups/LocalAlerts.h"
#include "play/hud/TopHud.h"
#include "play/panels/InterstitialMidGamePanel.h"
#include "presentation/common/GenericModals.h"
#include "screens/popups/CompactStorePopupPanel.h"

TEST(LevelPanels, ABreakHoldsTheLevelPaysAndOffersVipEveryThirdTime) {
  OpenLevelGame game({.level = 4, .items = {{"coins", 0}}});
  auto& config = *Metagame::GameConfiguration::Get().InterstitialMidGameConfig;
  config.interstitialMidGameData = {
      .countdownInSeconds = 2, .vipOrAdPopupEnabled = true, .vipOrAdPopupCooldownTimes = 2};
  auto& panel = Engine::Instantiate<Play::InterstitialMidGamePanel>(config.panel);
  panel.Initialize(config);

  // With a cooldown of 2 the offer comes at the first break, rests for two and returns at the
  // fourth, so WatchAd is pressed first and last. The third break presses nothing: its 2-second
  // countdown has to run out by itself, hence 3 instead of 0.5.
  for (const std::string button : {"WatchAd", "SkipCountdown", "", "WatchAd"}) {
    panel.ShowInterstitialMidGamePanel(config);
    EXPECT_FALSE(game.ClockRuns());
    if (!button.empty()) game.Tap(button);
    game.Tap("ClaimBreak", button.empty() ? 3 : 0.5);
    EXPECT_TRUE(game.ClockRuns());
  }
  game.Play(2);
  EXPECT_EQ(game.Owns("coins"), 4 * 20);

  // One piece is struck after each check, so the counts run 4, 3, 2: a break is still allowed at 3
  // and refused at 2.
  for (const bool allowed : {true, true, false}) {
    EXPECT_EQ(config.GameplayAllowsInterstitial(), allowed) << "with " << game.Pieces() << " of 4 pieces";
    game.Board().DebugStartHammer(*game.Board().GetPieces().front());
    game.Play(1);
  }
}

TEST(LevelPanels, TheClockRestsBehindTheTestersPagesAndEscapeClosesThem) {
  OpenLevelGame game({.level = 4});
  Engine::Keyboard::InjectPress('d');
  game.Play(1);
  EXPECT_FALSE(game.ClockRuns());
  game.Back();
  game.Frame();
  EXPECT_TRUE(game.ClockRuns());
}

TEST(LevelPanels, TheBackKeyStopsTheClockAndGoesOn) {
  OpenLevelGame game({.level = 4});
  for (const bool runs : {false, true}) {
    game.Back();
    game.Play(0.5);
    EXPECT_EQ(game.ClockRuns(), runs);
  }

  // The popup is opened before the player leaves, so the presses afterwards have to deal with it
  // as well as with whatever the pause brings up.
  Metagame::LoomwickEventsManager::Get()->ShowGenericMessagePopup(
      Presentation::GenericModals::NothingIsSaved([] {}), nullptr);
  game.Leave(5);
  for (int press = 0; press < 2; ++press) {
    game.Back();
    game.Play(1);
  }
  EXPECT_FALSE(game.finger.CanTap("OK")) << "what lies above is closed first, also after a pause";
}

TEST(LevelPanels, ANoticeOfTheSystemPausesTheLevel) {
  OpenLevelGame game({.level = 4});
  Platform::LocalAlerts::ShowStore("com.example.game");
  game.Play(0.5);
  EXPECT_FALSE(game.ClockRuns());
  game.Tap("OK");
  game.Play(0.5);
  EXPECT_FALSE(game.ClockRuns()) << "the player goes on when they are ready";
  // In the first pass the focus goes right after Resume, so the clock must stay still although the
  // button was pressed. The second pass keeps the focus, and the same button sets the clock going.
  for (const bool stays : {false, true}) {
    game.Tap("Resume");
    Engine::Application::Current().SetFocus(stays);  // while the panel closes
    game.Play(0.5);
    EXPECT_EQ(game.ClockRuns(), stays);
    Engine::Application::Current().SetFocus(true);
  }
}

TEST(LevelPanels, TheSmallStoreKeepsClockAndAdsAwayWhileItIsOpen) {
  OpenLevelGame game({.profiles = {"tablet"}, .level = 30});
  const auto bans = [] {
    return Ads::AdVisibilityBanManager::BanReasons(Quillon::QZAdType::MediumRect).size();
  };
  // Only the difference counts: opening adds two reasons, and both must be gone after closing, or
  // the medium rectangle would stay hidden.
  const auto before = bans();
  game.Data().OpenCompactStore(Store::StoreOpenOrigin::PowerUp1, false, true);
  EXPECT_FALSE(game.ClockRuns());
  EXPECT_EQ(bans(), before + 2) << "its own, and that of every popup";
  EXPECT_EQ(Screens::CompactStorePopupPanel::Instance()->storeRect->OffsetMin().x, 175);
  game.Play(0.5);
  game.Back();
  EXPECT_TRUE(game.ClockRuns());
  EXPECT_EQ(bans(), before);
}

TEST(LevelPanels, TheSmallStoreKeepsItsShapeInAWideWindow) {
  OpenLevelGame game({.profiles = {R"({"screen": {"width": 1280, "height": 720}})"}, .level = 30});
  game.Data().OpenCompactStore(Store::StoreOpenOrigin::PowerUp1, false, true);
  game.Play(1);
  const auto& store = *Screens::CompactStorePopupPanel::Instance();
  const Engine::Rect panel = store.closeButton->Object().Parent()->Need<Engine::Rectangle>().WorldBounds();
  EXPECT_LT(panel.width, panel.height);
}

TEST(LevelPanels, TheCoinsThatAWinBringsAreTheResultsToShow) {
  OpenLevelGame game({.level = 4, .items = {{"coins", 100}}});
  // The purchase happens inside the win event. The inventory holds 100 + 20 = 120 at once, while
  // the top bar must still read 100.
  Metagame::LoomwickEventsManager::Get()->OnLevelWonStarsEvent.Add(
      [&](int) { game.Data().BuyItemFromStore("coins", 20); });
  game.WinLevel();
  EXPECT_EQ(game.Owns("coins"), 120);
  EXPECT_EQ(game.Find<Play::TopHud>().coins->text, "100");
}
