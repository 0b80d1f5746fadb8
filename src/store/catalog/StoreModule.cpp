/*
 * Turns the remote catalogue into the products that the market offers, and purchases into
 * inventory items. Once the settings are past fetching, ApplyConfigAsync reads the catalogue,
 * completes it from the shipped one, starts the market, and then reports Ready and raises
 * OnCatalogueChanged. The market calls back into the module: GrantPurchase hands out what was
 * bought, and ApplyPurchasedNonConsumables runs when the market is ready. The shipped catalogue
 * steps in for settings that can't be read, for items they omit and for lasting products they no
 * longer list.
 */
#include "store/catalog/StoreModule.h"

#include <algorithm>
#include <utility>

#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/storage/InventoryExtensions.h"
#include "store/OrderedGoods.h"
#include "store/market/MarketManager.h"

namespace Store {

using Quillon::ModuleStatus;

namespace {

using Catalog = StoreModule::Config;

// Without a product an offer would be free, so a catalogue that can't be read is no reason for an empty one.
Catalog ShippedCatalog() {
  return Quillon::DeserializedRemoteConfigExtensions::Shipped<Catalog>(StoreModule::RemoteConfigKey);
}

// The pointer leads into `catalog`, so the caller has to keep that alive while using it. If
// several assortments list the id, the first one wins.
const StoreSystem::Product* FindIn(const Catalog& catalog, const std::string& productId) {
  for (const Assortment& assortment : catalog.Assortments) {
    const auto found = std::ranges::find(assortment.Products, productId, &StoreSystem::Product::ProductId);
    if (found != assortment.Products.end()) return &*found;
  }
  return nullptr;
}

// What a remote catalogue doesn't name of a pack stays as it was shipped; a count of 0 takes it out. The
// removal of advertisements can't be changed, nor a lasting pack be used up: card and owners rely on it.
Catalog WithShippedItems(Catalog remote) {
  const Catalog shipped = ShippedCatalog();
  const auto removesAds = [](const Quillon::ItemConfig& item) {
    return Quillon::InventoryAdsExtension::IsAnyNoAdsItem(item.ItemId);
  };
  for (Assortment& assortment : remote.Assortments) {
    for (StoreSystem::Product& product : assortment.Products) {
      const auto* own = FindIn(shipped, product.ProductId);
      if (!own) continue;
      // This can only turn true into false: a pack shipped as lasting stays so, while the settings
      // may still make a consumable one lasting.
      product.IsConsumable &= own->IsConsumable;
      // The loop below then puts the shipped removal back, whatever count the settings gave it.
      if (std::ranges::any_of(own->Items, removesAds)) std::erase_if(product.Items, removesAds);
      for (const Quillon::ItemConfig& item : own->Items) {
        // Any mention counts, also one with 0. Shipped with 500 coins and 2 lives, a pack whose
        // remote entry says only 800 coins ends up with 800 coins and 2 lives.
        if (std::ranges::count(product.Items, item.ItemId, &Quillon::ItemConfig::ItemId) > 0) continue;
        product.Items.insert(removesAds(item) ? product.Items.begin() : product.Items.end(), item);
      }
    }
  }
  return remote;
}

void LogCatalogueListenerFailure(std::exception_ptr error) {
  Quillon::Debug::LogException(error, "StoreModule");
}

}  // namespace

void StoreModule::Initialize(Quillon::IInventory& inventory, Quillon::IRemoteConfig& remoteConfig,
                             bool nativeMarketEnabled) {
  SetStatus(ModuleStatus::Initializing);
  _inventory = &inventory;
  _remoteConfig = &remoteConfig;
  _nativeMarketEnabled = nativeMarketEnabled;
  // What comes later counts from the next start: nobody's shelf changes without need.
  if (remoteConfig.Status() > Quillon::RemoteConfigStatus::Fetching) return ApplyConfigAsync().Detach();
  // The subscription stays, so the config may be applied more than once; InitializeMarket allows
  // for that.
  remoteConfig.OnConfigFetched.Add(this, [this] { ApplyConfigAsync().Detach(); });
}

Engine::Task<void> StoreModule::ApplyConfigAsync() {
  auto config = co_await Quillon::DeserializedRemoteConfigExtensions::DeserializeAsync<Config>(
      *_remoteConfig, RemoteConfigKey, "STOR");
  // The module may have been destroyed while the read was suspended; its members must not be
  // touched then.
  if (IsDestroyed()) co_return;
  _config = config ? WithShippedItems(*std::move(config)) : ShippedCatalog();
  // Comes before Ready and the event, so that listeners who ask for Assortments() find the market
  // already set.
  InitializeMarket();
  SetStatus(ModuleStatus::Ready);
  OnCatalogueChanged.RaiseGuarded(LogCatalogueListenerFailure);
}

void StoreModule::InitializeMarket() {
  // A second pass would add the granter again, and the same purchase would be granted twice. With
  // the flag on, the manager has to exist already.
  if (!_nativeMarketEnabled || _market) return;
  const auto manager = MarketManager::Instance();
  _market = manager->Market();
  // Added before the market is initialized, so that a purchase delivered during its start finds
  // the granter. The part's name is saved, so it has to stay the same.
  _market->Granters.push_back({"catalogue", {this, &StoreModule::GrantPurchase}});
  _market->OnMarketReady.Add(this, &StoreModule::ApplyPurchasedNonConsumables);
  // Passes a function instead of a list, so the products are worked out from the catalogue held
  // when it is called.
  manager->Initialize([this] { return MarketProducts(); }).Detach();
}

// Collects in three passes: the current catalogue, the open orders, then the lasting products of
// the shipped catalogue. The later passes add only ids that are not there yet, so the type from
// the earlier pass holds.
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
  const auto addUnlisted = [&products](const std::string& id, ProductType type) {
    if (!Core::FindProduct(products, id)) products.push_back(std::make_shared<Core::Product>(id, type));
  };
  // A payment may be approved when the product is no longer listed.
  for (const auto& [id, ordered] : OrderedGoods::Products())
    addUnlisted(id, ordered.ProductType);
  // What lasts can be restored on another device also when it is no longer listed.
  for (const Assortment& assortment : ShippedCatalog().Assortments) {
    for (const StoreSystem::Product& product : assortment.Products) {
      // A consumable that is no longer listed is left out here; only an open order brings it in.
      if (!product.IsConsumable) addUnlisted(product.ProductId, ProductType::NonConsumable);
    }
    for (const std::string& id : assortment.AllSubscriptions())
      addUnlisted(id, ProductType::Subscription);
  }
  return products;
}

