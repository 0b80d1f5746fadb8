/*
 * Keeps the cycle of loading, showing and retrying going. RequestAd replaces the client and starts
 * a load; success stops the retry timer, while failure starts it, and that timer calls RequestAd
 * again. Show plays the loaded advertisement or passes the callbacks on to a fast unit made for
 * that one request.
 */
#include "ads/units/APreloadedUnit.h"

#include "framework/Debug.h"
#include "framework/TestDevice.h"

namespace Ads {

bool APreloadedUnit::Show(CallbackActions callbacks) {
  // Without a fast creator this returns false quietly; the error is logged only when ShowFastAd is
  // called directly.
  if (!IsLoaded()) return CanShowFastAd() && ShowFastAd(std::move(callbacks));
  _callbacks = std::move(callbacks);  // only now: a refused request must not take the place of one that plays
  ShowLoadedAd();
  return true;
}

bool APreloadedUnit::ShowFastAd(CallbackActions callbacks) {
  if (IsDestroyed()) return false;
  if (!CanShowFastAd()) {
    Quillon::Debug::LogError(_name + ": Fast " + _word + " doesn't have an id set.");
    return false;
  }
  const auto fast = CreateFastUnit();
  // Has to come before the move below, since it wraps the callbacks in place.
  if (Quillon::TestDevice::Instance().IsEnabled()) WatchForTesters(fast, callbacks);
  return fast->Show(std::move(callbacks));
}

// The fast unit owns these callbacks, so it is there whenever they run.
void APreloadedUnit::WatchForTesters(const std::shared_ptr<IFullscreenUnit>& fast,
                                     CallbackActions& callbacks) {
  const Engine::Ref<APreloadedUnit> self = this;
  // The plain pointer avoids a cycle in which the unit would own itself through its callbacks. The
  // wrapped callback still runs when this preloaded unit is gone; only the note for testers is
  // skipped.
  callbacks.OnFastAdRequested = [self, unit = fast.get(), then = callbacks.OnFastAdRequested] {
    if (self) self->_fastAdUnitId = unit->AdUnitId();
    then();
  };
  callbacks.OnFastAdLoaded = [self, unit = fast.get(), then = callbacks.OnFastAdLoaded] {
    if (self) self->_lastFastAdAdapterName = unit->CurrentMediationAdapterClassName();
    then();
  };
}

void APreloadedUnit::RequestAd() {
  if (IsDestroyed()) return;
  OnAdRequested();
  if (_timers.TryAgainTimer) _timers.TryAgainTimer->Stop();
  _previousAdapter = _currentAdapter;
  Adopt(nullptr);  // the SDK's old one goes before it makes a new one
  const auto client = _clientCreator();
  // The timers listen before LoadAd is called, so even an answer given during that call is
  // recorded. A null client only detaches them from the old one.
  _timers.SetClient(client);
  Adopt(client);
  if (client) client->LoadAd();
}

void APreloadedUnit::DestroyAdUnit() {
  // Takes the timers' action away first, so that none can request a new advertisement for a
  // destroyed unit.
  _timers.CleanupTimers();
  AFullscreenUnit::DestroyAdUnit();
}

void APreloadedUnit::HandleOnAdLoaded(std::int64_t loadingTime, const std::string& creativeId) {
  RaiseCreative("last_loaded_creative_" + _word, creativeId);
  _metricsTracker.TimeTracker().SetSuccessLoadedTime(loadingTime);
  const std::string adapter = _client->MediationAdapterClassName();
  _currentAdapter = adapter.empty() ? "None" : adapter;
  LogReceived();
  if (_timers.TryAgainTimer) _timers.TryAgainTimer->Stop();
  RaiseLoaded();
}

void APreloadedUnit::HandleOnAdFailedToLoad(const std::string& error, std::int64_t loadingTime,
                                            bool isNoFill) {
  // Only a no-fill counts in the load times, but every failure starts the retry timer.
  if (isNoFill) _metricsTracker.TimeTracker().SetFailureLoadedTime(loadingTime);
  LogNoFill(error, _tryAgainTime);
  if (_timers.TryAgainTimer) _timers.TryAgainTimer->Start();
}

void APreloadedUnit::ReportShow() const {
  const auto [seconds, tries] =
      _shouldSendAnalyticEvent ? _metricsTracker.GetLastLoadingTimeAndTries() : std::pair(-1, -1);
  Report(Event::Show, seconds, tries);
}

}  // namespace Ads
