/*
 * Reports purchases, the use of items and the VIP offer. Store purchases go out as game events
 * with the local price, while the AppsFlyer methods send revenue or campaign data under that
 * provider's group. Item purchases and uses are each sent twice, once under a common name with
 * parameters and once under a name built from the item.
 */
#include "analytics/Analytics.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"
#include "framework/Purchase.h"

namespace Analytics {

// The level comes from the caller and not from Progress, and the price is turned into a double to
// be sent as a number.
void Analytics::SendIapPurchasedEvent(int levelIndex, Text origin, Text storeType,
                                      const Quillon::Purchase& purchase) {
  SendOrCacheSampledEvent(groupGame, EventIapPurchased,
                          {{ParamLevelIndex, std::to_string(levelIndex)},
                           {ParamProductId, purchase.ProductId},
                           {ParamOrigin, origin},
                           {ParamStoreType, storeType},
                           {ParamLocalCurrency, purchase.LocalCurrency},
                           {ParamLocalPrice, purchase.LocalPrice.ToDouble()}});
}

void Analytics::SendAppsFlyerPurchaseEvent(Text currency, Text amountString, Text productId,
                                           bool isSubscription) {
  const auto amount = Engine::Text::TryParseFloat(amountString);
  // An amount that is not a number stops the call with an exception before any event is sent, so
  // callers must be ready for FormatError.
  if (!amount) throw Engine::FormatError();
  // The revenue is the amount times NetRevenueMultiplier, not the full price. The invariant
  // culture keeps the decimal sign the same on every device, whatever its language.
  const std::string revenue =
      Engine::Text::Of(*amount * NetRevenueMultiplier, "", Engine::Culture::Invariant());
  SendOrCacheEvent(
      AppsFlyerGroupName, isSubscription ? AppsFlyerSubscriptionEventName : "af_purchase",
      ProviderTypes::Appsflyer,
      {{"af_currency", currency}, {"af_revenue", revenue}, {"af_quantity", 1}, {"af_content_id", productId}});
}

void Analytics::SendAppsFlyerCampaignEvent(const Platform::TextMap& paramDict) {
  Parameters parameters;
  // Names are passed on as they come, and an empty map still sends the event, with no parameters.
  for (const auto& [name, value] : paramDict)
    parameters.push_back({name, value});
  SendOrCacheEvent(AppsFlyerGroupName, AppsFlyerEventName, std::move(parameters));
}

void Analytics::InAppPurchase(GameItem item, InAppPurchaseEvent iapEvent) {
  const std::string itemName = GetAnalyticsName(item), eventName = GetAnalyticsName(iapEvent);
  SendOrCacheEvent(groupInAppPurchase, eventInAppPurchase,
                   {{paramInAppPurchaseItem, itemName}, {paramInAppPurchaseEvent, eventName}});
  // The second event carries its details in its name: an item "x" and an event "y" give
  // "qz_iap_x_y". Changing a word from GetAnalyticsName therefore renames this event too.
  SendDuplicate(groupInAppPurchase, "qz_iap_" + itemName + "_" + eventName);
}

void Analytics::ItemUsed(GameItem item) {
  SendOrCacheEvent(groupInAppPurchase, eventItemUsed, {{paramItemUsedItem, GetAnalyticsName(item)}});
  SendDuplicate(groupInAppPurchase, "qz_item_use_" + GetAnalyticsName(item));
}

void Analytics::SendVipOpenAnalytic(Text originParameter) {
  SendOrCacheEvent(VipGroup, VIPOpen, {{VipParamOrigin, originParameter}});
}

void Analytics::SendVipPurchaseStarted(Text productId, Text origin) {
  SendOrCacheEvent(VipGroup, VIPStartPurchase, {{VipParamProductId, productId}, {VipParamOrigin, origin}});
}

void Analytics::SendVipPurchaseSuccess(Text productId, Text origin) {
  SendOrCacheEvent(VipGroup, VIPPurchase, {{VipParamProductId, productId}, {VipParamOrigin, origin}});
}

}  // namespace Analytics
