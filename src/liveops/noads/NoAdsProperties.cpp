#include "liveops/noads/NoAdsProperties.h"

#include "metagame/config/GameConfiguration.h"
#include "metagame/config/RemoteRecord.h"

namespace LiveOps {

NoAdsSaleItems& NoAdsProperties::piecesDetails() {
  return *Metagame::GameConfiguration::Get().NoAdsSaleItems;
}

void NoAdsProperties::UpdateFromRemoteConfig() {
  if (!HasRemoteValue(NoAdsProducts)) return;
  const auto ids = Metagame::ReadRemoteRecord<NoAdsProductIds>(NoAdsProducts);
  if (!ids) return;
  // An id that the record leaves out would give the offer away.
  if (!ids->NoAdsWithCoinsProductId.empty())
    piecesDetails().noAdWithCoins.productId = ids->NoAdsWithCoinsProductId;
  if (!ids->NoAdsProductId.empty()) piecesDetails().noAd.productId = ids->NoAdsProductId;
}

}  // namespace LiveOps
