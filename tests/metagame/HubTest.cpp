/*
 * Checks the parts that tie events, input, counters and remote values together through shared
 * channels and managers. Small components listen or hold locks as the game's own would, and the
 * tests look at what reaches them. Time moves only through Frame, Frames and Play, so destruction,
 * routines and animations need one of these before their effect can be expected.
 */
#include <gtest/gtest.h>

#include "engine/flow/Waits.h"
#include "engine/objects/Templates.h"
#include "framework/PreloadedAssets.h"
#include "framework/RemoteConfig.h"
#include "metagame/collectables/CollectableData.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/collectables/CollectablesManager.h"
#include "metagame/config/AdsStartingLevelConfigs.h"
#include "metagame/config/LWKConfigsUpdater.h"
#include "metagame/config/RewardedVideoConfig.h"
#include "metagame/config/ScriptableValues.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/InputLock.h"
#include "metagame/events/Listen.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "screens/economy/CollectableGroupUIPrefab.h"
#include "support/Economy.h"
#include "support/RemoteValues.h"

namespace {

using namespace Metagame;

class HubTest : public testing::Test, public EconomyStage {};

struct GemEvent : Engine::Component, ICollectableHandler {
  bool fails = false;
  int wanted = 3, obtained = 0;

  void OnCreate() override {
    Listen(HubChannels::Get().startCollectableHandlers, this,
           [this] { CollectablesManager::Get()->StartHandler(this); });
    Listen(HubChannels::Get().stopCollectableHandlers, this,
           [this] { CollectablesManager::Get()->StopHandler(this); });
  }
  Engine::Record<Collectable> GetCollectable() override {
    if (fails) throw Engine::Error("broken event");
    return CollectablesManager::CollectablesDatabase().gemCollectable;
  }
  void NotifyCollectableObtained(int amount, int) override { obtained += amount; }
  std::vector<CollectableGameplayData> GetCollectablesGameplayData() override {
    // Three tokens are wanted by default, and each is worth 2 when it is handed in.
    return {{GetCollectable(), wanted, 2}};
  }
};

struct Board : Engine::Component {
  std::string heard;

  void OnCreate() override {
    Listen(HubChannels::Get().onDisableInput, this, [this] { heard += "off "; });
    Listen(HubChannels::Get().onEnableInput, this, [this] { heard += "on "; });
  }
};

struct Busy : Engine::Component {
  // Held for as long as the component exists, whereas the lock in the routine goes when the
  // routine ends or is destroyed with its owner.
  InputLock lock;

