/*
 * Adapts the bridge's AdMob clients to the contracts that the ad units use. Relay holds a native
 * client, forwards the unit's calls to it and raises its events again on the main thread; the
 * classes below add what a format needs beyond that. Events come in on the plug-in's thread, so a
 * handler locks the relay for as long as it runs and leaves the unit's listeners to the main
 * thread. A relay must be owned by a shared_ptr before Connect, which MakeRelay sees to.
 */
#include "ads/admob/Clients.h"

#include <concepts>
#include <functional>

#include "ads/admob/bridge/QNAdmobClients.h"
#include "framework/Debug.h"
#include "framework/extensions/ActionExtensions.h"

namespace Ads::Admob {

namespace {

using MainThread = ::Extensions::ActionExtensions;

// Contract is the interface the unit sees, Native the bridge's class behind it. The shared code is
// written once for all formats, and calls that only some contracts have are chosen at compile
// time.
template <class Contract, class Native>
class Relay : public Contract, public std::enable_shared_from_this<Relay<Contract, Native>> {
 public:
  Relay(const char* name, std::string adUnitId, std::string amazonId)
      : _name(name), _adUnitId(std::move(adUnitId)), _amazonId(std::move(amazonId)) {}

  std::string AdUnitId() const final { return _adUnitId; }
  std::string AmazonAdUnitId() const final { return _amazonId; }
  std::string MediationAdapterClassName() const final { return _client->GetMediationAdapterClassName(); }

  // Can't be part of the constructor: weak_from_this is empty until a shared_ptr owns the object,
  // and listeners added then would find nothing to lock.
  void Connect() {
    _client->Create(_adUnitId);
    Listen(_client->OnAdLoaded, &Relay::HandleLoaded);
    Listen(_client->OnAdFailedToLoad, &Relay::HandleFailedToLoad);
    Listen(_client->OnPaidEvent, &Relay::HandlePaid);
    PassOn(_client->OnAdOpening, "Opening", this->OnAdOpening);
    PassOn(_client->OnAdClicked, "Clicked", this->OnAdClicked);
    PassOn(_client->OnAdImpressionRecorded, "ImpressionRecorded", this->OnAdImpressionRecorded);
    // Decided at compile time, so a contract that isn't a fullscreen one needs no OnAdClosed for
    // this to compile. The reward event below is treated the same way.
    if constexpr (std::derived_from<Contract, IFullscreenAdClient>)
      PassOn(_client->OnAdClosed, "Closed", this->OnAdClosed);
    if constexpr (std::derived_from<Contract, IRewardedAdClient>)
      PassOn(_client->OnUserEarnedReward, "EarnedReward", this->OnUserEarnedReward);
  }

  void LoadAd() final {
    Breadcrumb("Load request");
    _client->Load();
  }

  using Contract::Show;
  // Final for all formats; the using-declaration above keeps the contract's other overloads of
  // Show visible beside it.
  void Show() final {
    Breadcrumb("Show " + MediationAdapterClassName());
    _client->Show();
  }

  // What is already on its way to the main thread still arrives.
  void Destroy() final {
    Breadcrumb("Destroy");
    _client->Destroy();
  }

 protected:
  // The inner parentheses matter: _name is a plain pointer, and adding a literal to it directly
  // wouldn't compile. A line reads "FooterClient Ad Load request".
  void Breadcrumb(const std::string& text) const { Quillon::Debug::LogBreadcrumb(_name + (" Ad " + text)); }

  // Shared, because the native client hands out weak references to itself when it is created.
  const std::shared_ptr<Native> _client = std::make_shared<Native>();

 private:
  // The plug-in's thread holds the client while it is in a handler.
  template <class... Args, class Handler>
  void Listen(Engine::CallbackList<Args...>& event, Handler handler) {
    // A strong reference would close a circle, from relay to client to listener and back, and
    // neither would be freed. Once the relay is gone the event is dropped.
    event.Add([weak = this->weak_from_this(), handler](Args... args) {
      if (const auto self = weak.lock()) std::invoke(handler, *self, args...);
    });
  }

  void PassOn(Engine::CallbackList<>& from, const char* breadcrumb, Engine::CallbackList<>& to) {
    // The captured reference is to a list inside the relay itself, so it is valid whenever the
    // handler runs, as the relay is locked then.
    Listen(from, [breadcrumb, &to](Relay& self) {
      self.Breadcrumb(breadcrumb);
      MainThread::InvokeOnMainThread(to);
    });
  }

