/*
 * Fills the buttons from the configured list of subscription ids. LwkVipView calls SetupButtons on
 * every config update and again on each show, so it has to be repeatable, which works because Sell
 * replaces earlier click handlers. One id goes to the middle button, two or more go to the side
 * pair, and ids past the second are not offered.
 */
#include "store/vip/views/LwkVipFullPopup.h"

#include <algorithm>

#include "analytics/Analytics.h"

namespace Store {

namespace {

struct VipPlanTitle {
  std::string_view productId;
  const char *key, *keyWithPrice;
  const char* fallback;
  void (*reportTap)();
};

constexpr VipPlanTitle vipPlanTitles[]{
    {"com.velbrant.kwx_vip_week", "lwk_vip_oneweek", "lwk_vip_oneweekprice", "1 Week",
     Analytics::Analytics::SendUserClickedOnWeekVipButton},
    {"com.velbrant.kwx_vip_month", "lwk_vip_onemonth", "lwk_vip_onemonthprice", "1 Month",
     Analytics::Analytics::SendUserClickedOnMonthlyVipButton},
    {"com.velbrant.kwx_vip_year", "lwk_vip_oneyear", "lwk_vip_oneyearprice", "1 Year",
     Analytics::Analytics::SendUserClickedOnYearlyVipButton},
};

// With a null reportTap, Sell skips the analytics call, so a plan missing from the table can still
// be bought.
constexpr VipPlanTitle anyOtherPlan{"", "lwk_vip_plan", "lwk_vip_planprice", "VIP", nullptr};

const VipPlanTitle& TitleOfPlan(const std::string& productId) {
  const auto* found = std::ranges::find(vipPlanTitles, productId, &VipPlanTitle::productId);
  return found == std::end(vipPlanTitles) ? anyOtherPlan : *found;
}

}  // namespace

void LwkVipFullPopup::SetupButtons() {
  const auto& ids = LwkVipConfig->Subscriptions();
  // An empty list hides all three buttons.
  middleButton->Object().SetActive(ids.size() == 1);
  button1->Object().SetActive(ids.size() > 1);
  button2BestValue->Object().SetActive(ids.size() > 1);
  if (ids.size() == 1) SetupOnlyPlan(ids[0]);
  if (ids.size() < 2) return;
  SetupPlan(ids[0], *button1, *button1Tmp, *button1Price);
  SetupPlan(ids[1], *button2BestValue, *button2Tmp, *button2Price);
}

void LwkVipFullPopup::SetupPlan(const std::string& productId, Engine::Button& button, LocalizedText& title,
                                Engine::Label& price) {
  const VipPlanTitle& plan = TitleOfPlan(productId);
  Sell(button, productId, plan.reportTap);
  title.SetLocalizationKey(plan.key, plan.fallback);
  const Core::Product* product = _market->FindAvailableProduct(productId);
  price.text = product ? product->Formatter.FormatPriceAsLocalizedString() : "–";
}

void LwkVipFullPopup::SetupOnlyPlan(const std::string& productId) {
  const VipPlanTitle& plan = TitleOfPlan(productId);
  Sell(*middleButton, productId, plan.reportTap);
  middleButtonText->UpdateParameters({StorePriceOf(productId)}, true);
  // For the weekly plan the fallback becomes "1 Week {0}", which reads "1 Week $4.99" when the
  // price is $4.99.
  middleButtonText->SetLocalizationKey(plan.keyWithPrice, std::string(plan.fallback) + " {0}");
}

}  // namespace Store
