/*
 * Keeps a saved list of new purchases, loaded at construction and extended from the market's
 * success callback.
 */
#include "store/market/MarketMementoHolder.h"

#include "framework/storage/DataCache.h"

namespace Store {

using Quillon::DataCache;

MarketMementoHolder::MarketMementoHolder(IMarket& market) {
  // The V1 list is dropped once; the flag is saved after the removal, so an interruption between
  // them only repeats it.
  if (!DataCache::HasData(OneTimeDeleteKey)) {
    DataCache::RemoveData(LifetimePurchasesKeyV1);
    DataCache::SaveInt(OneTimeDeleteKey, 1);
  }
  if (auto stored = DataCache::LoadData<std::vector<Memento>>(LifetimePurchasesKeyV2))
    _purchases = std::move(*stored);
  market.OnPurchasedProductSuccess.Add(this, &MarketMementoHolder::CapturePurchase);
}

void MarketMementoHolder::CapturePurchase(const Purchase& purchase, bool isRestore) {
  if (isRestore) return;
  _purchases.push_back({purchase.ProductId, Engine::DateTime::Now()});
  DataCache::SaveData(LifetimePurchasesKeyV2, _purchases, true);
}

}  // namespace Store
