#include "platform/ads/LocalAd.h"

#include <cmath>
#include <utility>

#include "engine/base/Time.h"
#include "engine/flow/Workers.h"
#include "engine/objects/ObjectTemplate.h"
#include "platform/ads/LocalAdNetwork.h"
#include "platform/ads/TestAdPanel.h"

namespace Platform {

void LocalAd::Load() {
  if (!std::exchange(_isLoading, true)) Fetch(*this).Detach();
}

Engine::Task<void> LocalAd::Fetch(Engine::Ref<LocalAd> ad) {
  const double start = Engine::Time::UnscaledNow();
  LoadResult result;
  std::optional<TestCreative> creative;
  try {
    creative = co_await LocalAdNetwork::Instance().Serve(ad->_format, ad->_adUnitId);
  } catch (const Engine::IoError& error) {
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
  ad->_hasPaid = false;
  ad->RemoveView();
  ad->UpdateView();
}

void LocalAd::Show() {
  if (IsFullscreen(_format)) return Play();
  _isWanted = true;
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

void LocalAd::Play() {
  const bool fails = LocalAdNetwork::Instance().BehaviourOf(_format) == AdBehaviour::FailsToShow;
  if (!std::exchange(_isLoaded, false) || fails || TestAdPanel::OnScreen())
    return Tell(AdEvent::FailedToShow);

  TestAdPanel& panel = TestAdPanel::Show(*_creative, _format == AdFormat::Rewarded);
  panel.onClicked = Telling(AdEvent::Clicked);
  panel.onRewarded = Telling(AdEvent::Rewarded);
  panel.onClosed = Telling(AdEvent::Closed);
  Tell(AdEvent::Opened);
  Tell(AdEvent::Paid);
}

void LocalAd::UpdateView() {
  if (!_isWanted || !_isLoaded || _view) return;
  if (LocalAdNetwork::Instance().BehaviourOf(_format) == AdBehaviour::FailsToShow) return;

  _view = TestAdBanner::Show(*_creative, _format, _spot);
  _view->onClicked = {this, [this] {
                        Tell(AdEvent::Clicked);
                        Tell(AdEvent::Opened);
                      }};
  if (!std::exchange(_hasPaid, true)) Tell(AdEvent::Paid);
}

void LocalAd::RemoveView() {
  if (const auto view = std::exchange(_view, nullptr)) Engine::Destroy(&view->Object());
}

void LocalAd::Tell(AdEvent event) {
  Engine::Workers::PostToMain(Engine::Callback<>(this, [listener = _listener, event] { listener(event); }));
}

Engine::Callback<> LocalAd::Telling(AdEvent event) {
  return {this, [this, event] { Tell(event); }};
}

}  // namespace Platform
