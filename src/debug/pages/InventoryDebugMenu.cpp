/*
 * Lets a tester create the inventory, add and remove its items, and watch their counts. The
 * buttons act straight on the shared Inventory instance, which may not exist yet when the page
 * opens. A routine started on enabling waits for it, subscribes to its changes and rebuilds the
 * item rows, so the list follows the buttons without being told.
 */
#include "cloudsave/datacloud/DataCloud.h"
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"
#include "engine/flow/Waits.h"
#include "framework/RemoteConfig.h"
#include "framework/storage/Inventory.h"

namespace DebugMenu {

namespace {

using Quillon::Inventory;

// The framework's items, among them those that switch ads off.
class InventoryDebugMenu final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Inventory"; }

  void OnEnable() override { StartRoutine(FollowInventory()); }

  void OnStart() override {
    AddText("Status", GetStatus);
    AddButton<&InventoryDebugMenu::Initialize>("Initialize");
    AddButton<&InventoryDebugMenu::ClearInventory>("Clear Inventory");
    AddButton<&InventoryDebugMenu::UpdateItemsList>("Update List");
    AddItemButtons("No Ads", "item_no_ads");
    AddItemButtons("No Footers", "item_no_footers");
    AddItemButtons("No Mrecs", "item_no_mrecs");
    AddItemButtons("No Interstitials", "item_no_interstitials");
    AddItemButtons("No Rewarded", "item_no_rewarded");
    UpdateItemsList();  // so that the items stand below the buttons
  }

 private:
  // Both callbacks keep their own copy of the id, because they run long after this call has
  // returned. Each tap moves the count by one.
  void AddItemButtons(const std::string& name, const std::string& id) {
    AddDualButtons(
        "Add '" + name + " Item'", [id] { Inventory::Instance()->AddItem(id, 1); },
        "Remove '" + name + " Item", [id] { Inventory::Instance()->RemoveItem(id, 1); });
  }

  static std::string GetStatus() {
    if (!Inventory::Instance()) return Colors::ToYellow("Instance is NULL");
    return Format("Items: {0}", Inventory::Instance()->Items().size());
  }

  static void Initialize() {
    // The data cloud comes first, since the inventory is handed it on initializing.
    auto& dataCloud = Quillon::DataCloudSystem::DataCloud::CreateInstance();
    dataCloud.Initialize();
    Inventory::CreateInstance().Initialize(dataCloud, Quillon::RemoteConfig::Instance());
  }

  static void ClearInventory() {
    if (Inventory::Instance()) Inventory::Instance()->ClearInventory();
  }

  Engine::Routine FollowInventory() {
    co_await Engine::Until([] { return bool(Inventory::Instance()); });
    Inventory::Instance()->OnInventoryChanged.AddOnce(this, &InventoryDebugMenu::UpdateItemsList);
    // Items that were there before the subscription raised no event for this page, so the list is
    // filled once by hand.
    UpdateItemsList();
  }

  void UpdateItemsList() {
    RemoveItems(_contentList);
    if (!Inventory::Instance()) return;
    for (const Quillon::Item& item : Inventory::Instance()->Items()) {
      // The row keeps a copy of the item, not a reference into the inventory's list. Its count is
      // therefore that of the last rebuild, while the capacity is asked for anew whenever the text
      // is made.
      _contentList.emplace_back(AddText(item.ItemId, [item] { return CountAndCapacity(item); }));
    }
  }

  static std::string CountAndCapacity(const Quillon::Item& item) {
    const auto inColor = item.Count != 0 ? Colors::ToGreen : Colors::ToYellow;
    return Format("{0}/{1}", inColor(std::to_string(item.Count)),
                  Inventory::Instance()->GetItemsCapacity(item.ItemId));
  }

  std::vector<Engine::Ref<TextControl>> _contentList;
};

}  // namespace

void AddInventoryDebugMenu() {
  DebugPages::Add<InventoryDebugMenu>({.tabColor = FrameworkTabColor});
}

}  // namespace DebugMenu
