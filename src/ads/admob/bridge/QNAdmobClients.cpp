/*
 * Drives the plug-in's Java objects through the bridge and turns their callbacks into C++ events.
 * Create makes the Java object together with a listener proxy, through which the plug-in's calls
 * come back to OnCall by name. Banners and fullscreen formats differ in how the Java object is
 * made. Without one, calls do nothing and give back an empty value.
 */
#include "ads/admob/bridge/QNAdmobClients.h"

#include <fmt/format.h>

#include "ads/admob/bridge/QNAdmobMediation.h"
#include "framework/Debug.h"
#include "framework/native/NativeAndroid.h"
#include "platform/bridge/Bridge.h"

namespace Ads::AdmobBridge {

using Platform::Bridge;
using Platform::BridgeValue;
using Platform::BridgeValues;

namespace {

// Ties a callback without arguments to its log line and to the event it raises.
struct PlainCallback {
  const char *operation, *logLine;
  Engine::CallbackList<> QNAdEvents::*event;
};

// The first column has to match the method names of the Java interfaces exactly. Failures and
// payments aren't listed, as they carry arguments that OnCall unpacks itself.
constexpr PlainCallback PlainCallbacks[] = {
    {"onAdLoaded", "onLoaded Callback", &QNAdEvents::OnAdLoaded},
    {"onAdOpened", "onAdOpened Callback", &QNAdEvents::OnAdOpening},
    {"onAdClosed", "onAdClosed Callback", &QNAdEvents::OnAdClosed},
    {"onAdClicked", "onClicked Callback.", &QNAdEvents::OnAdClicked},
    {"onAdImpressionRecorded", "onImpressionRecorded Callback.", &QNAdEvents::OnAdImpressionRecorded},
    {"onUserEarnedReward", "onOnUserEarnedReward Callback", &QNAdEvents::OnUserEarnedReward},
};

}  // namespace

void AQNAdmobClient::Create(const std::string& adUnitId) {
  // _native stays null then, and the later calls rely on that to do nothing.
  if (adUnitId.empty()) {
    Quillon::Debug::LogWarning(fmt::format("Could not create {}: null adUnitId", _kind.word));
    return;
  }
  // The Java side keeps the proxy and may call it after this client is gone; the weak reference
  // lets such a call fall away.
  const auto onCall = [weak = weak_from_this()](const std::string& operation, const BridgeValues& arguments) {
    if (const auto client = weak.lock()) client->OnCall(operation, arguments);
  };
  const std::string package = JavaPackage;
  const auto proxy = std::make_shared<const Platform::BridgeListener>(
      Platform::BridgeListener{package + _kind.callbackInterface, onCall});
  _native =
      MakeNative(package + _kind.className, {Quillon::NativeAndroid::CurrentActivity(), adUnitId, proxy});
}

void AQNAdmobClient::Destroy() {
  // Overwrites the event lists with empty ones before the Java object is told, so callbacks raised
  // by or after Destroy are still logged but reach no listener.
  static_cast<QNAdEvents&>(*this) = {};
  Call("Destroy");
}

std::string AQNAdmobClient::GetMediationAdapterClassName() const {
  return Ask<std::string>("GetMediationAdapterClassName");
}

BridgeValue AQNAdmobClient::Call(const char* operation, const BridgeValues& arguments) const {
  return _native ? Bridge::Current().Call(_native, operation, arguments) : BridgeValue();
}

// Arguments go by position: a failure has its reason at 0, a payment its precision at 0, the
// amount at 1 and the currency at 2. A shorter list makes at() throw. An operation that is known
// nowhere is ignored.
void AQNAdmobClient::OnCall(const std::string& operation, const BridgeValues& arguments) {
  const auto log = [this](const std::string& line) { Quillon::Debug::Log(_kind.logName + (": " + line)); };
  if (operation == "onAdFailedToLoad") {
    const auto& reason = arguments.at(0).As<std::string>();
    log("onFailed Callback: " + reason);
    OnAdFailedToLoad(reason);
  } else if (operation == "onPaidEvent") {
    const auto micros = arguments.at(1).As<std::int64_t>();
    const auto& currency = arguments.at(2).As<std::string>();
    log(fmt::format("onPaid Callback. Precision: {}, valueInMicro: {}, currencyCode: {}",
                    arguments.at(0).As<int>(), micros, currency));
    OnPaidEvent(micros, currency);
  }
  for (const PlainCallback& callback : PlainCallbacks) {
    if (operation != callback.operation) continue;
    log(callback.logLine);
    (this->*callback.event)();
  }
}

BridgeValue::Object AQNAdmobBannerClient::MakeNative(const std::string& className,
                                                     BridgeValues arguments) const {
  const BridgeValue::Object banner = Bridge::Current().Create(className);
  // A banner is constructed empty and gets its arguments through Initialize, where this flag has
  // to follow the activity, the unit id and the proxy.
  arguments.emplace_back(_followsActivity);
  Bridge::Current().Call(banner, "Initialize", arguments);
  return banner;
}

BridgeValue::Object AQNAdmobFullscreenClient::MakeNative(const std::string& className,
                                                         BridgeValues arguments) const {
  return Bridge::Current().Create(className, arguments);
}

void AQNAdmobFullscreenClient::Show() {
  // Without a Java object nothing can open, so no closing would ever be reported. One is made up
  // through OnCall, which logs and raises it like a real one, and whoever waits for the end of the
  // advertisement goes on.
  _native ? AQNAdmobClient::Show() : OnCall("onAdClosed", {});
}

}  // namespace Ads::AdmobBridge
