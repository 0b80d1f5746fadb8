/*
 * Connects a unit with its current client: the client's events arrive here and leave as log lines,
 * analytics, paid events and mediator events. Adopt exchanges the client, while Listen and
 * StopListening decide which events follow the exchange. Derived classes supply the handlers for
 * loading, failure and opening.
 */
#include "ads/units/AAdUnit.h"

#include <utility>

#include "ads/config/AdsConstants.h"
#include "analytics/Analytics.h"
#include "core/bus/MediatorLocator.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "framework/EventManager.h"

namespace Ads {

void AAdUnit::DestroyAdUnit() {
  // Ends the unit's callbacks first, so nothing the client raises while being destroyed comes back
  // here.
  EndLife();
  // The member is emptied before the client is destroyed, so a second call finds nothing to do and
  // the name getters return empty strings.
  if (const auto client = std::exchange(_client, nullptr)) client->Destroy();
}

void AAdUnit::Adopt(std::shared_ptr<IAdClient> client) {
  // The new client is in place before the old one is retired, and the old one is unsubscribed
  // before Retire, so its last load events cannot be taken for the new one's. Null is allowed and
  // just retires the current client.
  if (const auto previous = std::exchange(_client, std::move(client))) {
    StopListening(*previous);
    Retire(previous);
  }
  if (_client) Listen(*_client);
}

void AAdUnit::Listen(IAdClient& client) {
  client.OnAdLoaded.Add(this, &AAdUnit::HandleOnAdLoaded);
  client.OnAdFailedToLoad.Add(this, &AAdUnit::HandleOnAdFailedToLoad);
  client.OnAdOpening.Add(this, &AAdUnit::HandleOnAdOpening);
  // These three are heard at most once per Listen, so a client that repeats its click or
  // impression is not reported twice.
  client.OnPaidEvent.AddOnce(this, &AAdUnit::HandleOnPaidEvent);
  client.OnAdClicked.AddOnce(this, &AAdUnit::HandleOnAdClicked);
  client.OnAdImpressionRecorded.AddOnce(this, &AAdUnit::HandleOnAdImpressionRecorded);
}

// Leaves out the AddOnce events: a payment that arrives after the exchange still reaches
// HandleOnPaidEvent. An override of Listen needs a matching one here.
void AAdUnit::StopListening(IAdClient& client) {
  client.OnAdLoaded.Remove(this, &AAdUnit::HandleOnAdLoaded);
  client.OnAdFailedToLoad.Remove(this, &AAdUnit::HandleOnAdFailedToLoad);
  client.OnAdOpening.Remove(this, &AAdUnit::HandleOnAdOpening);
}

void AAdUnit::HandleOnAdClicked() {
  Log("Ad Clicked.");
  Report(Event::Click);
}

void AAdUnit::HandleOnAdImpressionRecorded() {
  Log("Ad Impression Recorded.");
  Report(Event::Impression);
}

void AAdUnit::HandleOnPaidEvent(std::int64_t micros, const std::string& currency, const std::string& adapter,
                                const std::string& adUnitId) {
  Quillon::EventManager::Instance().EmitAdPaidEvent(AdsConstants::AdTypeMap(_type), micros, currency, adapter,
                                                    adUnitId);
}

void AAdUnit::Log(const std::string& text) const {
  Quillon::Debug::Log(_name + ": " + text);
}

void AAdUnit::LogReceived() const {
  Log("RECEIVED from (" + CurrentMediationAdapterClassName() + ")");
}

void AAdUnit::LogNoFill(const std::string& error, float tryAgainSeconds) const {
  Log(Engine::Text::Format("NO FILL ({0}). Try again in {1}s", error, tryAgainSeconds));
}

void AAdUnit::Report(Event event, int loadingTime, int loadAttempts) const {
  Analytics::Analytics::SendAdAnalytics(_type, event, loadingTime, loadAttempts);
}

void AAdUnit::RaiseLoaded() const {
  if (_mediator) _mediator->Raise(QuillonCore::AdLoadedEvent{_type, CurrentMediationAdapterClassName()});
}

void AAdUnit::RaiseShown() const {
  if (_mediator) _mediator->Raise(QuillonCore::AdShownEvent{_type, CurrentMediationAdapterClassName()});
}

// Has no unit to take a mediator from, so it asks the locator, and does nothing when that has
// none.
void AAdUnit::RaiseCreative(const std::string& key, const std::string& creativeId) {
  if (const auto bus = QuillonCore::MediatorLocator::CoreMediator())
    bus->Raise(QuillonCore::CustomKey{key, creativeId});
}

}  // namespace Ads
