/*
 * Sells three fixed plans whose ids come from VipConfig. ApplyConfig binds the buttons and
 * remembers the ids, and SetupTexts looks these up in the market to set prices and visibility.
 * SetupTexts also runs on each show, since products may become available after the config arrives.
 */
#include "store/vip/views/VipFullPopupView.h"

#include <fmt/format.h>

#include <cstdlib>

#include "analytics/Analytics.h"

namespace Store {

void VipFullPopupView::Setup(const VipViewContext& context) {
  // Must come first: it sets _market, which ApplyConfig reads through SetupTexts.
  VipView::Setup(context);
  ApplyConfig(context.config);
  OnShown.Add(this, &VipFullPopupView::SetupTexts);
}

void VipFullPopupView::ApplyConfig(const VipConfig& config) {
  Sell(*oneMonthButton, _oneMonthProductId = config.VipOneMonthProductId,
       Analytics::Analytics::SendUserClickedOnMonthlyVipButton);
  Sell(*sixMonthButton, _sixMonthsProductId = config.VipSixMonthsProductId,
       Analytics::Analytics::SendUserClickedOnBiYearlyVipButton);
  Sell(*oneYearButton, _oneYearProductId = config.VipOneYearProductId,
       Analytics::Analytics::SendUserClickedOnYearlyVipButton);
  SetupTexts();
}

void VipFullPopupView::SetupTexts() {
  const Core::Product* month = _market->FindAvailableProduct(_oneMonthProductId);
  const Core::Product* sixMonths = _market->FindAvailableProduct(_sixMonthsProductId);
  const Core::Product* year = _market->FindAvailableProduct(_oneYearProductId);
  oneMonthButton->Object().SetActive(month != nullptr);
  sixMonthButton->Object().SetActive(sixMonths != nullptr);
  oneYearButton->Object().SetActive(year != nullptr);
  if (month) {
    for (const auto& text : {oneMonthAmountText, oneMonthUnderText})
      text->UpdateParameters({month->Formatter.FormatPriceAsLocalizedString()}, true);
  }
  if (sixMonths) sixMonthsPriceText->text = sixMonths->Formatter.FormatPriceAsLocalizedString();
  if (year) oneYearPriceText->text = year->Formatter.FormatPriceAsLocalizedString();

  // The monthly price is the divisor in Saving, so zero has to be ruled out here.
  const bool comparable = month && year && month->LocalizedPrice > 0;
  saveText->Object().Parent()->SetActive(comparable);
  if (comparable) saveText->UpdateParameters({Saving(month->LocalizedPrice, year->LocalizedPrice)}, true);
}

std::string VipFullPopupView::Saving(Engine::Decimal monthPrice, Engine::Decimal yearPrice) {
  const Engine::Decimal twelveMonths = monthPrice * 12;
  // At 10 a month and 90 a year, (120 - 90) * 100 / 120 gives "25"; a year at 114 gives "05".
  const std::int64_t percent = ((twelveMonths - yearPrice) * 100 / twelveMonths).ToInt64();
  // The sign is written apart because a width of 2 would count it: -5 comes out as "-05", not
  // "-5".
  return fmt::format("{}{:02}", percent < 0 ? "-" : "", std::abs(percent));
}

}  // namespace Store
