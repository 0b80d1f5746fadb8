#include "store/shop/NoAdsStoreItem.h"

#include "metagame/config/GameConfiguration.h"
#include "metagame/config/SaleItems.h"

namespace Store {

std::string NoAdsStoreItem::OfferedProductId() const {
  const auto& offers = Metagame::GameConfiguration::Get().NoAdsSaleItems;
  if (!offers) return {};
  return withCoins ? offers->noAdWithCoins.productId : offers->noAd.productId;
}

void NoAdsStoreItem::SetupView(BuyAction onTryToPurchaseProduct) {
  StoreItem::SetupView(std::move(onTryToPurchaseProduct));
  const bool fullscreenOnly = Metagame::GameConfiguration::Get().NoAdsSaleItems->IsFullscreenRemoveUser();
  fullscreenAdsText->SetActive(fullscreenOnly);
  adsText->SetActive(!fullscreenOnly);
}

}  // namespace Store
