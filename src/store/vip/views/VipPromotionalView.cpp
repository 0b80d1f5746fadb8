/*
 * Binds the weekly product to the try button and writes the trial terms. SetupTexts runs after
 * each config and on each show, and copes with a product that isn't listed yet, because
 * VipTrialSigns then supplies default terms.
 */
#include "store/vip/views/VipPromotionalView.h"

#include "analytics/Analytics.h"
#include "presentation/localization/LocalizationController.h"

namespace Store {

void VipPromotionalView::Setup(const VipViewContext& context) {
  VipView::Setup(context);
  ApplyConfig(context.config);
  OnShown.Add(this, &VipPromotionalView::SetupTexts);
}

void VipPromotionalView::ApplyConfig(const VipConfig& config) {
  Sell(*tryForFreeButton, _weeklyProductId = config.VipOneWeekProductId,
       Analytics::Analytics::SendUserClickedOnWeekVipButton);
  SetupTexts();
}

void VipPromotionalView::SetupTexts() {
  const Core::Product* week = _market->FindAvailableProduct(_weeklyProductId);
  trialSigns->Show(week, "lwk_vip_try", {});
  const std::vector<std::string> terms = VipTrialSigns::Terms(week);
  // Terms returns two entries in either case: {0} is the price, {1} the number of free days.
  firstDaysFreeText->text = Brisoka::Localization::Core::LocalizationController::Get(
      FirstDaysFreeTextKey, OneMonthUnderTextDefault, {terms[0], terms[1]});
}

}  // namespace Store
