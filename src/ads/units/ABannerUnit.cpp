/*
 * Takes one banner through loading, retrying and showing. Begin requests the first advertisement
 * and hides the banner; a load records its size, which marks the unit as loaded, and a failure
 * starts the retry timer. The shown event needs both a load and visibility, so SetVisibility and
 * the load handler each check for it.
 */
#include "ads/units/ABannerUnit.h"

#include "framework/native/Native.h"

namespace Ads {

ABannerUnit::ABannerUnit(const std::string& name, AdvertisementType type,
                         const BannerCtorData<IBannerAdClient>& data)
    : AAdUnit(name, type, data.Mediator),
      _refreshTime(data.RefreshTimeInSeconds),
      _tryAgainTime(data.TryAgainTimeInSeconds),
      _timers(name, data.Client, *this) {
  // Virtual calls made from here reach no override of a further derived class, so one of Listen
  // would be missed.
  Adopt(data.Client);
}

void ABannerUnit::Begin() {
  RequestAd();
  if (_client) Banner().Hide();
  Log("CREATED");
}

Engine::Vector2 ABannerUnit::AdSizeInDp() const {
  // Scales both sides by the dp of one pixel: at 0.5, 640 by 100 pixels become 320 by 50.
  return AdSizeInPixels() * Quillon::Native::ConvertPixelsToDp(1);
}

void ABannerUnit::SetPositionToTop() {
  if (_client) Banner().PutOnTop();
}

void ABannerUnit::SetPositionToBottom() {
  if (_client) Banner().PutOnBottom();
}

bool ABannerUnit::SetVisibility(bool setToVisible) {
  // Asking for the current state changes nothing and returns false, so a show is reported once per
  // change.
  if (!_client || setToVisible == _currentlyVisible) return false;
  _currentlyVisible = setToVisible;
  if (!setToVisible) {
    Banner().Hide();
    return true;
  }
  Banner().Show();
  RaiseShownWhenSeen();
  Report(Event::Show);
  EmitImpression();
  return true;
}

void ABannerUnit::RequestAd() {
  if (!_client) return;
  OnAdRequested();
  // Read before LoadAd, while the client can still name the adapter of the last load.
  _previousAdapter = CurrentMediationAdapterClassName();
  _client->LoadAd();
}

void ABannerUnit::DestroyAdUnit() {
  // Timers go first, so that none fires at a unit being taken down. Hiding must come before the
  // base call, which gives up the client.
  _timers.CleanupTimers();
  _currentlyVisible = false;
  if (_client) Banner().Hide();
  AAdUnit::DestroyAdUnit();
}

void ABannerUnit::HandleOnAdLoaded(std::int64_t, const std::string& creativeId) {
  LogReceived();
  // Measured at the first load only; later loads keep this size.
  if (!_sizeInPixels)
    _sizeInPixels = Engine::Vector2{Banner().GetWidthInPixels(), Banner().GetHeightInPixels()};
  if (_timers.TryAgainTimer) _timers.TryAgainTimer->Stop();
  RaiseLoaded();
  // Runs with each load, so a refresh of a visible banner raises the shown event again, with the
  // adapter of that load.
  RaiseShownWhenSeen();
  RaiseCreative(LastLoadCustomKey(), creativeId);
}

void ABannerUnit::RaiseShownWhenSeen() const {
  if (_currentlyVisible && IsLoaded()) RaiseShown();
}

void ABannerUnit::HandleOnAdFailedToLoad(const std::string& error, std::int64_t, bool) {
  LogNoFill(error, _tryAgainTime);
  // After a failure the retry timer takes over from the refresh timer, so the two do not both
  // request.
  if (_timers.RefreshTimer) _timers.RefreshTimer->Stop();
  if (_timers.TryAgainTimer) _timers.TryAgainTimer->Start();
}

}  // namespace Ads
