/*
 * Keeps the player's item counts in one record, with the hook handlers and capacities in separate
 * maps beside it. Only the record is described for saving, so handlers and capacities have to be
 * set up again from the remote configuration in each run. Callers go through the interface, which
 * hides clearing and the questions about free room; those need the class itself. Initialize
 * supplies both services as references, so their owner stays outside this class.
 */
#pragma once

#include <map>
#include <memory>

#include "engine/base/Describe.h"
#include "engine/flow/Task.h"
#include "framework/IDataCloud.h"
#include "framework/IRemoteConfig.h"
#include "framework/Module.h"
#include "framework/storage/IInventory.h"
#include "framework/storage/IInventoryHookHandler.h"

namespace Quillon {

// Only declared here, since its header is meant for source files; the private methods take it by
// reference, for which a declaration is enough.
struct InventoryConfig;

// The framework's items. They are saved with the data cloud at once after every change; the remote
// configuration brings first items, capacities and hooks.
class Inventory final : public Module<Inventory>, public IInventory {
 public:
  static constexpr const char* RemoteConfigKey = "InventoryConfig";
  static constexpr const char* DataKey = "quillon-inventory-data";

  // The saved record.
  struct Data {
    // Saved in the same record as the items, so that the two are stored and lost together.
    bool InitialItemsAdded = false;
    std::vector<Item> Items;  // in the order of first adding; what is used up stays, with count 0

    void MergeItemsForHigherValue(const Data& other);
  };

  void Initialize(IDataCloud& dataCloud, IRemoteConfig& remoteConfig);

  // The qualified name is needed: a plain Status() would call this override again without end.
  ModuleStatus Status() const override { return Module::Status(); }
  void AddItemConfig(const ItemConfig& itemConfig) override;
  void AddItemConfigs(const std::vector<ItemConfig>& itemConfigs) override;
  void AddItem(const std::string& itemId, std::int32_t count) override;
  void AddItems(const std::vector<Item>& items) override;
  bool RemoveItem(const std::string& itemId, std::int32_t count) override;
  void RemoveItems(const std::vector<Item>& items) override;
  std::int32_t GetItemsCount(const std::string& itemId) const override;
  std::int32_t GetItemsCapacity(const std::string& itemId) const override;
  // This is the live list, not a copy. An addition may move its entries, so take a copy before
  // changing the inventory inside a loop over it.
  const std::vector<Item>& Items() const override { return _data.Items; }
  bool IsHook(const std::string& itemId) const override { return GetHookHandler(itemId) != nullptr; }
  IInventoryHookHandler* GetHookHandler(const std::string& itemId) const override;

  void ClearInventory();
  bool IsReachedCapacity(const std::string& itemId, std::int32_t count) const;  // with `count` more
  std::int32_t ClampValueAtMaxCapacity(const std::string& itemId) const;        // the room that is left

 private:
  void OnConfigFetched();
  Engine::Task<void> ApplyConfigAsync();
  void InstallHooks(const InventoryConfig& config);
  void InstallCapacities(const InventoryConfig& config);

  void CheckAddition(const std::string& itemId, std::int32_t count) const;
  std::int32_t Put(const std::string& itemId, std::int32_t count);
  void RunHook(const std::string& itemId);
  bool Take(const std::string& itemId, std::int32_t count);

  Data LoadData() const;
  void SaveData();
  void DataChanged();
  void MergeCloudData();
  void OnDataUpdated(const std::vector<std::string>& ids);
  void OnAccountStatusChanged(AccountStatus status);

  Engine::Ref<IDataCloud> _dataCloud;
  Engine::Ref<IRemoteConfig> _remoteConfig;
  Data _data;
  std::map<std::string, std::shared_ptr<IInventoryHookHandler>> _hooks;
  std::vector<std::string> _runningHooks;
  std::map<std::string, std::int32_t> _capacities;
};
// A new member of Data must be named here as well, or code that goes by the description doesn't
// see it.
BOOST_DESCRIBE_STRUCT(Inventory::Data, (), (InitialItemsAdded, Items))

}  // namespace Quillon
