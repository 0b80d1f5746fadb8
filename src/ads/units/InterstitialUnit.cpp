/*
 * Reports the opening and closing of a preloaded interstitial, and keeps a next one coming. The
 * first load is requested on construction and another after each close. The common show and close
 * actions, the callbacks of the current show and the event manager are all told from the two
 * handlers here.
 */
#include "ads/units/InterstitialUnit.h"

#include "ads/units/FastInterstitialUnit.h"
#include "analytics/Analytics.h"
#include "framework/EventManager.h"

namespace Ads {

InterstitialUnit::InterstitialUnit(const CtorData& data)
    : APreloadedUnit({"InterstitialUnit", AdvertisementType::Interstitial, "interstitial",
                      InterstitialMetricsDataKey, Analytics::Analytics::SendInterstitialAverageLoadTime},
                     data) {
  RequestAd();
}

bool InterstitialUnit::Show(Engine::Callback<> onInterstitialClosed) {
  // Only the close is passed on; the other callbacks of this show stay empty.
  return Show(CallbackActions{.OnAdClosed = [onInterstitialClosed](bool) { onInterstitialClosed(); }});
}

std::shared_ptr<IFullscreenUnit> InterstitialUnit::CreateFastUnit() const {
  return FastInterstitialUnit::Create(_fastClientCreator, _mediator, _defaultOnShowAction,
                                      _defaultOnCloseAction);
}

void InterstitialUnit::HandleOnAdOpening() {
  Log("HandleOnAdOpened");
  RaiseShown();
  _defaultOnShowAction();
  ReportShow();
  Quillon::EventManager::Instance().EmitImpressionInterstitial();
  Quillon::EventManager::Instance().EmitShowInterstitial();
}

void InterstitialUnit::HandleOnAdClosed(const CallbackActions& callbacks) {
  _defaultOnCloseAction();
  Log("HandleOnAdClosed");
  callbacks.OnAdClosed(false);
  Log("Load()");
  // The caller has heard of the close by now, so the next load starts after its callback has run.
  RequestAd();
  Report(Event::Close);
  Quillon::EventManager::Instance().EmitCloseInterstitial();
}

}  // namespace Ads
