#pragma once

#include <atomic>

#include "engine/base/Callback.h"
#include "engine/base/Life.h"
#include "platform/bridge/BridgeValue.h"

namespace Ads::AdmobBridge {

inline constexpr const char* JavaPackage = "com.brisoka.android.admobmediation.";

// The plug-in's operations that concern the whole SDK. Its callbacks run on the plug-in's thread.
class QNAdmobMediation : public Engine::Mortal {
 public:
  using Failure = Engine::Callback<const std::string&>;

  std::string Version() const { return Call("AdmobSDKVersion").As<std::string>(); }
  std::string ImplementationVersion() const { return Call("ImplementationVersion").As<std::string>(); }
  virtual std::string AdaptersStatus();
  float DeviceDensity() const;
  bool IsInitialized() const { return _isInitialized; }

  void Initialize(bool isInOptInCountry, bool isConsentGiven, Engine::Callback<> onInitialized);
  void InitializeAmazonAps(const std::string& appId, const std::string& footerSlot,
                           const std::string& interstitialSlot, bool isPhone, const std::string& contentURL,
                           bool isTestMode);
  void UpdateConsentStatus(bool isInOptInCountry, bool isConsentGiven);
  void EnableTestMode(bool enabled) { Call("EnableTestMode", {enabled}); }
  void SetMuted(bool isMuted) { Call("setMuted", {isMuted}); }
  virtual void OpenAdInspector(Failure onAdInspectorFailedToOpen);

 private:
  static Platform::BridgeValue Call(const char* operation, const Platform::BridgeValues& arguments = {});
  void OnCall(const std::string& operation, const Platform::BridgeValues& arguments);

  std::atomic<bool> _isInitialized = false;
  // The latest of each; lists, since another thread reads them.
  Engine::CallbackList<> _onInitialized;
  Engine::CallbackList<const std::string&> _onAdInspectorFailedToOpen;
};

// The run's way to them.
class AdmobMediation final : public QNAdmobMediation {
 public:
  static AdmobMediation& Instance();

  std::string AdaptersStatus() override;                             // kept once there is one
  void OpenAdInspector(Failure onAdInspectorFailedToOpen) override;  // fails on the main thread

 private:
  std::string _adaptersStatus;
};

}  // namespace Ads::AdmobBridge
