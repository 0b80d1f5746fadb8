#pragma once

#include "store/shop/StoreItem.h"

namespace Store {

// A pack that removes advertisements. Which product that is, the no-ads offer's record says.
class NoAdsStoreItem final : public StoreItem {
 public:
  bool withCoins = false;
  Engine::Ref<Engine::SceneObject> adsText, fullscreenAdsText;  // all advertisements, or only those

  std::string OfferedProductId() const;
  void SetupView(BuyAction onTryToPurchaseProduct) override;
};

}  // namespace Store
