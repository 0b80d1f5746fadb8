/*
 * Drives one Inventory through items, remote configuration and cloud data, and checks its counts,
 * its events and the JSON it saves. SetUp attaches the listeners before Initialize and connects
 * the inventory to the mock cloud and the remote config. Configure then plays a fetch of new
 * values, and Saved reads what the inventory wrote under its key. Several tests add a second
 * Inventory on the same cloud to stand for the next run, so it begins from what is saved there.
 */
#include <gmock/gmock.h>

#include <limits>

#include "framework/RemoteConfig.h"
#include "framework/storage/DataCacheLite.h"
#include "framework/storage/Inventory.h"
#include "framework/storage/InventoryExtensions.h"
#include "framework/storage/UnreadableRecords.h"
#include "support/MockDataCloud.h"
#include "support/RemoteValues.h"
#include "support/Stage.h"

namespace {

using namespace Quillon;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr std::int32_t Most = std::numeric_limits<std::int32_t>::max();

class FrameworkInventory : public testing::Test {
 protected:
  void SetUp() override {
    inventory.OnInventoryChanged.Add([this] { ++changes; });
    inventory.OnItemsAdded.Add([this](const std::vector<Item>& items) { added = items; });
    inventory.OnItemsRemoved.Add([this](const std::vector<Item>& items) { removed = items; });
    inventory.Initialize(cloud, RemoteConfig::Instance());
  }
  // The change counter is reset after the fetch, because granting initial items can raise it too.
  // Tests therefore count only what they do themselves afterwards.
  void Configure(std::string config) {
    FetchRemoteValues({{Inventory::RemoteConfigKey, std::move(config)}});
    changes = 0;
  }
  std::string Saved() { return cloud.LoadString(Inventory::DataKey).value_or(""); }

  Stage stage;
  MockDataCloud& cloud = MockDataCloud::Instance();
  Inventory& inventory = Inventory::CreateInstance();
  int changes = 0;
  // Each event replaces the whole list, so these hold the items of the latest event and not a sum.
  std::vector<Item> added, removed;
};

TEST_F(FrameworkInventory, AddsAndRemovesAndSavesAtOnce) {
  inventory.AddItem("item_coin", 120);
  EXPECT_EQ(Saved(), R"({"InitialItemsAdded":false,"Items":[{"ItemId":"item_coin","Count":120}]})");
  EXPECT_THAT(added, ElementsAre(Item{"item_coin", 120}));
  // One more than the 120 there are is refused as a whole: nothing is taken and no event is
  // raised, so the counter stays at 1.
  EXPECT_FALSE(inventory.RemoveItem("item_coin", 121));
  EXPECT_FALSE(inventory.RemoveItem("other", 1));
  EXPECT_EQ(changes, 1);
  EXPECT_TRUE(InventoryCoinsExtension::SpendCoins(inventory, 120));
  EXPECT_THAT(removed, ElementsAre(Item{"item_coin", 120}));
  // A used-up item keeps its entry with count 0. Code that asks whether the player has something
  // must look at the count, as HasItem does, and not at the presence of an entry.
  EXPECT_THAT(inventory.Items(), ElementsAre(Item{"item_coin", 0}));
  EXPECT_FALSE(InventoryExtension::HasItem(inventory, "item_coin"));
  EXPECT_EQ(changes, 2);
}

TEST_F(FrameworkInventory, RefusesNonsenseAndIgnoresNothing) {
  EXPECT_THROW(inventory.AddItem("", 1), Engine::ArgumentError);
  EXPECT_THROW(inventory.AddItem("item_coin", -1), Engine::ArgumentError);
  EXPECT_THROW(inventory.RemoveItem("item_coin", -1), Engine::ArgumentError);
  // The faulty second entry stops the whole list: the five coins before it aren't added either, as
  // the empty inventory below shows.
  EXPECT_THROW(inventory.AddItems({{"item_coin", 5}, {"", 1}}), Engine::ArgumentError);
  // Zero is a valid amount that does nothing. It creates no entry and raises no event, and
  // removing zero of an item that isn't there succeeds.
  inventory.AddItem("item_coin", 0);
  EXPECT_TRUE(inventory.RemoveItem("item_coin", 0));
  EXPECT_EQ(changes, 0);
  EXPECT_THAT(inventory.Items(), IsEmpty());
}

TEST_F(FrameworkInventory, AListenerThatFailsCostsThePlayerNothing) {
  // This listener throws on every addition. Both additions must still be saved, 7 + 2 = 9, and
  // OnInventoryChanged must still be raised for each.
  inventory.OnItemsAdded.Add([](const std::vector<Item>&) { throw Engine::Error("no sound"); });
  stage.Allow("no sound");
  inventory.AddItem("item_coin", 7);
  inventory.AddItems({{"item_coin", 2}});
  EXPECT_THAT(Saved(), testing::HasSubstr(R"("Count":9)"));
  EXPECT_EQ(changes, 2);
}

TEST_F(FrameworkInventory, StopsAtCapacities) {
  // Seven are stored before the capacity of 5 is known, so this count starts out above its limit.
  inventory.AddItem("above", 7);
  Configure(R"({"Capacities": [{"ItemId": "life", "Capacity": 5}, {"ItemId": "above", "Capacity": 5},
                               {"ItemId": "free", "Capacity": 0}]})");
  inventory.AddItem("life", 3);
  // 3 + 4 would be 7, so the count stops at 5 and the listener hears of the 2 that were really
  // added.
  inventory.AddItem("life", 4);
  EXPECT_EQ(inventory.GetItemsCount("life"), 5);
  EXPECT_THAT(added, ElementsAre(Item{"life", 2}));
  // Adding to a count above its capacity brings it to the capacity, here from 7 down to 5.
  inventory.AddItem("above", 1);
  EXPECT_EQ(inventory.GetItemsCount("above"), 5);
  // A capacity of 0 means no limit of its own, so the largest 32-bit number applies.
  EXPECT_EQ(inventory.GetItemsCapacity("free"), Most);
  inventory.AddItem("free", Most);
  // The sum would overflow 32 bits; the count has to stay at the largest value instead of turning
  // negative.
  inventory.AddItem("free", Most);
  EXPECT_EQ(inventory.GetItemsCount("free"), Most);
}

