/*
 * Adds VIP views to the gallery and shows them with made-up plans. Adding a view only stores a
 * function; when the gallery calls it, the function sets up an editor market with four sample
 * products, creates the view from its template and shows it on the gallery's canvas. The module
 * passed along is the game's own Vip instance, while config and market are samples.
 */
#include "store/vip/look/VipGallery.h"

#include "engine/base/Run.h"
#include "kit/Gallery.h"
#include "store/market/EditorMarket.h"
#include "store/vip/Vip.h"
#include "store/vip/views/VipUi.h"

namespace Store::Look {
namespace {

std::shared_ptr<Core::Product> SampleVipPlan(const std::string& id, const std::string& dollars) {
  auto product = std::make_shared<Core::Product>(id, ProductType::Subscription);
  product->LocalizedPrice = Engine::Decimal::Parse(dollars);
  // One text serves as number and as label: "2.99" becomes the price 2.99 and the string "$2.99".
  product->LocalizedPriceString = "$" + dollars;
  product->IsoCurrencyCode = "USD";
  product->CurrencySymbol = "$";
  product->FreeDays = 3;
  product->Formatter.CreateFormat();
  return product;
}

void ShowSampleVipView(const std::string& templateName, Engine::Canvas& canvas) {
  const std::string plan = "com.velbrant.kwx_vip_";
  const VipConfig config{.Subscriptions = {{plan + "month"}, {plan + "year"}},
                         .VipOneWeekProductId = plan + "week",
                         .VipOneMonthProductId = plan + "month",
                         .VipSixMonthsProductId = plan + "half",
                         .VipOneYearProductId = plan + "year"};
  // The market is static so that it outlasts this call, as the view does. The config, the data and
  // the context are locals, so the view must take what it needs from them while it is created.
  static Engine::RunLocal<EditorMarket> market;
  market->Initialize(canvas, {SampleVipPlan(plan + "week", "2.99"), SampleVipPlan(plan + "month", "6.99"),
                              SampleVipPlan(plan + "half", "24.99"), SampleVipPlan(plan + "year", "39.99")});
  const Quillon::VipData data{.vipPromoShowRules = "ByLevels"};
  const std::string link = "https://example.com";
  VipView& view =
      VipUi::CreateVipView(templateName, {data, config, *Vip::Instance(), *market, link, link, {}});
  view.Object().SetParent(&canvas.Object());
  view.Show("gallery", nullptr);
}

}  // namespace

void AddVipViewToGallery(const std::string& templateName) {
  // The name is captured by value, since the function runs after this call has returned.
  Kit::Gallery::Add(templateName,
                    [templateName](Engine::Canvas& canvas) { ShowSampleVipView(templateName, canvas); });
}

}  // namespace Store::Look
