/*
 * Keeps a banner's refresh timer in step with its visibility and its loads. Showing and hiding
 * resume and pause the timer; a finished load stops it, works out the next period and starts it
 * again if the banner is visible. After a load that ends while hidden, the timer stays stopped
 * with the new period stored, and the next showing starts it.
 */
#include "ads/units/FooterUnit.h"

#include <algorithm>
#include <cmath>

#include "engine/values/Format.h"
#include "framework/EventManager.h"

namespace Ads {

FooterUnit::FooterUnit(const CtorData& data) : ABannerUnit("FooterUnit", AdvertisementType::Banner, data) {
  Begin();
}

bool FooterUnit::SetVisibility(bool setToVisible) {
  const bool changed = ABannerUnit::SetVisibility(setToVisible);
  // Goes by the resulting visibility, not by the argument, and runs even when nothing changed.
  if (AdTimer* timer = _timers.RefreshTimer.get())
    CurrentlyVisible() ? ResumeRefresh(*timer) : PauseRefresh(*timer);
  return changed;
}

void FooterUnit::PauseRefresh(AdTimer& timer) {
  if (timer.Pause()) Log(Engine::Text::Format("PAUSED Refresh Timer ({0}s)", timer.RemainingTimeInSeconds()));
}

void FooterUnit::ResumeRefresh(AdTimer& timer) {
  // With a request out or a retry waiting, the timer is left as it is; a successful load sets it
  // going again.
  if (_timers.LoadingState() == LoadingState::Requested) return;
  if (_timers.TryAgainTimer && _timers.TryAgainTimer->IsRunning()) return;
  // An idle timer has no remainder to go on with, so it starts with the stored period.
  timer.IsIdle() ? timer.Start(_currentRefreshTime) : timer.Resume();
}

// The period counts from the request, not from its answer.
void FooterUnit::HandleOnAdLoaded(std::int64_t loadingTime, const std::string& creativeId) {
  ABannerUnit::HandleOnAdLoaded(loadingTime, creativeId);
  const double left = _timers.SecondsLeft(LoadingState::Requested, _refreshTime);
  // With a refresh time of 30 s, an answer after 4 s leaves 26 s; one after 25 s leaves 5 s, which
  // is raised to 10.
  _currentRefreshTime = static_cast<float>(std::ceil(std::max(MinimumRefreshTimeInSeconds, left)));
  if (!_timers.RefreshTimer) return;
  _timers.RefreshTimer->Stop();
  if (CurrentlyVisible()) _timers.RefreshTimer->Start(_currentRefreshTime);
}

void FooterUnit::EmitImpression() const {
  Quillon::EventManager::Instance().EmitImpressionBanner();
}

void FooterUnit::HandleOnAdOpening() {
  Quillon::EventManager::Instance().EmitClickBanner();
}

}  // namespace Ads