TEST_F(FrameworkInventory, TakesTheValuesOfALateFetchOnlyWhileItHasNone) {
  const auto capacityOf = [](int most) {
    return R"({"Capacities": [{"ItemId": "life", "Capacity": )" + std::to_string(most) + "}]}";
  };
  Configure(capacityOf(5));
  // This one finds fetched values when it is initialized and keeps them, so its capacity stays 5.
  // The fixture's inventory was initialized before any fetch and takes the later values as well,
  // which gives 6.
  Inventory& late = stage.Add<Inventory>();
  late.Initialize(cloud, RemoteConfig::Instance());
  Configure(capacityOf(6));
  EXPECT_EQ(late.GetItemsCapacity("life"), 5);
  EXPECT_EQ(inventory.GetItemsCapacity("life"), 6);
}

TEST_F(FrameworkInventory, FirstItemsAreGrantedOnceAnInstallation) {
  const std::string config =
      R"({"InitialItems": [{"ItemId": "item_coin", "Count": 50}, {"ItemId": "hint"}]})";
  Configure(config);
  Configure(config);
  // The same grant arrives twice but counts once: 50 coins, not 100. A missing "Count" means 1.
  EXPECT_THAT(inventory.Items(), ElementsAre(Item{"item_coin", 50}, Item{"hint", 1}));

  Inventory& nextRun = stage.Add<Inventory>();
  nextRun.Initialize(cloud, RemoteConfig::Instance());
  EXPECT_EQ(nextRun.GetItemsCount("item_coin"), 50);

  // Clearing also forgets that the first items were granted. The inventory stays empty until the
  // next fetch, which grants them again.
  inventory.ClearInventory();
  EXPECT_THAT(inventory.Items(), IsEmpty());
  Configure(config);
  EXPECT_EQ(inventory.GetItemsCount("item_coin"), 50);
}

TEST_F(FrameworkInventory, AFaultyGrantIsNotCountedAsGranted) {
  // The negative count makes the grant fail as a whole. The coins listed before it aren't kept and
  // the grant isn't marked as done, so the corrected values give 50 and not 100.
  Configure(R"({"InitialItems": [{"ItemId": "item_coin", "Count": 50}, {"ItemId": "hint", "Count": -1}]})");
  EXPECT_TRUE(stage.Logged("Argument cannot be negative"));
  Configure(R"({"InitialItems": [{"ItemId": "item_coin", "Count": 50}]})");
  EXPECT_EQ(inventory.GetItemsCount("item_coin"), 50);
}

TEST_F(FrameworkInventory, HooksGrantSomethingElse) {
  Configure(R"({"Hooks": [
      {"ItemId": "gift", "Hook": "hook_first_not_exist", "Data": {"Items": [{"ItemId": "a"}, {"ItemId": "b", "Count": 3}]}},
      {"ItemId": "luck", "Hook": "hook_random_not_exist", "Data": {"Items": [{"ItemId": "a"}, {"ItemId": "c"}]}},
      {"ItemId": "odd", "Hook": "hook_of_tomorrow", "Data": 5}]})");
  // A hook of an unknown kind is logged and left out, while the other hooks in the same record
  // still work.
  EXPECT_TRUE(stage.Logged("No hook handler for hook_of_tomorrow"));
  EXPECT_FALSE(inventory.IsHook("odd"));
  inventory.AddItem("a", 1);
  // The player has "a" already, so the first missing item is "b". It comes with the count from the
  // hook's data, 3, and the 99 asked for plays no part.
  inventory.AddItem("gift", 99);
  // The random hook chooses among missing items too. With "a" present only "c" is left, which
  // makes the result certain. Hooks apply to AddItems as well as to AddItem.
  inventory.AddItems({{"luck", 1}});
  EXPECT_THAT(inventory.Items(), ElementsAre(Item{"a", 1}, Item{"b", 3}, Item{"c", 1}));
  changes = 0;
  inventory.AddItem("gift", 1);  // nothing is missing any more
  // The change event is raised even so, but the list keeps its three entries and gets none named
  // "gift".
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(inventory.Items().size(), 3u);
}