// Returns a copy, since the catalogue read here ends with the call. An unknown id gives an empty
// list.
std::vector<Quillon::ItemConfig> StoreModule::ShippedItemsOf(const std::string& productId) {
  const Catalog shipped = ShippedCatalog();
  const auto* product = FindIn(shipped, productId);
  return product ? product->Items : std::vector<Quillon::ItemConfig>();
}

const StoreSystem::Product* StoreModule::FindProduct(const std::string& productId) const {
  return FindIn(_config, productId);
}

// False may also mean that it isn't known yet, as the purchases are looked at only when both
// catalogue and market are ready.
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
  // Checked before the coins are spent, because nothing below gives them back. So false can also
  // mean an unusable entry.
  if (item.ItemId.empty() || item.Count < 0) return false;
  if (!Quillon::InventoryCoinsExtension::SpendCoins(*_inventory, item.Price)) return false;
  _inventory->AddItem(item.ItemId, item.Count);
  return true;
}

void StoreModule::GrantPurchase(const Quillon::Purchase& purchase) {
  const Core::Product* product = _market->FindQnProductInfo(purchase.ProductId);
  // Returning without an exception counts as granted, so a subscription passes through here
  // without items.
  if (!product || product->IsSubscription()) return;
  // Throws before the inventory is touched, as a granter must, so the store keeps a paid purchase
  // whose goods nobody knows. A repeated delivery skips this check and may add nothing.
  if (_market->IsFirstDelivery(purchase)) OrderedGoods::Demand(purchase.ProductId);
  _inventory->AddItemConfigs(OrderedGoods::ItemsOf(purchase.ProductId));
}

void StoreModule::ApplyPurchasedNonConsumables() {
  if (!_market) return;
  // Runs over a copy, so the loop stays valid if granting changes the market's list.
  for (const Quillon::Purchase& purchase : std::vector(_market->Purchases())) {
    const Core::Product* product = _market->FindQnProductInfo(purchase.ProductId);
    // Consumables are left out: their goods would be handed out again each time the market becomes
    // ready.
    if (product && product->ProductType == ProductType::NonConsumable) GrantItems(purchase.ProductId);
  }
}

// False means that the current catalogue doesn't list the product and nothing was added.
bool StoreModule::GrantItems(const std::string& productId) {
  const StoreSystem::Product* product = FindProduct(productId);
  if (product) _inventory->AddItemConfigs(product->Items);
  return product != nullptr;
}

}  // namespace Store
