/*
 * Answers questions about the store's state: whether it can sell, whether to offer the removal of
 * advertisements or a restore, and which family a product belongs to. Nothing is kept here; each
 * call asks the current store, market, inventory and cloud again. While there is no catalogue, the
 * checks say no and the family is a marker text.
 */
#include "store/catalog/StoreUtility.h"

#include <algorithm>

#include "cloudsave/datacloud/DataCloud.h"
#include "framework/AppDeclinationManager.h"
#include "framework/native/Native.h"
#include "framework/storage/Inventory.h"
#include "framework/storage/InventoryExtensions.h"
#include "store/catalog/IStore.h"
#include "store/market/MarketManager.h"

namespace Store {

namespace {

// nullptr in two cases: the store doesn't exist yet, or it has no market.
const std::vector<Assortment>* CurrentAssortments() {
  return Store::Instance() ? Store::Instance()->Assortments() : nullptr;
}

bool SellsConsumables() {
  const auto* assortments = CurrentAssortments();
  return assortments && std::ranges::any_of(*assortments, [](const Assortment& assortment) {
           return std::ranges::any_of(assortment.Products, &StoreSystem::Product::IsConsumable);
         });
}

bool IsNativeCloudReady() {
  using Quillon::DataCloudSystem::DataCloud;
  const auto* provider = DataCloud::Instance() ? DataCloud::Instance()->Cloud() : nullptr;
  return DataCloud::NativeCloudEnabled() && provider &&
         provider->GetModuleStatus() == Quillon::ModuleStatus::Ready;
}

}  // namespace

bool StoreUtility::IsStoreReady() {
  const auto* assortments = CurrentAssortments();
  return assortments && !assortments->empty() && MarketManager::ReadyMarket();
}

bool StoreUtility::IsRemoveAdsAvailable() {
  // The readiness check has to stay first: it proves that Store::Instance() exists before the next
  // operand uses it.
  return IsStoreReady() &&
         Store::Instance()->FindProduct(
             Quillon::AppDeclinationManager::AppDeclination()->Ads.RemoveAdsProductId) &&
         !Quillon::InventoryAdsExtension::HasNoAdsItem(*Quillon::Inventory::Instance());
}

bool StoreUtility::IsRestoreProductAvailable() {
  // On iOS a removal of advertisements that is on sale and not yet owned is enough. Otherwise a
  // restore needs both a consumable in the catalogue and a ready native cloud.
  if (Quillon::Native::IsIos() && IsRemoveAdsAvailable()) return true;
  return SellsConsumables() && IsNativeCloudReady();
}

std::string StoreUtility::GetProductFamily(const std::string& productId) {
  const auto* assortments = CurrentAssortments();
  if (!assortments) return "assortments were null";
  for (const Assortment& assortment : *assortments) {
    const auto product = std::ranges::find(assortment.Products, productId, &StoreSystem::Product::ProductId);
    // Decided by the number of item entries, not by their ids: one entry gives "coins", none or
    // several give "pack".
    if (product != assortment.Products.end()) return product->Items.size() == 1 ? "coins" : "pack";
    if (std::ranges::count(assortment.AllSubscriptions(), productId) > 0) return "subscription";
  }
  return UnknownFamily;
}

}  // namespace Store
