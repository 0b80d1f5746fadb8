/*
 * Answers the bridge calls meant for the AdMob plug-in and turns the events of local ads into the
 * plug-in's callbacks. AnswerOn has to register the reactions first; a constructor call then makes
 * a PluginAd, its "Initialize" brings the listener and the LocalAd, and later operations go to
 * that ad. The mediation has a listener of its own, which hears that it is up or that the
 * inspector didn't open. Callbacks run on another thread while the calling one waits.
 */
#include "platform/ads/LocalAdmobPlugin.h"

#include <future>
#include <system_error>

#include "engine/base/Device.h"
#include "engine/base/Run.h"
#include "platform/ads/LocalAd.h"
#include "platform/ads/LocalAdNetwork.h"
#include "platform/bridge/LocalBridge.h"

namespace Platform {

namespace {

// The frame waits for that thread, so that callbacks keep their order and a run can be repeated. When the
// system gives none, this one calls.
void CallOnPluginThread(const BridgeValue::Listener& listener, const char* operation,
                        const BridgeValues& arguments = {}) {
  if (!listener) return;
  // It can refer to the arguments because done.get() waits for the thread before this function
  // returns.
  const auto call = [&] { listener->onCall(operation, arguments); };
  std::future<void> done;
  try {
    // The policy must be async: a deferred call would run in get(), on the waiting thread.
    done = std::async(std::launch::async, call);
  } catch (const std::system_error&) {
    return call();
  }
  // Also throws here what the listener threw over there.
  done.get();
}

// The plug-in's object for one advertisement. It counts in pixels.
class PluginAd final : public LocalObject {
 public:
  PluginAd(const std::string& className, AdFormat format) : LocalObject(className), _format(format) {}

  // Questions come first and work without an ad too: before "Initialize" and after "Destroy"
  // nothing is loaded, while the sizes depend on the format alone.
  BridgeValue Answer(const std::string& operation, const BridgeValues& arguments) override {
    const float density = Engine::Device::Current().pixelsPerDp;
    if (operation == "IsLoaded") return _ad && _ad->IsLoaded();
    // At a density of 2.5, a width of 320 dp would be 800 pixels.
    if (operation == "GetWidthInPixels") return TestAdBanner::SizeInDp(_format).x * density;
    if (operation == "GetHeightInPixels") return TestAdBanner::SizeInDp(_format).y * density;
    if (operation == "GetMediationAdapterClassName")
      return _ad && !_ad->CreativeId().empty() ? BridgeValue(LocalAdNetwork::Name) : nullptr;

    if (operation == "Initialize") {
      // The listener is set before there is an ad that could report to it. A repeated "Initialize"
      // replaces the ad, which ends the former one.
      _listener = arguments.at(2).As<BridgeValue::Listener>();
      _ad.emplace(_format, arguments.at(1).As<std::string>(), [this](AdEvent event) { Report(event); });
    } else if (operation == "Destroy") {
      _ad.reset();
    } else if (_ad) {
      // Without an ad, commands are dropped silently, unknown ones included.
      Command(operation, arguments);
    }
    return nullptr;
  }

 private:
  void Command(const std::string& operation, const BridgeValues& arguments) {
    // Two arguments are a point in pixels, from which the insets are taken before it is converted
    // to dp. With insets of 0 and 60 and a density of 3, (30, 360) becomes (10, 100). The
    // operation itself still follows, so a "Show" with a point moves the ad and then shows it.
    if (arguments.size() == 2) {
      const Engine::Device& device = Engine::Device::Current();
      const Engine::Vector2 pixels(arguments[0].As<int>() - device.insets.left,
                                   arguments[1].As<int>() - device.insets.top);
      _ad->MoveTo({AdSpot::Edge::None, pixels / device.pixelsPerDp});
    }
    if (operation == "Load") return _ad->Load();
    if (operation == "Show") return _ad->Show();
    if (operation == "Hide") return _ad->Hide();
    if (operation == "SetPositionTop") return _ad->MoveTo({AdSpot::Edge::Top});
    if (operation == "SetPositionBottom") return _ad->MoveTo({AdSpot::Edge::Bottom});
    // "SetPosition" has done its work above; other names that get this far are unknown.
    if (operation != "SetPosition") throw BridgeError("The platform has no " + className + "." + operation);
  }

