/*
 * Declares the view that shows the offer and swaps the buy button for a checkmark once it is
 * bought. The references are assigned from outside, and have to be in place before
 * SetupViewNoAdsWithCoins, which uses them at once.
 */
#pragma once

#include "liveops/sales/OfferButton.h"
#include "liveops/views/RewardList.h"
#include "metagame/config/SaleItems.h"

namespace LiveOps {

class NoAdsController;

// The offer of no advertisements together with coins.
class NoAdsMachine final : public Engine::Component {
 public:
  Engine::Ref<NoAdsController> controller;
  Engine::Ref<OfferButton> buyButton;
  Engine::Ref<RewardList> rewardsHolder;
  Engine::Ref<Engine::SceneObject> continueWithAds, checkmark;
  Engine::Ref<Engine::SceneObject> noAds, noFullScreenAds;  // the two descriptions

  void SetupViewNoAdsWithCoins(const Metagame::SaleItem& saleItem, bool isFullScreen);

 private:
  void SuccessBuy(const Metagame::SaleItem& item);
  void ShowBought(bool bought);
};

}  // namespace LiveOps
