#include "liveops/noads/NoAdsProperties.h"

#include "metagame/config/GameConfiguration.h"
#include "metagame/config/RemoteRecord.h"
#include "store/market/MarketManager.h"

namespace LiveOps {

Metagame::NoAdsSaleItems& NoAdsProperties::piecesDetails() {
  return *Metagame::GameConfiguration::Get().NoAdsSaleItems;
}

// Any other id would give the offer away. The store learns no products after its start: what comes later
// counts from the next one.
static bool CanBeSold(const std::string& productId) {
  const auto store = Store::MarketManager::Instance();
  const bool isStarted = store && store->Market().Status() != Quillon::ModuleStatus::WaitingInitialization;
  return !productId.empty() && (!isStarted || store->Market().FindQnProductInfo(productId));
}

static void TakeProduct(Metagame::SaleItem& offer, const std::string& productId) {
  if (CanBeSold(productId)) offer.productId = productId;
}

void NoAdsProperties::UpdateFromRemoteConfig() {
  if (!HasRemoteValue(NoAdsProducts)) return;
  const auto ids = Metagame::ReadRemoteRecord<Metagame::NoAdsProductIds>(NoAdsProducts);
  if (!ids) return;
  Metagame::NoAdsSaleItems& offers = piecesDetails();
  // One that gives nothing was left out of the record.
  if (!offers.noAdWithCoins.items.empty()) TakeProduct(offers.noAdWithCoins, ids->NoAdsWithCoinsProductId);
  TakeProduct(offers.noAd, ids->NoAdsProductId);
}

}  // namespace LiveOps
