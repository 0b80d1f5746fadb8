/*
 * Declares the bridge to the Android consent plug-in, with simple questions answered directly and
 * three requests answered later by callback. Each kind of request has one slot for its callbacks,
 * so different kinds can wait side by side.
 */
#pragma once

#include "ads/consent/ConsentBridge.h"
#include "engine/base/Life.h"
#include "platform/bridge/BridgeValue.h"

namespace Ads {

// The consent plug-in on Android.
class UmpConsent final : public IConsentBridge, public Engine::Mortal {
 public:
  static constexpr const char* UmpConsentClassName = "com.brisoka.android.umpconsent.UmpConsent";
  static constexpr const char* ConsentCallbackJavaInterface =
      "com.brisoka.android.umpconsent.IUmpConsentCallbacks";

  void RequestConsentInfoUpdate(Engine::Callback<> onSuccess, ConsentFailure onFailure) override;
  void ShowPrivacyOptionsForm(Engine::Callback<> onSuccess, ConsentFailure onFailure) override;
  void LoadAndShowConsentFormIfRequired(Engine::Callback<> onSuccess, ConsentFailure onFailure) override;
  bool ArePrivacyOptionsRequired() override { return Call("arePrivacyOptionsRequired").As<bool>(); }
  bool CanRequestAds() override { return Call("canRequestAds").As<bool>(); }
  void Reset() override { Call("reset"); }
  void SetTestDevice(bool isTestDevice) override { Call("setTestDevice", {isTestDevice}); }
  bool IsTestDeviceEnabled() override { return Call("isTestDeviceEnabled").As<bool>(); }
  // This is the bridge's own ConsentStatus, found in the base class before the one in Ads.
  // UmpConsentProvider translates between them.
  ConsentStatus GetConsentStatus() override;

 private:
  struct Pending {
    std::string name;  // "InfoUpdate" is answered by onInfoUpdateSuccess or onInfoUpdateFailure
    Engine::Callback<> onSuccess;
    ConsentFailure onFailure;
  };

  Platform::BridgeValue Call(const char* operation, const Platform::BridgeValues& arguments = {});
  void Request(const char* operation, Pending& pending, Engine::Callback<> onSuccess,
               ConsentFailure onFailure);
  // Handles the answers of all three kinds, and has to run on the main thread.
  void OnAnswer(const std::string& callback, const Platform::BridgeValues& arguments);

  Platform::BridgeValue::Object _nativeClass;
  // The names are matched against the plug-in's callbacks: changing one here would leave its
  // requests unanswered.
  Pending _infoUpdate{"InfoUpdate"}, _showForm{"ShowForm"}, _loadAndShow{"LoadAndShow"};
};

}  // namespace Ads
