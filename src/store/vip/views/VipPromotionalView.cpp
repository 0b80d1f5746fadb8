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
  if (!week) return;
  firstDaysFreeText->text = Brisoka::Localization::Core::LocalizationController::Get(
      FirstDaysFreeTextKey, OneMonthUnderTextDefault,
      {week->Formatter.FormatPriceAsLocalizedString(), std::to_string(week->FreeDays)});
}

}  // namespace Store
