/*
 * Adds the interstitial's log lines, events and close report to the course that AFastUnit gives a
 * show. On opening and impression the base does its part first, then the EventManager is told.
 */
#include "ads/units/FastInterstitialUnit.h"

#include "framework/EventManager.h"

namespace Ads {

std::shared_ptr<IInterstitialUnit> FastInterstitialUnit::Create(
    ClientCreation<IFullscreenAdClient> clientCreator, CoreMediator mediator,
    Engine::Callback<> defaultOnShowAction, Engine::Callback<> defaultOnCloseAction) {
  // Shared ownership is required here: OnClientClosed locks weak_from_this to outlive the
  // callbacks it runs.
  return std::make_shared<FastInterstitialUnit>("FastInterstitialUnit", AdvertisementType::FastInterstitial,
                                                mediator, clientCreator, defaultOnShowAction,
                                                defaultOnCloseAction);
}

void FastInterstitialUnit::HandleOnAdOpening() {
  Log("HandleOnAdOpened");
  AFastUnit::HandleOnAdOpening();
  Quillon::EventManager::Instance().EmitShowInterstitial();
}

void FastInterstitialUnit::HandleOnAdImpressionRecorded() {
  AFastUnit::HandleOnAdImpressionRecorded();
  Quillon::EventManager::Instance().EmitImpressionInterstitial();
}

void FastInterstitialUnit::AnnounceClose(const CallbackActions& callbacks) {
  Log("HandleOnAdClosed");
  // The caller hears of the close first, so whatever it starts in this callback runs before the
  // close is reported and announced.
  callbacks.OnAdClosed(true);
  Report(Event::Close);
  Quillon::EventManager::Instance().EmitCloseInterstitial();
}

}  // namespace Ads
