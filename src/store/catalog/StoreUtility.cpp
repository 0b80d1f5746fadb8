#include "store/catalog/StoreUtility.h"

#include <algorithm>

#include "framework/AppDeclinationManager.h"
#include "framework/native/Native.h"
#include "framework/storage/Inventory.h"
#include "framework/storage/InventoryExtensions.h"
#include "store/catalog/IStore.h"
#include "store/market/MarketManager.h"

namespace Store {

namespace {

const std::vector<Assortment>* CurrentAssortments() {
  return Store::Instance() ? Store::Instance()->Assortments() : nullptr;
}

bool SellsConsumables() {
  const auto* assortments = CurrentAssortments();
  return assortments && std::ranges::any_of(*assortments, [](const Assortment& assortment) {
           return std::ranges::any_of(assortment.Products, &StoreSystem::Product::IsConsumable);
         });
}

}  // namespace

bool StoreUtility::IsStoreReady() {
  const auto* assortments = CurrentAssortments();
  return assortments && !assortments->empty() && MarketManager::ReadyMarket();
}

bool StoreUtility::IsRemoveAdsAvailable() {
  return IsStoreReady() &&
         Store::Instance()->FindProduct(
             Quillon::AppDeclinationManager::AppDeclination()->Ads.RemoveAdsProductId) &&
         !Quillon::InventoryAdsExtension::HasNoAdsItem(*Quillon::Inventory::Instance());
}

bool StoreUtility::IsRestoreProductAvailable() {
  if (Quillon::Native::IsIos() && IsRemoveAdsAvailable()) return true;
  // LATER(cloud): and the native data cloud's provider is Ready
  return SellsConsumables() && Quillon::AppDeclinationManager::AppDeclination()->CloudSyncEnabled;
}

}  // namespace Store