TEST_F(FrameworkInventory, HooksThatLeadToEachOtherEnd) {
  // Neither item is ever owned, so each hook finds the other one missing and passes the request
  // on. The circle must end with a log entry and without adding anything.
  Configure(R"({"Hooks": [
      {"ItemId": "hen", "Hook": "hook_first_not_exist", "Data": {"Items": [{"ItemId": "egg"}]}},
      {"ItemId": "egg", "Hook": "hook_first_not_exist", "Data": {"Items": [{"ItemId": "hen"}]}}]})");
  inventory.AddItem("hen", 1);
  EXPECT_THAT(inventory.Items(), IsEmpty());
  EXPECT_TRUE(stage.Logged("lead in a circle at hen"));
}

TEST_F(FrameworkInventory, ARecordThatCannotBeReadChangesNothing) {
  Configure(R"({"Capacities": [{"ItemId": "life", "Capacity": 5}]})");
  // One hook without data spoils this whole record, and "null" in the next is valid JSON but holds
  // no configuration. Both times the capacity from the first record stays in force.
  Configure(R"({"Hooks": [{"ItemId": "gift", "Hook": "hook_first_not_exist"}]})");  // without "Data"
  Configure("null");
  EXPECT_EQ(inventory.GetItemsCapacity("life"), 5);
  EXPECT_TRUE(stage.Logged("[INV] Error deserializing RC value for InventoryConfig"));
  EXPECT_TRUE(stage.Logged("Error deserializing json"));
}

TEST_F(FrameworkInventory, TheCloudNeverTakesAnythingAway) {
  inventory.AddItem("item_coin", 80);
  inventory.AddItem("hint", 1);
  // This goes straight into the cloud, past the inventory, as data from another device would. The
  // inventory learns of it through DataUpdated, where its key is one of several.
  cloud.SaveString(
      Inventory::DataKey,
      R"({"Items": [{"ItemId": "item_coin", "Count": 50}, {"ItemId": "hint", "Count": 4}, {"ItemId": "new", "Count": 2}]})");
  cloud.DataUpdated({"other", Inventory::DataKey});
  // Of the local and the cloud's count the larger one wins for each item: 80 against 50, 4 against
  // 1, and 2 for an item that was unknown here.
  const auto all = ElementsAre(Item{"item_coin", 80}, Item{"hint", 4}, Item{"new", 2});
  EXPECT_THAT(inventory.Items(), all);

  // The save is deleted before the logout is announced, so finding coins in it afterwards proves
  // that the inventory wrote its items back.
  cloud.DeleteData(Inventory::DataKey);
  cloud.AccountStatusChanged(AccountStatus::LoggedOut);
  EXPECT_THAT(inventory.Items(), all);
  EXPECT_THAT(Saved(), testing::HasSubstr("item_coin"));
}

TEST_F(FrameworkInventory, NobodyOwesItems) {
  cloud.SaveString(Inventory::DataKey, R"({"Items": [{"ItemId": "item_coin", "Count": -5}]})");
  Inventory& nextRun = stage.Add<Inventory>();
  nextRun.Initialize(cloud, RemoteConfig::Instance());
  // With a count of -5 in the save, the difference Most - (-5) wouldn't fit into 32 bits. The
  // answer must not go past Most.
  EXPECT_EQ(nextRun.ClampValueAtMaxCapacity("item_coin"), Most);
  nextRun.ClearInventory();
  EXPECT_THAT(nextRun.Items(), IsEmpty());
}

TEST_F(FrameworkInventory, ADamagedSaveIsSetAside) {
  cloud.SaveString(Inventory::DataKey, "{damaged");
  Inventory& nextRun = stage.Add<Inventory>();
  nextRun.Initialize(cloud, RemoteConfig::Instance());
  EXPECT_THAT(nextRun.Items(), IsEmpty());
  // The unreadable text is kept word for word in DataCacheLite under a side key, while the run
  // goes on with an empty inventory.
  EXPECT_EQ(DataCacheLite::LoadString(UnreadableRecords::SideKey(Inventory::DataKey)), "{damaged");
  EXPECT_TRUE(stage.Logged("can't be read and is set aside"));
}

}  // namespace
