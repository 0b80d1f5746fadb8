/*
 * Keeps one LocalAd for each pair of format and id, made when it is first needed, and turns its
 * events into the callbacks of the mediation. The same pair leads from an event back to its ad.
 * Once the SDK is up, an endless loop reloads those ads on screen that are set to refresh.
 */
#include "platform/ads/LocalMaxSdk.h"

#include "engine/base/Device.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "platform/ads/LocalAdNetwork.h"

namespace Platform {

MaxSdk& MaxSdk::Current() {
  return LocalMaxSdk::Instance();
}

LocalMaxSdk& LocalMaxSdk::Instance() {
  static Engine::RunLocal<LocalMaxSdk> instance;
  return *instance;
}

Engine::Task<void> LocalMaxSdk::ComeUp() {
  try {
    co_await Answer("InitializeSdk");
  } catch (const Engine::IoError&) {
    co_return;  // it stays down, and says so only through IsInitialized
  }
  _isInitialized = true;
  // The loop has no end, so nothing after this line would be reached.
  co_await RefreshBanners();
}

Engine::Task<void> LocalMaxSdk::RefreshBanners() {
  while (true) {
    co_await Engine::RealSeconds(RefreshSeconds);
    for (auto& [key, ad] : _ads) {
      // Goes straight to the ad, so a refresh isn't noted here as a "Load". If the last load is
      // still under way, this one does nothing.
      if (_refreshing.contains(key) && ad.IsOnScreen()) ad.Load();
    }
  }
}

void LocalMaxSdk::ShowMediationDebugger() {
  LocalAdNetwork::Instance().ShowReport("Mediation Debugger");
}

void LocalMaxSdk::Load(AdFormat format, Id id) {
  Note("Load " + id);
  Ad(format, id).Load();
}

bool LocalMaxSdk::IsReady(AdFormat format, Id id) const {
  // Looks without creating: asking about an unknown ad gives false and leaves the map as it is.
  const auto found = _ads.find({format, id});
  return found != _ads.end() && found->second.IsLoaded();
}

void LocalMaxSdk::SetAutoRefresh(AdFormat format, Id id, bool on) {
  NoteSwitch("SetAutoRefresh " + id, on);
  if (on) {
    _refreshing.insert({format, id});
  } else {
    _refreshing.erase({format, id});
  }
}

float LocalMaxSdk::ScreenDensity() const {
  return Engine::Device::Current().pixelsPerDp;
}

LocalAd& LocalMaxSdk::Ad(AdFormat format, Id id) {
  const Key key{format, id};
  // For a known key nothing is built, and the ad keeps its state and listener.
  return _ads.try_emplace(key, format, id, [this, key](AdEvent event) { Report(key, event); }).first->second;
}

void LocalMaxSdk::Report(const Key& key, AdEvent event) {
  // In the order of AdFormat, whose values are the indexes.
  constexpr const char* formatNames[] = {"BANNER", "MREC", "INTER", "REWARDED"};
  const auto& [format, id] = key;
  const LocalAd& ad = _ads.at(key);
  MaxCallback callback{.event = event,
                       .adUnitId = id,
                       .adFormat = formatNames[static_cast<int>(format)],
                       .networkName = LocalAdNetwork::Name,
                       .creativeId = ad.CreativeId(),
                       .revenue = static_cast<double>(LocalAdNetwork::PriceInMicros(format)) / 1e6,
                       .latency = ad.LastLoad().milliseconds,
                       .loadFailureInfo = ad.LastLoad().error};
  // Other events keep the callback's default code; a failure without NoFillError gets -1.
  if (event == AdEvent::FailedToLoad)
    callback.errorCode = ad.LastLoad().wasNoFill ? MaxCallback::NoFillCode : -1;
  _callbacks[format](callback);
}

}  // namespace Platform