  // The plug-in tells neither times nor creatives, nor a missing fill from a failure.
  void HandleLoaded() {
    Breadcrumb("Loaded " + MediationAdapterClassName());
    MainThread::InvokeOnMainThread(this->OnAdLoaded, -1, "");
  }

  void HandleFailedToLoad(const std::string& error) {
    Breadcrumb("FailedToLoad: " + error);
    MainThread::InvokeOnMainThread(this->OnAdFailedToLoad, error, -1, false);
  }

  void HandlePaid(std::int64_t micros, const std::string& currency) {
    Breadcrumb("Paid");
    // The amount stays in millionths of the currency unit: 2500 with "USD" is 0.0025 dollars. The
    // adapter's name is read now, before the hand-over, so it belongs to the advertisement that
    // was paid for.
    MainThread::InvokeOnMainThread(this->OnPaidEvent, micros, currency, MediationAdapterClassName(),
                                   _adUnitId);
  }

  const char* _name;
  const std::string _adUnitId, _amazonId;
};

// Adds position, size and hiding for the two banner formats. The base depends on template
// parameters, so its members are reached through this->.
template <class Contract, class Native>
class BannerRelay : public Relay<Contract, Native> {
 public:
  using Relay<Contract, Native>::Relay;

  void PutOnTop() final { this->_client->PutOnTop(); }
  void PutOnBottom() final { this->_client->PutOnBottom(); }
  float GetHeightInPixels() const final { return this->_client->GetHeightInPixels(); }
  float GetWidthInPixels() const final { return this->_client->GetWidthInPixels(); }

  void Hide() final {
    this->Breadcrumb("Hide");
    this->_client->Hide();
  }
};

// Testers see these names.
namespace Relays {

class FooterClient final : public BannerRelay<IBannerAdClient, AdmobBridge::QNAdmobFooterClient> {
 public:
  using BannerRelay::BannerRelay;
};

class MrecClient final : public BannerRelay<IMrecAdClient, AdmobBridge::QNAdmobMrecClient> {
 public:
  using BannerRelay::BannerRelay;
  using BannerRelay::Show;

  void SetPosition(int x, int y) override { _client->SetPosition(x, y); }

  // Declaring this overload would hide the inherited Show() without the using-declaration above.
  // It goes straight to the native client, so it leaves its own breadcrumb.
  void Show(int x, int y) override {
    Breadcrumb("Show " + MediationAdapterClassName());
    _client->Show(x, y);
  }
};

class InterstitialClient final : public Relay<IFullscreenAdClient, AdmobBridge::QNAdmobInterstitialClient> {
 public:
  using Relay::Relay;
  bool IsLoaded() const override { return _client->IsLoaded(); }
};

class RewardedClient final : public Relay<IRewardedAdClient, AdmobBridge::QNAdmobRewardedClient> {
 public:
  using Relay::Relay;
  bool IsLoaded() const override { return _client->IsLoaded(); }
  std::int64_t AdRevenue() const override { return 0; }  // the plug-in doesn't tell it beforehand
};

}  // namespace Relays

template <class Client>
std::shared_ptr<Client> MakeRelay(const char* name, const std::string& adUnitId,
                                  const std::string& amazonId) {
  const auto client = std::make_shared<Client>(name, adUnitId, amazonId);
  // The listeners are in place before the caller gets the client, so the first load can't finish
  // unheard.
  client->Connect();
  return client;
}

}  // namespace

std::shared_ptr<IBannerAdClient> FooterClient::Create(const std::string& adUnitId,
                                                      const std::string& amazonId) {
  return MakeRelay<Relays::FooterClient>("FooterClient", adUnitId, amazonId);
}

std::shared_ptr<IMrecAdClient> MrecClient::Create(const std::string& adUnitId, const std::string& amazonId) {
  return MakeRelay<Relays::MrecClient>("MrecClient", adUnitId, amazonId);
}

// CreateFast comes through here too, with an empty Amazon id. The id is only kept for
// AmazonAdUnitId and isn't passed to the native client.
std::shared_ptr<IFullscreenAdClient> InterstitialClient::CreateNormal(const std::string& adUnitId,
                                                                      const std::string& amazonId) {
  return MakeRelay<Relays::InterstitialClient>("InterstitialClient", adUnitId, amazonId);
}

std::shared_ptr<IRewardedAdClient> RewardedClient::CreateNormal(const std::string& adUnitId,
                                                                const std::string& amazonId) {
  return MakeRelay<Relays::RewardedClient>("RewardedClient", adUnitId, amazonId);
}

}  // namespace Ads::Admob