  void Report(AdEvent event) const {
    constexpr int precise = 3;
    switch (event) {
      case AdEvent::Loaded:
        return CallOnPluginThread(_listener, "onAdLoaded");
      case AdEvent::FailedToLoad:
        return CallOnPluginThread(_listener, "onAdFailedToLoad", {_ad->LastLoad().error});
      case AdEvent::Opened:
        return CallOnPluginThread(_listener, "onAdOpened");
      case AdEvent::Paid:
        // One event becomes two callbacks, the impression before its price. For an interstitial
        // the second carries 3, 12'000 and "USD".
        CallOnPluginThread(_listener, "onAdImpressionRecorded");
        return CallOnPluginThread(_listener, "onPaidEvent",
                                  {precise, LocalAdNetwork::PriceInMicros(_format), "USD"});
      case AdEvent::Clicked:
        return CallOnPluginThread(_listener, "onAdClicked");
      case AdEvent::Rewarded:
        return CallOnPluginThread(_listener, "onUserEarnedReward");
      // A failed showing is reported as closed, so a caller that waits for the end goes on in
      // either case.
      case AdEvent::FailedToShow:
      case AdEvent::Closed:
        return CallOnPluginThread(_listener, "onAdClosed");
    }
  }

  AdFormat _format;
  BridgeValue::Listener _listener;
  std::optional<LocalAd> _ad;
};

void OfferPluginAd(LocalBridge& bridge, const char* name, AdFormat format) {
  const std::string className = std::string(LocalAdmobPlugin::Package) + name;
  // The reaction runs after this function has returned, so it captures copies.
  bridge.SetReaction(className, LocalBridge::Constructor, [=](const BridgeValues& arguments) {
    const auto ad = std::make_shared<PluginAd>(className, format);
    // Full-screen classes get their ad unit and listener with the constructor, in the places where
    // "Initialize" has them. The others stay without an ad until "Initialize" is called.
    if (IsFullscreen(format)) ad->Answer("Initialize", arguments);
    return BridgeValue::Object(ad);
  });
}

}  // namespace

LocalAdmobPlugin& LocalAdmobPlugin::Instance() {
  static Engine::RunLocal<LocalAdmobPlugin> instance;
  return *instance;
}

void LocalAdmobPlugin::AnswerOn(LocalBridge& bridge) {
  const std::string mediation = std::string(Package) + "QNAdmobMediation";
  bridge.SetAnswer(mediation, "AdmobSDKVersion", "1.0 (local)");
  bridge.SetAnswer(mediation, "ImplementationVersion", "1.0 (local)");
  bridge.SetAnswer(mediation, "AdaptersStatus", std::string(LocalAdNetwork::Name) + ": READY");
  // Accepted without any effect.
  for (const char* setting : {"InitializeAmazonAPS", "EnableTestMode", "setMuted"})
    bridge.SetAnswer(mediation, setting, nullptr);
  bridge.SetAnswer(std::string(Package) + "AdmobMediationConsentUtil", "updateConsent", nullptr);
  bridge.SetReaction(mediation, "Initialize", [](const BridgeValues& arguments) {
    // Kept before ComeUp starts, because that calls it in the end.
    Instance()._listener = arguments.at(3).As<BridgeValue::Listener>();
    Instance().ComeUp().Detach();
    return nullptr;
  });
  bridge.SetReaction(mediation, "openAdInspector", [](const BridgeValues&) {
    Instance().OpenInspector().Detach();
    return nullptr;
  });

  OfferPluginAd(bridge, "QNAdmobFooter", AdFormat::Banner);
  OfferPluginAd(bridge, "QNAdmobMrec", AdFormat::MediumRectangle);
  OfferPluginAd(bridge, "QNAdmobInterstitial", AdFormat::Interstitial);
  OfferPluginAd(bridge, "QNAdmobRewarded", AdFormat::Rewarded);
}

Engine::Task<void> LocalAdmobPlugin::ComeUp() {
  try {
    // Needs no network, unlike the inspector, so the plug-in also comes up offline.
    co_await Answer("Initialize");
  } catch (const Engine::IoError&) {
    co_return;  // the plug-in has no callback for that
  }
  co_await Tell("Initialized", [this] { CallOnPluginThread(_listener, "OnMediationInitialized"); });
}

Engine::Task<void> LocalAdmobPlugin::OpenInspector() {
  try {
    co_await AnswerOnline("Ad Inspector");
    // A report that opens has no callback; only the failure below reaches the listener.
    LocalAdNetwork::Instance().ShowReport("Ad Inspector");
  } catch (const Engine::IoError& error) {
    CallOnPluginThread(_listener, "onAdInspectorFailedToOpen", {error.what()});
  }
}

}  // namespace Platform
