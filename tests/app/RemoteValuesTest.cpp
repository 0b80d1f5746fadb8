// What the makers set remotely, as whole records and in the way that a server sends them: late at the first
// start, and not at all at the second, which has only what the first has kept.
#include <gtest/gtest.h>

#include "framework/storage/Inventory.h"
#include "framework/storage/InventoryExtensions.h"
#include "liveops/jigsaw/JigsawController.h"
#include "liveops/jigsaw/JigsawDataManager.h"
#include "liveops/renovation/RenovateController.h"
#include "liveops/renovation/RenovateDataManager.h"
#include "metagame/DataManager.h"
#include "metagame/time/BaseTimerController.h"
#include "store/vip/Vip.h"
#include "support/InSettings.h"

namespace {

constexpr const char* Late = R"({"standIns": {"RemoteConfig": {"seconds": 1}}})";
constexpr const char* Silent = R"({"standIns": {"RemoteConfig": {"silent": true}}})";

// One row of the table. The check `expect` runs after the second start in each case, and after the
// first one too where `holdsAtOnce` is true, so it must not depend on which of the two starts it
// sees.
struct RemoteCase {
  const char* name;
  std::map<std::string, std::string> remote;
  int level;
  std::function<void(WholeGame&)> expect;
  // In days, and fractions count: 45.0 / (24 * 60) is 45 minutes.
  double daysBetween = 0;
  bool holdsAtOnce = true;  // otherwise the first start has nothing to show
  std::vector<std::string> profiles, events;
};

// The values stand in the order of the fields of RemoteCase, and those left out at the end keep
// their defaults. A row that gives profiles or events must therefore also spell out `daysBetween`
// and `holdsAtOnce`, even where these are 0 and true.
std::vector<RemoteCase> RemoteCases() {
  return {
      {"lives come faster",
       {{"LWK_lives_regeneration_interval", "10"}},
       20,
       [](WholeGame&) {
         // The game starts with one life and 45 minutes pass, so three lives mean that two have
         // come back. The timer for the next one may show no more than the 10 minutes set
         // remotely.
         const auto& player = *Metagame::DataManager::Get();
         EXPECT_EQ(player.LivesCount(), 3);
         EXPECT_LE(player.LivesTimer()->TimeRemaining().TotalMinutes(), 10);
       },
       45.0 / (24 * 60),
       false},
      {"an absence counts after one day",
       {{"LWK_welcome_back_bonus", R"({"activeDaysBeforeInactivity": 1})"}},
       20,
       [](WholeGame& game) { EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("Welcome back!"); })); },
       4,
       false},
      {"events from a later level",
       {{"LWK_renovate_jigsaw_activation_level", "60"}},
       50,
       [](WholeGame&) {
         // Level 50 lies below the remote 60, so neither event may have begun, although the row
         // names both of them and the second check comes ten days later.
         EXPECT_FALSE(LiveOps::RenovateController::Get()->Data().eventActivated);
         EXPECT_FALSE(LiveOps::JigsawController::Get()->Data().eventActivated);
       },
       10,
       true,
       {},
       {"Renovation", "Jigsaw"}},
      {"another list of themes",
       {{"LWK_renovate", R"(["Garden"])"}},
       50,
       [](WholeGame&) { EXPECT_EQ(LiveOps::RenovateController::Get()->Data().GetSelectedEvent(), "Garden"); },
       10,
       true,
       {R"({"records": {"RenovateProperties": {"DynamicLevelActivation": {"durationDays": 7, "coolDownDays": 2}}}})"},
       {"Renovation"}},
      {"advertisements from a later level",
       {{"LWK_ads_starting_level", R"({"BannerStartingLevel": 50, "InterstitialStartingLevel": 50})"}},
       20,
       [](WholeGame&) {
         // Level 20 lies below the remote 50 for banners and interstitials, so both must count as
         // removed. The remote record says nothing of the third format, which must stay as it was.
         const Quillon::Inventory& items = *Quillon::Inventory::Instance();
         EXPECT_TRUE(Quillon::InventoryAdsExtension::HasNoFootersItem(items));
         EXPECT_TRUE(Quillon::InventoryAdsExtension::HasNoInterstitialsItem(items));
         EXPECT_FALSE(Quillon::InventoryAdsExtension::HasNoMrecsItem(items));
       },
       0,
       true,
       {"ads"}},
      {"VIP without a word on its plans",
       {{"VipConfig", R"({"VipReshowDaysInterval": 9})"}},
       20,
       [](WholeGame& game) {
         // The popup is asked for only after the module has had up to 20 seconds to become ready.
         game.PlayUntil([] { return Store::Vip::Instance()->Status() == Quillon::ModuleStatus::Ready; }, 20);
         EXPECT_TRUE(Store::Vip::Instance()->TryShowFullVipPopup("store", true));
         game.Play(0.5);
         EXPECT_TRUE(game.finger.CanTap("VipPlan1"));
       }},
      {"levels without a clock",
       {{"LWK_show_timer", "false"}},
       20,
       [](WholeGame& game) {
         game.Tap("PlayButton");
         game.Play(1);
         EXPECT_TRUE(game.finger.CanTap("Booster1"));
         EXPECT_FALSE(game.finger.CanTap("Booster2"));
       }},
      {"no game promoted",
       {{"cp_sorting_provider", R"({"com.trayaway.koiloops": false})"}},
       20,
       [](WholeGame& game) {
         // Tapping a row brings the settings on screen; without that the missing text would prove
         // nothing.
         TapInSettings(game, "Vibration");
         EXPECT_FALSE(game.Sees("More games"));
       }},
  };
}

