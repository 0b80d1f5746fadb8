/*
 * Keeps the player's items in one record in the data cloud and applies the remote configuration to
 * them: initial items, hooks and capacities. Initialize loads the record, and once the
 * configuration is there ApplyConfigAsync fills _hooks and _capacities, which later additions
 * consult. Additions and removals are checked, then change _data.Items, then pass through
 * DataChanged, which saves before it tells listeners. Records that arrive from the cloud are
 * merged by taking the higher count.
 */
#include "framework/storage/Inventory.h"

#include <algorithm>
#include <limits>

#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/storage/DataCacheLite.h"
#include "framework/storage/InventoryConfig.h"
#include "framework/storage/InventoryExtensions.h"
#include "framework/storage/InventoryHookFirstNotExist.h"
#include "framework/storage/InventoryHookRandomNotExist.h"
#include "framework/storage/UnreadableRecords.h"

namespace Quillon {

namespace {

constexpr std::int32_t Unlimited = std::numeric_limits<std::int32_t>::max();

// None when there is no such kind of hook.
std::shared_ptr<IInventoryHookHandler> MakeHook(const std::string& kind) {
  if (kind == InventoryHookFirstNotExist::Hook) return std::make_shared<InventoryHookFirstNotExist>();
  if (kind == InventoryHookRandomNotExist::Hook) return std::make_shared<InventoryHookRandomNotExist>();
  return nullptr;
}

// What they hear of is done and saved: one that fails costs the player nothing.
void LogInventoryListenerFailure(std::exception_ptr error) {
  Debug::LogException(error, "Inventory");
}

void CheckId(const std::string& itemId) {
  if (itemId.empty()) throw Engine::ArgumentError("Item id cannot be null");
}

void CheckCount(std::int32_t count) {
  if (count < 0) throw Engine::ArgumentError("Argument cannot be negative");
}

}  // namespace

void Inventory::Initialize(IDataCloud& dataCloud, IRemoteConfig& remoteConfig) {
  Debug::LogBreadcrumb(*this, "Initialize");
  _dataCloud = &dataCloud;
  _remoteConfig = &remoteConfig;
  dataCloud.DataUpdated.AddOnce(this, &Inventory::OnDataUpdated);
  dataCloud.AccountStatusChanged.AddOnce(this, &Inventory::OnAccountStatusChanged);
  _data = LoadData();
  // What comes later counts from the next start.
  if (remoteConfig.Status() > RemoteConfigStatus::Fetching) return OnConfigFetched();
  remoteConfig.OnConfigFetched.AddOnce(this, &Inventory::OnConfigFetched);
}

// --- remote configuration ---

void Inventory::OnConfigFetched() {
  ApplyConfigAsync();
}

Engine::Task<void> Inventory::ApplyConfigAsync() {
  Debug::LogBreadcrumb(*this, "ApplyConfigAsync");
  const bool isFetched = _remoteConfig->Status() == RemoteConfigStatus::Fetched;
  const auto config = co_await DeserializedRemoteConfigExtensions::DeserializeAsync<InventoryConfig>(
      *_remoteConfig, RemoteConfigKey, "INV");
  // The object may have been destroyed during the wait; its data must not change then.
  if (!config || IsDestroyed()) co_return;
  // Until a fetch has succeeded an empty record is no grant: the real one may only be late. Afterwards it is
  // one, or items for newcomers would reach everybody once the makers think of some.
  if (!_data.InitialItemsAdded && (isFetched || !config->InitialItems.empty())) {
    for (const ItemConfig& item : config->InitialItems)
      CheckAddition(item.ItemId, item.Count);  // a faulty record must not count as granted
    // Set before the items go in, because AddItemConfigs saves: flag and items land in the same
    // record. Set afterwards, a run that ends in between would grant them again at the next start.
    _data.InitialItemsAdded = true;
    AddItemConfigs(config->InitialItems);
  }
  InstallHooks(*config);
  InstallCapacities(*config);
  DataChanged();
}

void Inventory::InstallHooks(const InventoryConfig& config) {
  // A new configuration replaces the former hooks. An unknown kind is skipped with a warning, and
  // its item is then kept like one without a hook; a second hook for the same item throws.
  _hooks.clear();
  for (const HookConfig& hook : config.Hooks) {
    auto handler = MakeHook(hook.Hook);
    if (!handler) {
      Debug::LogWarning("No hook handler for " + hook.Hook);
      continue;
    }
    handler->SetHookConfig(hook);
    if (!_hooks.emplace(hook.ItemId, std::move(handler)).second) {
      throw Engine::ArgumentError("Two hooks for the item " + hook.ItemId);
    }
  }
}

void Inventory::InstallCapacities(const InventoryConfig& config) {
  _capacities.clear();
  for (const auto& [itemId, capacity] : config.Capacities) {
    if (!_capacities.emplace(itemId, capacity).second) {
      throw Engine::ArgumentError("Two capacities for the item " + itemId);
    }
  }
}

// --- adding ---

void Inventory::AddItemConfig(const ItemConfig& itemConfig) {
  AddItem(itemConfig.ItemId, itemConfig.Count);
}

void Inventory::AddItem(const std::string& itemId, std::int32_t count) {
  CheckAddition(itemId, count);
  if (IsHook(itemId)) {
    RunHook(itemId);
    DataChanged();
    return;
  }
  if (count == 0) return;
  const std::int32_t added = Put(itemId, count);
  DataChanged();
  OnItemsAdded.RaiseGuarded(LogInventoryListenerFailure, {{itemId, added}});
}

void Inventory::AddItemConfigs(const std::vector<ItemConfig>& itemConfigs) {
  std::vector<Item> items;
  for (const ItemConfig& config : itemConfigs)
    items.push_back({config.ItemId, config.Count});
  AddItems(items);
}

void Inventory::AddItems(const std::vector<Item>& items) {
  // The counts are checked before the first item goes in, so a negative one at the end of the list
  // leaves the inventory as it was.
  for (const Item& item : items)
    CheckAddition(item.ItemId, item.Count);
  for (const Item& item : items) {
    if (IsHook(item.ItemId)) {
      RunHook(item.ItemId);
    } else {
      Put(item.ItemId, item.Count);
    }
  }
  DataChanged();
  OnItemsAdded.RaiseGuarded(LogInventoryListenerFailure, items);
}

void Inventory::CheckAddition(const std::string& itemId, std::int32_t count) const {
  // The count plays no part for a hooked id: RunHook doesn't pass it on, and the handler decides
  // what is granted.
  if (!IsHook(itemId)) CheckCount(count);
}

// What really went in: less than asked for at the capacity, and less than nothing above it.
std::int32_t Inventory::Put(const std::string& itemId, std::int32_t count) {
  if (count == 0) return 0;
  // With a capacity of 10, 8 there and 5 asked for, 13 reaches the capacity and 10 - 8 = 2 go in.
  // With 12 there, 10 - 12 = -2 brings the count down to 10.
  const std::int32_t added = IsReachedCapacity(itemId, count) ? ClampValueAtMaxCapacity(itemId) : count;
  InventoryExtension::AddItem(_data.Items, itemId, added);
  return added;
}

// Hooks may grant items with hooks of their own. One that comes back to itself ends there.
void Inventory::RunHook(const std::string& itemId) {
  // Say "box" grants "bag" and "bag" grants "box": the list holds both when "box" comes up again,
  // and that second run is dropped with a warning.
  if (std::find(_runningHooks.begin(), _runningHooks.end(), itemId) != _runningHooks.end()) {
    Debug::LogWarning("The hooks of the inventory lead in a circle at " + itemId);
    return;
  }
  // Copies the shared pointer, so the handler stays alive while it runs even if _hooks changes.
  // The id must have a hook, which the callers ask IsHook about first.
  const auto handler = _hooks.at(itemId);
  _runningHooks.push_back(itemId);
  // Needed when Apply throws as well: an id left in the list would make later additions of it look
  // like a circle.
  Engine::Finally end([this] { _runningHooks.pop_back(); });
  handler->Apply(*this);
}

// --- removing ---

bool Inventory::RemoveItem(const std::string& itemId, std::int32_t count) {
  CheckId(itemId);
  CheckCount(count);
  if (count == 0) return true;
  // All or nothing: asked for 5 with 3 there, it returns false, changes nothing and raises no
  // event.
  if (!Take(itemId, count)) return false;
  DataChanged();
  OnItemsRemoved({{itemId, count}});
  return true;
}

void Inventory::RemoveItems(const std::vector<Item>& items) {
  for (const Item& item : items) {
    CheckId(item.ItemId);
    CheckCount(item.Count);
  }
  // Entries the player has too few of are skipped, and listeners are given only those that were
  // taken.
  std::vector<Item> removed;
  for (const Item& item : items) {
    if (Take(item.ItemId, item.Count)) removed.push_back(item);
  }
  DataChanged();
  OnItemsRemoved(removed);
}

bool Inventory::Take(const std::string& itemId, std::int32_t count) {
  if (count == 0) return true;
  // Keeps the stored count from dropping below zero. The callers have ruled out negative counts,
  // so -count below can't overflow.
  if (GetItemsCount(itemId) < count) return false;
  InventoryExtension::AddItem(_data.Items, itemId, -count);
  return true;
}

void Inventory::ClearInventory() {
  // Works on a copy, since Take changes _data.Items while RemoveItems walks through its argument.
  RemoveItems(std::vector<Item>(_data.Items));
  _data = Data();
  DataChanged();
}

// --- looking up ---

std::int32_t Inventory::GetItemsCount(const std::string& itemId) const {
  CheckId(itemId);
  const auto& items = _data.Items;
  auto found = std::find_if(items.begin(), items.end(), [&](const Item& i) { return i.ItemId == itemId; });
  return found == items.end() ? 0 : found->Count;
}

// One without advertisements may be lent and bought at once, and then the loan ends.
std::int32_t Inventory::GetItemsCapacity(const std::string& itemId) const {
  if (InventoryAdsExtension::IsAnyNoAdsItem(itemId)) return Unlimited;
  auto found = _capacities.find(itemId);
  // A configured capacity of 0 or less means no limit.
  return found != _capacities.end() && found->second > 0 ? found->second : Unlimited;
}

IInventoryHookHandler* Inventory::GetHookHandler(const std::string& itemId) const {
  CheckId(itemId);
  auto found = _hooks.find(itemId);
  return found == _hooks.end() ? nullptr : found->second.get();
}

bool Inventory::IsReachedCapacity(const std::string& itemId, std::int32_t count) const {
  // Added in 64 bits, as 2147483647 + 1 would overflow in 32. Unlimited is the largest 32-bit
  // number, so items without a capacity are clamped there and their counts can't overflow either.
  return std::int64_t{GetItemsCount(itemId)} + count >= GetItemsCapacity(itemId);
}

std::int32_t Inventory::ClampValueAtMaxCapacity(const std::string& itemId) const {
  return GetItemsCapacity(itemId) - GetItemsCount(itemId);
}

// --- saving ---

Inventory::Data Inventory::LoadData() const {
  const std::string text = _dataCloud->LoadString(DataKey).value_or("");
  try {
    // An empty text gives a new record, and negative counts in a stored one are raised to 0.
    Data data = DataCacheLite::Deserialize<Data>(text).value_or(Data());
    for (Item& item : data.Items)
      item.Count = std::max(item.Count, 0);
    return data;
  } catch (const Engine::Error&) {
    // Kept in the local preferences, because the next SaveData writes over the unreadable record
    // in the cloud.
    DataCacheLite::SaveString(UnreadableRecords::SideKey(DataKey), text);
    UnreadableRecords::Report(DataKey, std::current_exception());
    return {};
  }
}

void Inventory::SaveData() {
  _dataCloud->SaveString(DataKey, DataCacheLite::Serialize(_data, false));
  _dataCloud->Sync();
}

void Inventory::DataChanged() {
  SaveData();
  OnInventoryChanged.RaiseGuarded(LogInventoryListenerFailure);
}

void Inventory::MergeCloudData() {
  _data.MergeItemsForHigherValue(LoadData());
  DataChanged();
}

void Inventory::Data::MergeItemsForHigherValue(const Data& other) {
  for (const Item& item : other.Items) {
    auto own =
        std::find_if(Items.begin(), Items.end(), [&](const Item& i) { return i.ItemId == item.ItemId; });
    if (own == Items.end()) {
      Items.push_back(item);
    } else {
      // The higher count wins, not the sum: 3 here and 5 there give 5. Merging the same record
      // twice therefore changes nothing more, however often the cloud reports it.
      own->Count = std::max(own->Count, item.Count);
    }
  }
}

void Inventory::OnDataUpdated(const std::vector<std::string>& ids) {
  for (const std::string& id : ids) {
    if (id == DataKey) MergeCloudData();
  }
}

// Signing out takes nothing away: the items go back into the cloud's emptied record.
void Inventory::OnAccountStatusChanged(AccountStatus status) {
  switch (status) {
    case AccountStatus::LoggedIn:
    case AccountStatus::LoggedInAnotherAccount:
      MergeCloudData();
      break;
    case AccountStatus::LoggedOut:
    case AccountStatus::LoggedOutFromCurrentAccount:
      SaveData();
      break;
    case AccountStatus::Unknown:
      break;
  }
}

}  // namespace Quillon