  void OnStart() override { StartRoutine(LockForASecond()); }
  Engine::Routine LockForASecond() {
    const InputLock another;
    co_await Engine::Seconds(1);
  }
};

// Four locks are taken, two by each component, yet the board hears a single "off". The first owner
// goes while its routine is still waiting, which must give back both of its locks. After two
// seconds the second routine has ended too, and the member of the second owner alone keeps the
// input locked.
TEST_F(HubTest, TheInputIsLockedUntilTheLastOwnerOfALockHasGone) {
  const auto& board = Add<Board>();
  const auto &first = Add<Busy>(), &second = Add<Busy>();
  Frames(2);
  Engine::Destroy(&first.Object());
  Play(2);
  EXPECT_TRUE(InputLock::IsOn());
  EXPECT_EQ(board.heard, "off ");
  Engine::Destroy(&second.Object());
  Frames(2);
  EXPECT_FALSE(InputLock::IsOn());
  EXPECT_EQ(board.heard, "off on ");
}

// Of three events one wants 0 tokens and one throws, so a single entry remains. Its 3 collected
// tokens are worth 2 each, which makes 6.
TEST_F(HubTest, AFailingEventLeavesTheOthersTheirTokens) {
  Add<LoomwickEventsManager>();
  auto& manager = Add<CollectablesManager>();
  auto& sound = Add<GemEvent>();
  Add<GemEvent>().wanted = 0;
  Add<GemEvent>().fails = true;
  const auto wanted = manager.GetAllActiveCollectableScriptablesWithAmount();
  ASSERT_EQ(wanted.size(), 1u);
  CollectableData gems(wanted[0]);
  gems.CollectAmount(3);
  manager.OnLevelComplete(
      {gems, CollectableData({CollectablesManager::CollectablesDatabase().starCollectable, 1})});
  EXPECT_EQ(sound.obtained, 6);
  EXPECT_TRUE(Logged("broken event"));
}

// The group is fully open after 1 second and has closed again by 2.5. An amount of 0 is shown as
// no text at all.
TEST_F(HubTest, AGroupOfTokensOpensForAWhile) {
  auto& group =
      Engine::Instantiate<Screens::CollectableGroupUIPrefab>(Engine::Templates::Get("CollectableGroupUI"));
  const std::vector tokens{CollectableData({CollectablesManager::CollectablesDatabase().gemCollectable, 1})};
  group.Setup(tokens[0].GroupIcon(), 0, true, &tokens, false);
  EXPECT_EQ(group.collectableAmount->text, "");
  group.OnShown();
  Play(1);
  EXPECT_TRUE(group.IsGroupOpen());
  EXPECT_EQ(group.groupParent->LocalScale().x, 1);
  Play(1.5);
  EXPECT_FALSE(group.IsGroupOpen());
  EXPECT_EQ(group.groupParent->LocalScale().x, 0);
}

TEST_F(HubTest, OneHubStaysAndRelaysEachChangeOnce) {
  auto& hub = Add<LoomwickEventsManager>();
  // A Ref turns false once its object is destroyed, which shows that the second hub has removed
  // itself by the next frame.
  const Engine::Ref second = &Add<LoomwickEventsManager>();
  Frame();
  EXPECT_FALSE(second);
  // Switching off and on must not subscribe the hub twice, or the two grants would be relayed as
  // more than two changes.
  hub.SetEnabled(false);
  hub.SetEnabled(true);
  int changes = 0, shownCoins = 0;
  hub.OnInventoryChanged.Add([&](GameInventoryItem&) { ++changes; });
  Listen(inventory->Item("coins").OnItemAmountChanged, &hub, [&](int coins) { shownCoins = coins; });
  // This grant raises the item's own event at once, so the counter goes from 400 to 410. The next
  // one leaves the event to the flight, but the hub still tells of the change.
  inventory->Grant(BaseReward::Of("coins", 10), true);
  inventory->Grant(BaseReward::Of("coins", 10));
  EXPECT_EQ(changes, 2);
  EXPECT_EQ(shownCoins, 410) << "the flight of the second ten updates the counter";
}

TEST_F(HubTest, RemoteValuesApplyOneByOneAndNonsenseIsIgnored) {
  Quillon::PreloadedAssets::Load();  // with the shipped defaults
  Add<LWKConfigsUpdater>();
  Quillon::RemoteConfig::Instance().InitializeAsync();
  Play(0.5);
  // Each value stands for itself. The multiplier of 0 and the interval of -5 are refused and keep
  // their defaults 1 and 30, while 0 is a proper level limit. The refusals must not keep the two
  // JSON values from being applied.
  FetchRemoteValues({{"LWK_time_multiplier", "0"},
                     {"LWK_lives_regeneration_interval", "-5"},
                     {"iap_cat_level_limit", "0"},
                     {"LWK_enable_all_sale_modes", "perhaps"},
                     {"LWK_ads_starting_level", R"({"BannerStartingLevel": 2})"},
                     {"LWK_revive_rewarded_video", R"({"StartingLevel": 9})"}});
  EXPECT_EQ(SharedValues::TimeMultiplier().floatValue, 1);
  EXPECT_EQ(SharedValues::LivesRegenerationInterval().intValue, 30);
  EXPECT_EQ(SharedValues::IapCatLevelLimit().intValue, 0);
  EXPECT_TRUE(Logged("A remote value can't be applied"));
  EXPECT_EQ(GameConfiguration::Get().adsStartingLevelConfigs->BannerStartingLevel, 2);
  EXPECT_EQ(GameConfiguration::Get().RewardedVideoConfig->StartingLevel, 9);
}

}  // namespace