// Both starts share one saved game. The remote values stay in the setup, but the second start gets
// no answer from the service, so whatever the check finds then was kept by the first.
TEST(RemoteValues, HoldFromTheFirstFrameOfEveryStart) {
  for (const RemoteCase& one : RemoteCases()) {
    SCOPED_TRACE(one.name);
    // Works on a copy, so that both starts keep the profiles of the case and differ only in how
    // the service answers.
    const auto with = [&one](const char* service) {
      std::vector<std::string> profiles = one.profiles;
      profiles.emplace_back(service);
      return profiles;
    };
    WholeGame game({.profiles = with(Late),
                    .level = one.level,
                    .items = {{"lives", 1}},
                    .remote = one.remote,
                    .events = one.events});
    if (one.holdsAtOnce) one.expect(game);
    game.Quit();
    game.PassDays(one.daysBetween);
    // Has to be exchanged before Start, or the second start would be answered like the first.
    game.setup.profiles = with(Silent);
    game.Start();
    one.expect(game);
  }
}

const std::map<std::string, std::string> FirstItems = {
    {"InventoryConfig", R"({"InitialItems": [{"ItemId": "item_coin", "Count": 7}]})"}};

int FrameworkCoins() {
  return Quillon::Inventory::Instance()->GetItemsCount("item_coin");
}

// Offline nothing is granted. The first restart with a network brings the 7 coins, and the second
// must leave them at 7 instead of making them 14.
TEST(RemoteValues, FirstItemsAreGrantedOnceAlsoWhenTheFirstStartIsOffline) {
  WholeGame game({.profiles = {R"({"device": {"network": "None"}})"}, .remote = FirstItems});
  game.Allow("can't be reached without a network");
  EXPECT_EQ(FrameworkCoins(), 0);
  game.setup.profiles.clear();
  for (int start = 0; start < 2; ++start) {
    game.Restart();
    game.Play(1);
    EXPECT_EQ(FrameworkCoins(), 7);
  }
}

// The first start finds no first items on the server. When they appear a day later the player is
// no longer new, so the count stays 0.
TEST(RemoteValues, FirstItemsAreForNewcomersOnly) {
  WholeGame game;
  game.Play(1);
  game.Quit();
  game.PassDays(1);
  game.setup.remote = FirstItems;  // the makers think of them only now
  game.Start();
  game.Play(1);
  EXPECT_EQ(FrameworkCoins(), 0);
}

}  // namespace
