/*
 * Presents the offer with coins and carries it through the purchase. Setup resets the view and
 * hands the button a callback; SuccessBuy then records the result, plays a short animation and
 * completes the controller.
 */
#include "liveops/noads/NoAdsMachine.h"

#include "engine/motion/Moves.h"
#include "liveops/noads/NoAdsController.h"

namespace LiveOps {

void NoAdsMachine::SetupViewNoAdsWithCoins(const Metagame::SaleItem& saleItem, bool isFullScreen) {
  noAds->SetActive(!isFullScreen);
  noFullScreenAds->SetActive(isFullScreen);
  rewardsHolder->Show(saleItem.items);
  ShowBought(false);
  buyButton->button->interactable = true;
  // Undoes the 0.9 scale that SuccessBuy leaves behind, as the same view can be set up again.
  buyButton->Object().SetLocalScale(1);
  // The item is captured by copy because the callback runs after this call has returned.
  buyButton->Sell(saleItem, NoAdsController::StoreType, {this, [this, saleItem] { SuccessBuy(saleItem); }});
}

void NoAdsMachine::ShowBought(bool bought) {
  checkmark->SetActive(bought);
  buyButton->Object().SetActive(!bought);
  continueWithAds->SetActive(!bought);
}

void NoAdsMachine::SuccessBuy(const Metagame::SaleItem& item) {
  controller->ShowPurchase(item.items);
  controller->Data().SetButtonsAreOn(false);
  controller->Data().SetIsCompleted(true);
  // Stops a second press during the animation, which takes about 0.4 seconds before OnComplete.
  buyButton->button->interactable = false;
  Engine::Sequence()
      .Target(this)
      .Unscaled()
      .Append(Engine::Scale(buyButton->Object(), 0.9f, 0.1f))
      .AppendCallback(this, [this] { ShowBought(true); })
      .AppendInterval(0.3f)
      .OnComplete(this, [this] { controller->OnComplete(); });
}

}  // namespace LiveOps
