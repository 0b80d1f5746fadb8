/*
 * Carries consent requests to the Android plug-in and its answers back. Request stores the two
 * callbacks under their kind and hands the plug-in a listener; OnAnswer later finds the kind by
 * the name of the callback and runs one of the two. Questions with a direct result go through Call
 * alone.
 */
#include "ads/consent/UmpConsent.h"

#include <utility>

#include "core/threading/ThreadManager.h"
#include "framework/Debug.h"
#include "platform/bridge/Bridge.h"

namespace Ads {

void UmpConsent::RequestConsentInfoUpdate(Engine::Callback<> onSuccess, ConsentFailure onFailure) {
  Request("requestConsentInfoUpdate", _infoUpdate, onSuccess, onFailure);
}

void UmpConsent::ShowPrivacyOptionsForm(Engine::Callback<> onSuccess, ConsentFailure onFailure) {
  Request("showPrivacyOptionsForm", _showForm, onSuccess, onFailure);
}

void UmpConsent::LoadAndShowConsentFormIfRequired(Engine::Callback<> onSuccess, ConsentFailure onFailure) {
  Request("loadAndShowConsentFormIfRequired", _loadAndShow, onSuccess, onFailure);
}

IConsentBridge::ConsentStatus UmpConsent::GetConsentStatus() {
  // The plug-in's number is cast unchecked, so the enum's values have to match it.
  return static_cast<ConsentStatus>(Call("getConsentStatus").As<std::int32_t>());
}

Platform::BridgeValue UmpConsent::Call(const char* operation, const Platform::BridgeValues& arguments) {
  Platform::Bridge& bridge = Platform::Bridge::Current();
  // The native object is made on the first call and serves all later ones.
  if (!_nativeClass) _nativeClass = bridge.Create(UmpConsentClassName);
  return bridge.Call(_nativeClass, operation, arguments);
}

void UmpConsent::Request(const char* operation, Pending& pending, Engine::Callback<> onSuccess,
                         ConsentFailure onFailure) {
  // Stored before the call, so that even a quick answer finds them. A second request of the same
  // kind replaces the callbacks of the first.
  pending.onSuccess = std::move(onSuccess);
  pending.onFailure = std::move(onFailure);
  const Engine::Callback<const std::string&, const Platform::BridgeValues&> answer(this,
                                                                                   &UmpConsent::OnAnswer);
  const auto onCall = [answer](const std::string& callback, const Platform::BridgeValues& arguments) {
    // Brings the answer to the main thread, where the pending callbacks are then read and run.
    QuillonCore::ThreadManager::RunOnMainThread([=] { answer(callback, arguments); });
  };
  Call(operation, {std::make_shared<const Platform::BridgeListener>(
                      Platform::BridgeListener{ConsentCallbackJavaInterface, onCall})});
}

void UmpConsent::OnAnswer(const std::string& callback, const Platform::BridgeValues& arguments) {
  for (Pending* pending : {&_infoUpdate, &_showForm, &_loadAndShow}) {
    // onShowFormSuccess matches ShowForm alone. A name that matches no kind is ignored.
    if (!callback.starts_with("on" + pending->name)) continue;
    // Taken first: a callback may make the next request of its kind.
    const Pending taken = std::exchange(*pending, Pending{pending->name});
    if (callback.ends_with("Success")) {
      Quillon::Debug::Log("UmpConsent." + taken.name + ": onSuccess");
      taken.onSuccess();
    } else {
      // Every other ending counts as a failure, and its first argument must be the reason.
      const std::string& reason = arguments.at(0).As<std::string>();
      Quillon::Debug::Log("UmpConsent." + taken.name + ": onError: " + reason);
      taken.onFailure(reason);
    }
  }
}

}  // namespace Ads
