/*
 * Loads a full-screen advertisement when it is wanted and shows it on arrival. Show registers the
 * unit as busy, which keeps it alive until a failure, a timeout or the close calls Release. In
 * Load one timer covers two waits: for the load and, started anew, for the opening.
 */
#include "ads/units/AFastUnit.h"

#include <set>

#include "engine/base/Device.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"

namespace Ads {

namespace {

// Owning pointers: a unit nobody else holds lives on while it is in here.
Engine::RunLocal<std::set<std::shared_ptr<AAdUnit>>> busyFastUnits;

// A frame later: its client is still in the middle of an event.
Engine::Task<void> DropFastUnit(std::shared_ptr<AAdUnit> unit) {
  co_await Engine::NextFrame();
  // A count of 1 means this task is the last owner. A unit that was shown again or is held
  // elsewhere is left alone.
  if (unit.use_count() == 1) unit->DestroyAdUnit();
}

}  // namespace

bool AFastUnit::Show(CallbackActions callbacks) {
  _callbacks = std::move(callbacks);
  busyFastUnits->insert(shared_from_this());
  IsLoaded() && !_hasExpired ? ShowLoadedAd() : Load();
  return true;
}

void AFastUnit::Load() {
  if (!Engine::Device::HasNetwork()) {
    Fail(FastAdFailureCause::NoInternet, {});
    return;
  }
  _previousAdapter = CurrentMediationAdapterClassName();
  // Retires the old client before the new one is created, so the unit does not hold two at once.
  Adopt(nullptr);
  Adopt(_clientCreator());
  _adTimedOut = _hasExpired = false;
  _timeoutTimer.Start();
  _callbacks.OnFastAdRequested();
  // Checked only now, as the callback before it may have destroyed the unit.
  if (_client) _client->LoadAd();
}

void AFastUnit::OnTimeout() {
  _adTimedOut = true;
  Fail(FastAdFailureCause::Timeout, {});
}

// The loading screen stays until it opens, which it may never do.
void AFastUnit::HandleOnAdLoaded(std::int64_t, const std::string&) {
  LogReceived();
  _callbacks.OnFastAdLoaded();
  // The failure was already announced at the timeout, so a late advertisement must not open by
  // itself.
  if (_adTimedOut) return;
  _timeoutTimer.Start();
  BeforeShow();
  ShowLoadedAd();
  RaiseLoaded();
}

void AFastUnit::HandleOnAdFailedToLoad(const std::string& error, std::int64_t, bool) {
  Log("NO FILL (" + error + ")");
  Fail(FastAdFailureCause::Other, error);
}

void AFastUnit::Fail(FastAdFailureCause causeWhileOnline, const std::string& error) {
  // Before the callback, which may call Show again: releasing afterwards would undo that new
  // registration.
  Release();
  // The network is checked again here, so a timeout while offline is reported as NoInternet.
  _callbacks.OnFastAdFailed(Engine::Device::HasNetwork() ? causeWhileOnline : FastAdFailureCause::NoInternet,
                            error);
}

void AFastUnit::HandleOnAdOpening() {
  _timeoutTimer.Stop();
  RaiseShown();
  _defaultOnShowAction();
  _callbacks.OnAdShown(true);
  Report(Event::Show);
}

void AFastUnit::HandleOnAdClosed(const CallbackActions& callbacks) {
  // Makes the next Show load a new advertisement instead of reusing this one.
  _hasExpired = true;
  Release();
  _defaultOnCloseAction();
  AnnounceClose(callbacks);
}

void AFastUnit::Release() {
  _timeoutTimer.Stop();
  const auto self = shared_from_this();
  // A second Release erases nothing and so starts no second task. The task's copy of the pointer
  // keeps the unit alive while the calling handler finishes.
  if (busyFastUnits->erase(self)) DropFastUnit(self).Detach();
}

}  // namespace Ads
