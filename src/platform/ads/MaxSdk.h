#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Callback.h"
#include "platform/ads/AdFormat.h"

namespace Platform {

struct MaxCallback {
  static constexpr int NoFillCode = 204;

  AdEvent event = AdEvent::Loaded;
  std::string adUnitId, adFormat, networkName, creativeId;
  double revenue = 0;        // dollars
  std::int64_t latency = 0;  // milliseconds
  int errorCode = 0;
  std::string loadFailureInfo;
};

// The MAX mediation. It takes loads while it is still coming up; places and sizes are in dp.
class MaxSdk {
 public:
  using Id = const std::string&;  // of an ad unit

  static MaxSdk& Current();
  virtual ~MaxSdk() = default;

  // Of all units of a format; now and then not on the main thread.
  virtual Engine::CallbackList<const MaxCallback&>& Callbacks(AdFormat format) = 0;

  virtual void SetSdkKey(const std::string& key) = 0;
  virtual void SetUserId(const std::string& id) = 0;
  virtual void SetHasUserConsent(bool has) = 0;
  virtual void SetDoNotSell(bool doNotSell) = 0;
  virtual void SetMuted(bool muted) = 0;
  virtual void SetVerboseLogging(bool on) = 0;
  virtual void SetCreativeDebuggerEnabled(bool on) = 0;
  virtual void InitializeSdk() = 0;
  virtual bool IsInitialized() const = 0;
  virtual std::string Version() const = 0;
  virtual void ShowMediationDebugger() = 0;

  virtual void SetLocalExtraParameter(AdFormat format, Id id, const std::string& key,
                                      const std::string& value) = 0;
  virtual void Load(AdFormat format, Id id) = 0;
  virtual bool IsReady(AdFormat format, Id id) const = 0;
  virtual void Show(AdFormat format, Id id) = 0;

  // Banners and medium rectangles.
  virtual void CreateView(AdFormat format, Id id, const AdSpot& spot) = 0;
  virtual void SetBackgroundColor(Id id, Engine::Color color) = 0;
  virtual void Move(AdFormat format, Id id, const AdSpot& spot) = 0;
  virtual void Hide(AdFormat format, Id id) = 0;
  virtual void DestroyView(AdFormat format, Id id) = 0;
  virtual void SetAutoRefresh(AdFormat format, Id id, bool on) = 0;
  virtual float AdaptiveBannerHeight() const = 0;  // for the whole width
  virtual float ScreenDensity() const = 0;
};

}  // namespace Platform
