/*
 * Shows one offer with its price, rewards and best-value mark, and passes a tap on to the callback
 * that Setup was given.
 */
#pragma once

#include "liveops/sales/OfferButton.h"
#include "liveops/views/RewardList.h"
#include "metagame/config/SaleItems.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

class PickOneOfferView final : public Engine::Component {
 public:
  Engine::Ref<RewardList> itemsParent;
  Engine::Ref<OfferButton> purchaseButton;
  Engine::Ref<Engine::SceneObject> bestValueMark;  // may be absent

  void Setup(const Metagame::PickOneSaleSaleItem& item, Engine::Callback<> onPurchaseItem) {
    purchaseButton->ShowPriceOf(item);
    if (bestValueMark) bestValueMark->SetActive(item.isBestValue);
    itemsParent->Show(item.items);
    // Stored before the tap is wired below, so OnTap has a callback to call; another Setup
    // replaces it.
    _onPurchaseItem = std::move(onPurchaseItem);
    purchaseButton->button->onClick.AddOnce(this, &PickOneOfferView::OnTap);
  }

 private:
  void OnTap() {
    Presentation::LwkAudioManager::Get()->ActionButtonPressed();
    _onPurchaseItem();
  }

  Engine::Callback<> _onPurchaseItem;
};

}  // namespace LiveOps
