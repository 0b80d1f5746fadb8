/*
 * Takes one advertisement through loading, showing and closing on the local network. A banner gets
 * its view as soon as it is both wanted and loaded, whichever comes last; a full-screen one is
 * used up by its showing. The coroutines check their reference after waiting, since the ad may
 * have ended by then. Events leave through Tell, which posts them to the main thread instead of
 * calling the listener from within their cause.
 */
#include "platform/ads/LocalAd.h"

#include <cmath>
#include <utility>

#include "engine/base/EnumName.h"
#include "engine/base/Time.h"
#include "engine/flow/Workers.h"
#include "engine/objects/ObjectTemplate.h"
#include "platform/ads/LocalAdNetwork.h"
#include "platform/ads/TestAdPanel.h"

namespace Platform {

void LocalAd::Load() {
  // A second load while one is under way does nothing. Fetch lowers the flag after success and
  // failure alike.
  if (!std::exchange(_isLoading, true)) Fetch(*this).Detach();
}

Engine::Task<void> LocalAd::Fetch(Engine::Ref<LocalAd> ad) {
  const double start = Engine::Time::UnscaledNow();
  LoadResult result;
  std::optional<TestCreative> creative;
  try {
    creative = co_await LocalAdNetwork::Instance().Serve(ad->_format, ad->_adUnitId);
  } catch (const Engine::IoError& error) {
    // NoFillError is an IoError too, so one catch takes both and the cast tells them apart.
    result = {error.what(), dynamic_cast<const NoFillError*>(&error) != nullptr};
  }
  if (!ad) co_return;

  result.milliseconds = std::llround((Engine::Time::UnscaledNow() - start) * 1000);
  ad->_lastLoad = result;
  ad->_isLoading = false;
  ad->Tell(creative ? AdEvent::Loaded : AdEvent::FailedToLoad);
  if (!creative) co_return;  // a banner keeps what it has

  ad->_creative = creative;
  ad->_isLoaded = true;
  // A new creative may pay again. The old view has to go first, because UpdateView leaves an
  // existing one alone. Full-screen ads pass through without effect, as Show never marks them as
  // wanted.
  ad->_hasPaid = false;
  ad->RemoveView();
  ad->UpdateView();
}

void LocalAd::Show() {
  if (IsFullscreen(_format)) return Play(*this).Detach();
  _isWanted = true;
  if (_view) return;
  // Between two popups it is wanted for some frames only, and must not flash.
  _comesAt = Engine::Time::UnscaledNow() + (_format == AdFormat::Banner ? 0.5 : 0.3);
  UpdateView();
}

void LocalAd::Hide() {
  _isWanted = false;
  RemoveView();
}

void LocalAd::MoveTo(const AdSpot& spot) {
  _spot = spot;
  if (_view) _view->spot = spot;
}

Engine::Task<void> LocalAd::Play(Engine::Ref<LocalAd> ad) {
  LocalAdNetwork& network = LocalAdNetwork::Instance();
  // Taken before the wait and not given back, so a second Show, or one after a failure, needs a
  // new load.
  const bool wasLoaded = std::exchange(ad->_isLoaded, false);
  co_await network.Silence("Show " + Engine::EnumName(ad->_format));
  if (!ad) co_return;
  const bool fails = network.BehaviourOf(ad->_format) == AdBehaviour::FailsToShow;
  if (!wasLoaded || fails || TestAdPanel::OnScreen()) co_return ad->Tell(AdEvent::FailedToShow);

  TestAdPanel& panel = TestAdPanel::Show(*ad->_creative, ad->_format == AdFormat::Rewarded);
  panel.onClicked = ad->Telling(AdEvent::Clicked);
  panel.onRewarded = ad->Telling(AdEvent::Rewarded);
  panel.onClosed = ad->Telling(AdEvent::Closed);
  ad->Tell(AdEvent::Opened);
  ad->Tell(AdEvent::Paid);
}

void LocalAd::UpdateView() {
  if (!_isWanted || !_isLoaded || _view) return;
  // A banner that fails to show stays away without an event.
  if (LocalAdNetwork::Instance().BehaviourOf(_format) == AdBehaviour::FailsToShow) return;

  _view = TestAdBanner::Show(*_creative, _format, _spot);
  // Only the rest of the delay counts: a banner wanted at 10.0 s and loaded at 10.2 s fades in
  // after 0.3 s, one loaded at 11.0 s appears at once.
  const double wait = _comesAt - Engine::Time::UnscaledNow();
  if (wait > 0) _view->FadeInAfter(static_cast<float>(wait));
  _view->onClicked = {this, [this] {
                        Tell(AdEvent::Clicked);
                        Tell(AdEvent::Opened);
                      }};
  // Hiding and showing the same creative builds a new view, but pays once.
  if (!std::exchange(_hasPaid, true)) Tell(AdEvent::Paid);
}

void LocalAd::RemoveView() {
  if (const auto view = std::exchange(_view, nullptr)) Engine::Destroy(&view->Object());
}

void LocalAd::Tell(AdEvent event) {
  const Engine::Callback<> tell(this, [listener = _listener, event] { listener(event); });
  Engine::Workers::PostToMain(
      [tell, about = Engine::EnumName(event)] { LocalAdNetwork::Instance().Tell(about, tell).Detach(); });
}

Engine::Callback<> LocalAd::Telling(AdEvent event) {
  return {this, [this, event] { Tell(event); }};
}

}  // namespace Platform
