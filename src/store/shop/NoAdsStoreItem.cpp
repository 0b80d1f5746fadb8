/*
 * Fills the card of a pack that removes advertisements. The product comes from the offer's record,
 * with or without coins as withCoins says, and the card's text tells whether all advertisements go
 * or only the full-screen ones.
 */
#include "store/shop/NoAdsStoreItem.h"

#include "metagame/config/GameConfiguration.h"
#include "metagame/config/SaleItems.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryManager.h"

namespace Store {

std::string NoAdsStoreItem::OfferedProductId() const {
  const auto& offers = Metagame::GameConfiguration::Get().NoAdsSaleItems;
  if (!offers) return {};
  return withCoins ? offers->noAdWithCoins.productId : offers->noAd.productId;
}

void NoAdsStoreItem::SetupView(BuyAction onTryToPurchaseProduct) {
  // The offer's, whatever the catalogue lists beside the removal.
  itemInfo.coins = Metagame::InventoryManager::GetTotalAmountOfItemsInABaseRewardsList(
      Metagame::InventoryItemId::Named(Metagame::ConstantsLWK::COINS_KEY), itemInfo.goods);
  // Comes after the count of coins, because the base class writes itemInfo.coins into the label.
  StoreItem::SetupView(std::move(onTryToPurchaseProduct));
  // The offer's record must exist by now; only OfferedProductId copes with its absence, by giving
  // an empty id.
  const bool fullscreenOnly = Metagame::GameConfiguration::Get().NoAdsSaleItems->IsFullscreenRemoveUser();
  fullscreenAdsText->SetActive(fullscreenOnly);
  adsText->SetActive(!fullscreenOnly);
}

}  // namespace Store
