#include "store/catalog/StoreModule.h"

#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/RemoteConfigDefaults.h"
#include "framework/storage/InventoryExtensions.h"
#include "store/market/MarketManager.h"

namespace Store {

using Quillon::ModuleStatus;

namespace {

// Without a product an offer would be free, so a catalogue that can't be read is no reason for an empty one.
StoreModule::Config ShippedCatalog() {
  const auto* shipped = Quillon::RemoteConfigDefaults::Instance();
  if (!shipped || !shipped->Defaults.contains(StoreModule::RemoteConfigKey)) return {};
  return Quillon::DataCache::Deserialize<StoreModule::Config>(
      shipped->Defaults.at(StoreModule::RemoteConfigKey));
}

}  // namespace

void StoreModule::Initialize(Quillon::IInventory& inventory, Quillon::IRemoteConfig& remoteConfig,
                             bool nativeMarketEnabled) {
  SetStatus(ModuleStatus::Initializing);
  _inventory = &inventory;
  _remoteConfig = &remoteConfig;
  _nativeMarketEnabled = nativeMarketEnabled;
  remoteConfig.OnConfigFetched.Add(this, [this] { ApplyConfigAsync().Detach(); });
  if (remoteConfig.Status() > Quillon::RemoteConfigStatus::Fetching) ApplyConfigAsync().Detach();
}

Engine::Task<void> StoreModule::ApplyConfigAsync() {
  auto config = co_await Quillon::DeserializedRemoteConfigExtensions::DeserializeAsync<Config>(
      *_remoteConfig, RemoteConfigKey, "STOR");
  if (IsDestroyed()) co_return;
  _config = config ? *std::move(config) : ShippedCatalog();
  InitializeMarket();
  SetStatus(ModuleStatus::Ready);
}

void StoreModule::InitializeMarket() {
  if (!_nativeMarketEnabled || _market) return;
  const auto manager = MarketManager::Instance();
  _market = manager->Market();
  _market->Granters.push_back({"catalogue", {this, &StoreModule::GrantPurchase}});
  _market->OnMarketReady.Add(this, &StoreModule::ApplyPurchasedNonConsumables);
  manager->Initialize(MarketProducts()).Detach();
}

Core::Products StoreModule::MarketProducts() const {
  Core::Products products;
  for (const Assortment& assortment : _config.Assortments) {
    for (const StoreSystem::Product& product : assortment.Products) {
      products.push_back(std::make_shared<Core::Product>(
          product.ProductId, product.IsConsumable ? ProductType::Consumable : ProductType::NonConsumable));
    }
    for (const std::string& id : assortment.AllSubscriptions())
      products.push_back(std::make_shared<Core::Product>(id, ProductType::Subscription));
  }
  return products;
}

const StoreSystem::Product* StoreModule::FindProduct(const std::string& productId) const {
  for (const Assortment& assortment : _config.Assortments) {
    for (const StoreSystem::Product& product : assortment.Products) {
      if (product.ProductId == productId) return &product;
    }
  }
  return nullptr;
}

bool StoreModule::HasMadeAtLeastOnePurchase() const {
  return Status() == ModuleStatus::Ready && _market && _market->Status() == ModuleStatus::Ready &&
         !_market->Purchases().empty();
}

void StoreModule::Purchase(const std::string& productId) {
  if (!_market)
    return Quillon::Debug::LogWarning("[STORE] Trying to purchase `" + productId +
                                      ", but market is disabled.");
  _market->PurchaseProduct(productId);
}

bool StoreModule::Purchase(const PriceEntry& item) {
  if (item.ItemId.empty() || item.Count < 0) return false;
  if (!Quillon::InventoryCoinsExtension::SpendCoins(*_inventory, item.Price)) return false;
  _inventory->AddItem(item.ItemId, item.Count);
  return true;
}

void StoreModule::GrantPurchase(const Quillon::Purchase& purchase) {
  const Core::Product* product = _market->FindQnProductInfo(purchase.ProductId);
  if (product && !product->IsSubscription()) GrantItems(purchase.ProductId);
}

void StoreModule::ApplyPurchasedNonConsumables() {
  if (!_market) return;
  for (const Quillon::Purchase& purchase : std::vector(_market->Purchases())) {
    const Core::Product* product = _market->FindQnProductInfo(purchase.ProductId);
    if (product && product->ProductType == ProductType::NonConsumable) GrantItems(purchase.ProductId);
  }
}

bool StoreModule::GrantItems(const std::string& productId) {
  const StoreSystem::Product* product = FindProduct(productId);
  if (product) _inventory->AddItemConfigs(product->Items);
  return product != nullptr;
}

}  // namespace Store
