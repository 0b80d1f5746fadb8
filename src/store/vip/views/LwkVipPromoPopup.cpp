/*
 * Queues the trial offer with PopupManager and asks Vip for permission only when its turn comes.
 * Setup first lets the base fill the config, then hands the show rule that same shared object, and
 * registers last. SetupButtons runs again on each show, so prices that the store reported late
 * still reach the texts.
 */
#include "store/vip/views/LwkVipPromoPopup.h"

#include "analytics/Analytics.h"
#include "engine/storage/Records.h"
#include "metagame/popups/PopupManager.h"
#include "metagame/time/AppTime.h"
#include "store/vip/LwkVipLevelFrequencyPromoShowRules.h"
#include "store/vip/Vip.h"

namespace Store {

void LwkVipPromoPopup::Setup(const VipViewContext& context) {
  LwkVipView::Setup(context);
  const auto rules = std::dynamic_pointer_cast<LwkVipLevelFrequencyPromoShowRules>(
      Engine::Records::Get<AVipPromoShowRules>(context.vipData.vipPromoShowRules));
  if (!rules) throw Engine::InvalidOperationError("LwkVipPromoPopup needs the level-frequency rule.");
  rules->Setup(LwkVipConfig, Metagame::AppTime::Get());
  SendMyselfToPopup();
}

void LwkVipPromoPopup::SendMyselfToPopup() {
  Metagame::PopupManager::Instance().AddPopupHandler(this);
}

void LwkVipPromoPopup::SetupButtons() {
  const std::string& id = LwkVipConfig->PromotionProductId();
  Sell(*middlePromoButton, id, Analytics::Analytics::SendUserClickedOnWeekVipButton);
  const Core::Product* product = _market->FindAvailableProduct(id);
  // Zero is formatted by the product's own formatter; "$0.0" stands in while no product is found.
  const std::string nothing = product ? product->Formatter.FormatPriceAsLocalizedString(0) : "$0.0";
  trialSigns->Show(product, "lwk_vip_try_for", {nothing});
  afterTrialText->UpdateParameters(VipTrialSigns::Terms(product), true);
}

void LwkVipPromoPopup::Show() {
  // A refused offer must release the queue itself, as no view will close to do it.
  if (!Vip::Instance()->TryShowVipPromotionPopup(PromoPopupOrigin, ContinuePopupManagerSequence))
    ContinuePopupManagerSequence();
}

void LwkVipPromoPopup::ContinuePopupManagerSequence() {
  Metagame::PopupManager::Instance().OnPopupClosed();
}

}  // namespace Store
