/*
 * Listens to the framework's hub and raises a matching general message on the service's bus for
 * each purchase, attribution, round and paid advertisement. The handlers run inside the hub's call
 * and keep nothing but the engagement clock. Round starts, round ends and advertisement revenue
 * share that clock, so each of them reports only the time since the one before.
 */
#include "eventservice/integration/TervaskQuillonEventBridge.h"

#include "ads/Ads.h"
#include "ads/config/AdsConstants.h"
#include "engine/base/EnumName.h"
#include "framework/firebase/Firebase.h"
#include "store/catalog/StoreUtility.h"

namespace EventService {

using Quillon::QZAdType;

namespace {

// An unknown product is reported to Crashlytics but does not stop the purchase: the unknown family
// is returned and sent like any other. The error is wrapped without being thrown, and nobody waits
// for the report.
std::string GetProductFamily(const Quillon::Purchase& purchase) {
  const std::string family = Store::StoreUtility::GetProductFamily(purchase.ProductId);
  if (family == Store::StoreUtility::UnknownFamily) {
    const Engine::Error error("(EventError): No product with product id " + purchase.ProductId +
                              " was found in assortments");
    Quillon::Firebase::Crashlytics().LogExceptionAsync(std::make_exception_ptr(error)).Detach();
  }
  return family;
}

// What is neither an interstitial nor a medium rectangle counts as a banner. OnAdPaidEvent deals
// with rewarded videos before it comes here.
const char* InterstitialTypeOf(QZAdType adType) {
  if (adType == QZAdType::Interstitial) return "interstitial";
  return adType == QZAdType::MediumRect ? "native" : "banner";
}

}  // namespace

TervaskQuillonEventBridge::TervaskQuillonEventBridge(TervaskBus& mediator,
                                                     Quillon::EventManager& eventManager)
    : _mediator(mediator) {
  using Self = TervaskQuillonEventBridge;
  // The hub is given this object's address, so the bridge must stay in place as long as the hub
  // can call it.
  eventManager.OnProductPurchased.Add(this, &Self::OnProductPurchased);
  eventManager.OnAttributionEventSent.Add(this, &Self::OnAttributionEventSent);
  eventManager.GameRoundStarted.Add(this, &Self::OnGameRoundStarted);
  eventManager.GameRoundFinished.Add(this, &Self::OnGameRoundFinished);
  eventManager.OnAdPaidEvent.Add(this, &Self::OnAdPaidEvent);
}

void TervaskQuillonEventBridge::OnProductPurchased(const Quillon::Purchase& purchase) {
  // The invariant culture keeps the price text the same whatever the device's language, so 4.99
  // does not become 4,99.
  _mediator.Raise(TervaskGeneralInAppPurchase{
      .InAppPurchaseEventId = purchase.TransactionId,
      .LocalCurrency = purchase.LocalCurrency,
      .LocalPrice = purchase.LocalPrice.ToString("", Engine::Culture::Invariant()),
      .ProductFamily = GetProductFamily(purchase),
      .ProductId = purchase.ProductId,
      .ProductSubFamily = "store",
      .PurchaseValue = purchase.LocalPrice.ToDouble(),
      .Receipt = purchase.Receipt,
      .StoreId = purchase.StoreId,
      .SignedReceipt = purchase.SignedReceipt,
      .TransactionId = purchase.TransactionId});
}

void TervaskQuillonEventBridge::OnAttributionEventSent(Text network, Text campaign) {
  _mediator.Raise(TervaskGeneralAttribution{network, campaign});
}

void TervaskQuillonEventBridge::OnGameRoundStarted(Text mode) {
  _mediator.Raise(TervaskGeneralMatchStart{mode, _engagement.GetAndUpdate()});
}

// Reading the clock restarts it: with a start at 0 s, a paid advertisement at 30 s and the end at
// 50 s, the end reports 20,000 ms.
void TervaskQuillonEventBridge::OnGameRoundFinished(Text mode, int score) {
  _mediator.Raise(TervaskGeneralMatchEnd{mode, score, _engagement.GetAndUpdate()});
}

void TervaskQuillonEventBridge::OnAdPaidEvent(QZAdType adType, std::int64_t micros, Text currency,
                                              Text adapterName, Text) {
  // Divided as a double to keep the fraction: 2,500 micros are 2.5 thousandths.
  const double thousandths = static_cast<double>(micros) / 1000;
  if (adType == QZAdType::RewardedVideo) {
    _mediator.Raise(TervaskGeneralRewardedVideo{"default", adapterName, thousandths});
  } else {
    _mediator.Raise(TervaskGeneralInterstitial{InterstitialTypeOf(adType), adapterName, thousandths});
  }
  // The message above goes out in any case; the revenue message below needs the name of the
  // mediation.
  const Quillon::AdsMediationType backEnd = Ads::Ads::Instance()->MediationType();
  // Leaves before the clock is read, so the time is kept for the next message.
  if (backEnd == Quillon::AdsMediationType::None) return;  // a tester's made-up revenue can come before it
  const std::string mediation = Ads::AdsConstants::AdPlatformMap(backEnd);
  _mediator.Raise(TervaskGeneralAdRevenue{Engine::EnumName(adType), currency, micros, adapterName, mediation,
                                          _engagement.GetAndUpdate()});
}

}  // namespace EventService
