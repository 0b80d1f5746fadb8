/*
 * Wraps the plug-in's advertisement objects and forwards operations to them by name. A concrete
 * class supplies little more than a Kind of names; the base keeps the native object and sends
 * operations through Call, while the banner and fullscreen branches each build that object in
 * their own MakeNative. Callers subscribe to the event lists inherited from QNAdEvents. Create
 * comes first, then Load, then Show, since without a native object there is nothing to load or
 * show.
 */
#pragma once

#include <memory>

#include "engine/base/Callback.h"
#include "platform/bridge/BridgeValue.h"

namespace Ads::AdmobBridge {

// Raised on the plug-in's thread.
struct QNAdEvents {
  Engine::CallbackList<> OnAdLoaded, OnAdOpening, OnAdClosed, OnAdClicked, OnAdImpressionRecorded;
  Engine::CallbackList<> OnUserEarnedReward;  // of videos
  Engine::CallbackList<const std::string&> OnAdFailedToLoad;
  // 2500 with USD means 0.0025 dollars.
  Engine::CallbackList<std::int64_t, const std::string&> OnPaidEvent;  // millionths, currency
};

// Owns one advertisement object of the plug-in. Without one, calls do nothing. Make it with make_shared.
class AQNAdmobClient : public QNAdEvents, public std::enable_shared_from_this<AQNAdmobClient> {
 public:
  virtual ~AQNAdmobClient() = default;

  // A constructor could not do this work: there MakeNative would not reach the subclass's
  // override, and shared_from_this would have no owner to share yet.
  void Create(const std::string& adUnitId);
  void Load() { Call("Load"); }
  virtual void Show() { Call("Show"); }
  void Destroy();
  std::string GetMediationAdapterClassName() const;

 protected:
  struct Kind {
    // Bare pointers, not copies: the text must outlive the client, as the string literals passed
    // by the subclasses here do.
    const char *className, *callbackInterface;  // in the plug-in's package
    const char *word, *logName;
  };

  explicit AQNAdmobClient(const Kind& kind) : _kind(kind) {}

  // From activity, unit id and proxy.
  virtual Platform::BridgeValue::Object MakeNative(const std::string& className,
                                                   Platform::BridgeValues arguments) const = 0;
  // Const so that the getters can use it, although an operation such as Show changes the native
  // object.
  Platform::BridgeValue Call(const char* operation, const Platform::BridgeValues& arguments = {}) const;
  void OnCall(const std::string& operation, const Platform::BridgeValues& arguments);

  template <class T>
  T Ask(const char* operation) const {
    // A null answer becomes T(), so IsLoaded reads false and the banner sizes read 0 instead of As
    // being applied to null.
    const Platform::BridgeValue answer = Call(operation);
    return answer.IsNull() ? T() : answer.As<T>();
  }

  Platform::BridgeValue::Object _native;

 private:
  const Kind _kind;
};

// Places and sizes are in pixels.
class AQNAdmobBannerClient : public AQNAdmobClient {
 public:
  void PutOnTop() { Call("SetPositionTop"); }
  void PutOnBottom() { Call("SetPositionBottom"); }
  void SetPosition(int x, int y) { Call("SetPosition", {x, y}); }
  void Hide() { Call("Hide"); }
  float GetHeightInPixels() const { return Ask<float>("GetHeightInPixels"); }
  float GetWidthInPixels() const { return Ask<float>("GetWidthInPixels"); }

 protected:
  AQNAdmobBannerClient(const char* className, bool registerAsActivityLifecycleCallbacks)
      : AQNAdmobClient({className, "IQNAdCallback", "Banner", "AQNAdmobBannerClient"}),
        _followsActivity(registerAsActivityLifecycleCallbacks) {}

 private:
  Platform::BridgeValue::Object MakeNative(const std::string& className,
                                           Platform::BridgeValues arguments) const final;

  // Set once by the subclass: true for the footer, false for the mrec.
  const bool _followsActivity;
};

class QNAdmobFooterClient final : public AQNAdmobBannerClient {
 public:
  QNAdmobFooterClient() : AQNAdmobBannerClient("QNAdmobFooter", true) {}
};

class QNAdmobMrecClient final : public AQNAdmobBannerClient {
 public:
  QNAdmobMrecClient() : AQNAdmobBannerClient("QNAdmobMrec", false) {}

  using AQNAdmobBannerClient::Show;
  // Declaring this overload would hide the inherited Show(); the using line keeps both callable.
  // Both reach the plug-in under one name and differ only in their arguments.
  void Show(int x, int y) { Call("Show", {x, y}); }
};

class AQNAdmobFullscreenClient : public AQNAdmobClient {
 public:
  // No flag is kept here: each call asks the plug-in afresh.
  bool IsLoaded() const { return Ask<bool>("IsLoaded"); }
  void Show() final;  // without an object it closes at once: the caller always sees the end

 protected:
  using AQNAdmobClient::AQNAdmobClient;

 private:
  Platform::BridgeValue::Object MakeNative(const std::string& className,
                                           Platform::BridgeValues arguments) const final;
};

class QNAdmobInterstitialClient final : public AQNAdmobFullscreenClient {
 public:
  QNAdmobInterstitialClient()
      : AQNAdmobFullscreenClient(
            {"QNAdmobInterstitial", "IQNAdCallback", "Interstitial", "Ads Interstitial"}) {}
};

// Differs from the interstitial only in its Kind, above all in the callback interface it names.
class QNAdmobRewardedClient final : public AQNAdmobFullscreenClient {
 public:
  QNAdmobRewardedClient()
      : AQNAdmobFullscreenClient({"QNAdmobRewarded", "IQNRewardAdCallback", "Rewarded", "Ads Rewarded"}) {}
};

}  // namespace Ads::AdmobBridge
