/*
 * Sends the operations that concern the whole SDK over the bridge, to plug-in classes addressed by
 * name, and hears back through OnCall. Initialize hands the plug-in a proxy that leads to OnCall,
 * which sets the flag and runs the stored callbacks. A failure of the ad inspector returns the
 * same way, so Initialize must come before OpenAdInspector for that failure to be heard.
 * AdmobMediation adds the run's single instance, a remembered adapters status and the hop to the
 * main thread.
 */
#include "ads/admob/bridge/QNAdmobMediation.h"

#include "engine/base/Run.h"
#include "framework/extensions/ActionExtensions.h"
#include "framework/native/NativeAndroid.h"
#include "platform/bridge/Bridge.h"

namespace Ads::AdmobBridge {

using Platform::Bridge;
using Platform::BridgeValue;
using Platform::BridgeValues;
using Quillon::NativeAndroid;

BridgeValue QNAdmobMediation::Call(const char* operation, const BridgeValues& arguments) {
  return Bridge::Current().Call(std::string(JavaPackage) + "QNAdmobMediation", operation, arguments);
}

std::string QNAdmobMediation::AdaptersStatus() {
  const BridgeValue status = Call("AdaptersStatus");
  // Null becomes empty text, which AdmobMediation takes as not known yet.
  return status.IsNull() ? "" : status.As<std::string>();
}

// Goes from the activity to its resources to the display metrics, where density is a field and so
// is read with Get. It is the number of pixels to one density-independent pixel: at 2.0, 100 of
// those are 200 pixels.
float QNAdmobMediation::DeviceDensity() const {
  Bridge& bridge = Bridge::Current();
  const auto resources =
      bridge.Call(NativeAndroid::CurrentActivity(), "getResources").As<BridgeValue::Object>();
  const auto metrics = bridge.Call(resources, "getDisplayMetrics").As<BridgeValue::Object>();
  return bridge.Get(metrics, "density").As<float>();
}

void QNAdmobMediation::Initialize(bool isInOptInCountry, bool isConsentGiven,
                                  Engine::Callback<> onInitialized) {
  // The flag and the callback are set before the plug-in is called, because its answer comes on
  // another thread and may arrive before Call returns. Resetting the flag afterwards could wipe
  // out that answer.
  _isInitialized = false;
  // Clearing first keeps only the latest callback; otherwise a second Initialize would run the
  // first one's callback again.
  _onInitialized.Clear();
  _onInitialized.Add(std::move(onInitialized));
  const auto proxy = std::make_shared<const Platform::BridgeListener>(Platform::BridgeListener{
      std::string(JavaPackage) + "IQNMediationCallbacks",
      Engine::Callback<const std::string&, const BridgeValues&>(this, &QNAdmobMediation::OnCall)});
  Call("Initialize", {NativeAndroid::CurrentActivity(), isInOptInCountry, isConsentGiven, proxy});
}

void QNAdmobMediation::InitializeAmazonAps(const std::string& appId, const std::string& footerSlot,
                                           const std::string& interstitialSlot, bool isPhone,
                                           const std::string& contentURL, bool isTestMode) {
  Call("InitializeAmazonAPS", {NativeAndroid::CurrentActivity(), appId, footerSlot, interstitialSlot, isPhone,
                               contentURL, isTestMode});
}

void QNAdmobMediation::UpdateConsentStatus(bool isInOptInCountry, bool isConsentGiven) {
  // Uses the bridge directly, since Call addresses only the class QNAdmobMediation.
  Bridge::Current().Call(std::string(JavaPackage) + "AdmobMediationConsentUtil", "updateConsent",
                         {NativeAndroid::CurrentActivity(), isInOptInCountry, isConsentGiven});
}

void QNAdmobMediation::OpenAdInspector(Failure onAdInspectorFailedToOpen) {
  _onAdInspectorFailedToOpen.Clear();
  _onAdInspectorFailedToOpen.Add(std::move(onAdInspectorFailedToOpen));
  Call("openAdInspector", {NativeAndroid::CurrentActivity()});
}

void QNAdmobMediation::OnCall(const std::string& operation, const BridgeValues& arguments) {
  // Names are compared to the letter, case included; other operations are ignored.
  if (operation == "OnMediationInitialized") {
    // Set before the callbacks run, so that one asking IsInitialized gets true.
    _isInitialized = true;
    _onInitialized();
  } else if (operation == "onAdInspectorFailedToOpen") {
    _onAdInspectorFailedToOpen(arguments.at(0).As<std::string>());
  }
}

AdmobMediation& AdmobMediation::Instance() {
  static Engine::RunLocal<AdmobMediation> instance;
  return *instance;
}

std::string AdmobMediation::AdaptersStatus() {
  // Only text is kept: after an empty answer the next call asks again, and once there is text
  // later changes go unseen. The qualified name matters, as a plain call would come back to this
  // override without end.
  if (_adaptersStatus.empty()) _adaptersStatus = QNAdmobMediation::AdaptersStatus();
  return _adaptersStatus;
}

void AdmobMediation::OpenAdInspector(Failure onAdInspectorFailedToOpen) {
  // The lambda holds its own copy of the callback, since the failure may arrive after this call
  // has returned.
  QNAdmobMediation::OpenAdInspector([onAdInspectorFailedToOpen](const std::string& error) {
    ::Extensions::ActionExtensions::InvokeOnMainThread(onAdInspectorFailedToOpen, error);
  });
}

}  // namespace Ads::AdmobBridge
