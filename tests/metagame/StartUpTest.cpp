/*
 * Covers the way from launch to a playable game: the terms screen, updates, the splash logo, the
 * wait for remote values, lent ad-free items and the scene loader. The first two tests run the
 * whole game and relaunch it to see what survives; the others put only the needed parts on a
 * stage. Waiting is done by playing until a condition holds or a time limit passes, so the result
 * of PlayUntil tells whether it was reached.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "ads/AdUnitAvailabilityController.h"
#include "ads/AdVisibilityBanManager.h"
#include "ads/tracking/AttManager.h"
#include "core/threading/ThreadManager.h"
#include "engine/base/Application.h"
#include "engine/base/Device.h"
#include "engine/draw/Camera.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Canvas.h"
#include "framework/RemoteConfig.h"
#include "framework/storage/Inventory.h"
#include "metagame/DataManager.h"
#include "metagame/events/Listen.h"
#include "platform/crashes/LocalCrashReports.h"
#include "platform/firebase/LocalRemoteConfigService.h"
#include "screens/startup/FirstOpenRemoteConfigFetchMonitor.h"
#include "screens/startup/GameplaySceneLoader.h"
#include "screens/startup/LoomwickController.h"
#include "screens/startup/SplashscreenManager.h"
#include "support/MockDataCloud.h"
#include "support/RemoteValues.h"
#include "support/WholeGame.h"

using namespace Metagame;
using Engine::Preferences;

TEST(StartUp, TheTermsAreAskedOnceAndNothingStartsBeforeThem) {
  WholeGame game({.scene = "Hello"});
  game.Kill();
  game.setup.scene = "";
  game.Launch();
  game.Play(2);
  EXPECT_FALSE(Engine::Scenes::IsLoaded("Home"));
  // Banners must stay hidden as well while the terms are unanswered.
  EXPECT_FALSE(Ads::AdVisibilityBanManager::CanBeShown(Quillon::QZAdType::Banner));
  game.Tap("OptOut/Play");
  ASSERT_TRUE(game.PlayUntil([&] { return game.Sees("Loading"); }));
  ASSERT_TRUE(game.PlayUntil([] { return Screens::LoomwickController::Get()->HasStarted(); }, 30));
  game.Frame();
  EXPECT_FALSE(game.Sees("Loading"));
  EXPECT_TRUE(DataManager::Get()->LevelIsActive()) << "the first level opens by itself";

  // The second launch gets no tap, so it can only start if the earlier answer was remembered.
  game.Quit();
  game.Launch();
  EXPECT_TRUE(game.PlayUntil([] { return Screens::LoomwickController::Get()->HasStarted(); }));
}

TEST(StartUp, AnUpdateKeepsTheSavedGameAndIsNamedInCrashReports) {
  WholeGame game({.level = 8, .items = {{"coins", 77}}});
  game.setup.prepare = [] { Engine::Application::Current().version = "1.1.0"; };
  // The first restart moves the save from 1.0.0 to 1.1.0 and must report that once. The second
  // runs the same version again and must report nothing; the bool compares as a count of 1 or 0.
  for (const bool isFirstStart : {true, false}) {
    game.Leave(1);
    game.Restart();
    EXPECT_EQ(DataManager::Get()->GlobalLevelIndex(), 8);
    EXPECT_EQ(DataManager::Get()->GetInventoryAmountOf("coins"), 77);
    EXPECT_EQ(
        std::ranges::count(Platform::LocalCrashReports::Instance().Lines(), "Updated from 1.0.0 to 1.1.0"),
        isFirstStart);
  }
}

TEST(StartUp, TheLogoFitsTheShapeOfTheScreen) {
  Stage stage;
  auto& camera = stage.Add<Engine::Camera>();
  auto& splash = Engine::Instantiate<Screens::SplashscreenManager>(Engine::Templates::Get("Splash"),
                                                                   &stage.Add<Engine::Canvas>().Object());
  // Pins the limit: exactly 0.56 still gets the normal board, and only a narrower screen such as
  // 0.5599 gets the tall one.
  for (auto [aspect, isTall] : {std::pair{0.5625f, false}, {0.56f, false}, {0.5599f, true}}) {
    camera.aspect = aspect;
    splash.ShowLogo(camera);
    EXPECT_EQ(splash.iPhoneXBoard->IsActive(), isTall) << aspect;
    EXPECT_NE(splash.iPhoneBoard->IsActive(), isTall) << aspect;
    EXPECT_FALSE(splash.iPadBoard->IsActive());
  }
}

TEST(StartUp, TheFirstLaunchWaitsForRemoteValuesButNotForEver) {
  struct Case {
    const char* name;
    bool launchedBefore, online, fails;
    double fetchSeconds, opensAfter;
  };
  // Only a first launch that is online waits at all. A fetch of 1.5 seconds opens the game after
  // 3, since activation takes as long again; a fetch failing after 2 seconds opens it right then;
  // one of 60 seconds is given up after 10.
  for (const Case& one :
       {Case{"a later launch", true, true, false, 60, 0}, Case{"offline", false, false, false, 60, 0},
        Case{"fetched and activated", false, true, false, 1.5, 3}, Case{"failed", false, true, true, 2, 2},
        Case{"too slow", false, true, false, 60, 10}}) {
    Stage stage;
    QuillonCore::ThreadManager::InitializeAfterAssembliesLoaded();
    QuillonCore::ThreadManager::InitializeAfterSceneLoad();
    if (one.launchedBefore) Preferences::SetInt("first_open_rc_first_launch", 0);
    if (!one.online) Engine::Device::Current().network = Engine::Device::Network::None;
    Ads::AttManager::Instance().TryShowPopup();
    auto& remote = Quillon::RemoteConfig::Instance();
    remote.InitializeAsync();
    stage.PlayUntil([&] { return remote.IsReady(); });
    // Set only after the remote configuration is ready, so the delay and failure affect the fetch
    // under test and not the initialisation before it.
    Platform::LocalRemoteConfigService::Instance().seconds = one.fetchSeconds;
    Platform::LocalRemoteConfigService::Instance().fails = one.fails;

    const double start = stage.clock.steady;
    Screens::FirstOpenRemoteConfigFetchMonitor::Initialize();
    remote.BringOnlineAsync();
    // The limit of 12 lies above the longest wait of 10, so the monitor has to give up by itself
    // before the test does.
    stage.PlayUntil(Screens::FirstOpenRemoteConfigFetchMonitor::CanProceedToGameplay, 12);
    EXPECT_NEAR(stage.clock.steady - start, one.opensAfter, 0.5) << one.name;
    // Holds in every case, offline and failed ones included: the first launch is used up even if
    // no values arrived.
    EXPECT_TRUE(Preferences::Has("first_open_rc_first_launch"));
    EXPECT_EQ(stage.Logged("The service failed: Fetch"), one.fails);
  }
}

TEST(StartUp, AnAdFreeItemIsLentBelowItsLevelAndOnlyTheLoanIsTakenBack) {
  using Availability = Ads::AdUnitAvailabilityController;
  Stage stage;
  auto& inventory = Quillon::Inventory::CreateInstance();
  inventory.Initialize(MockDataCloud::Instance(), Quillon::RemoteConfig::Instance());
  inventory.SetStatusFromOutside(Quillon::ModuleStatus::Ready);
  FetchRemoteValues(
      {{"InventoryConfig", R"({"Capacities": [{"ItemId": "item_no_interstitials", "Capacity": 1}]})"}});
  const std::string lent = "item_no_interstitials", bought = "item_no_footers";
  // Runs the check for both items before reading either count, so an effect of one check on the
  // other item would show.
  const auto countsAt = [&](int level) {
    for (const std::string& item : {lent, bought})
      Availability::CheckAdStartingLevel(level, item, 14);
    return std::pair(inventory.GetItemsCount(lent), inventory.GetItemsCount(bought));
  };
  inventory.AddItem(bought, 1);
  EXPECT_EQ(countsAt(1), std::pair(1, 1));
  EXPECT_EQ(countsAt(13), std::pair(1, 1));
  // A lent item does not count as a purchase, although its count of 1 looks the same as a bought
  // one.
  EXPECT_FALSE(Availability::IsAnyNoAdsItemPurchased());
  // The capacity of 1 keeps the count at 1 when the lent item is really added. Only the purchase
  // query shows the difference, and the item then has to stay at level 14 and beyond.
  inventory.AddItem(lent, 1);
  EXPECT_TRUE(Availability::IsAnyNoAdsItemPurchased());
  EXPECT_EQ(countsAt(14), std::pair(1, 1));
  EXPECT_EQ(countsAt(15), std::pair(1, 1));
}

TEST(StartUp, TheSceneLoaderAnnouncesOnlyItsOwnScene) {
  Stage stage;
  GameEvents::SimpleEvent loaded;
  auto& loader = stage.Add<Screens::GameplaySceneLoader>();
  loader.gameplaySceneName = "Hello";
  loader.gameplaySceneLoadedEvent = loaded;
  std::vector<bool> wasThere;
  // Joins the event after it was assigned to the loader and must still hear the announcement.
  // Recording whether the scene is loaded checks the moment as well as the number of calls.
  Listen(loaded, &loader, [&] { wasThere.push_back(Engine::Scenes::IsLoaded("Hello")); });
  stage.Frames(2);
  Engine::Scenes::Load("LevelTest", Engine::LoadMode::OnTop);
  stage.Frames(2);
  EXPECT_EQ(wasThere, std::vector{true});
}
