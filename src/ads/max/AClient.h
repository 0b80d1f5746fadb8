#pragma once

#include <memory>

#include "ads/clients/IAdClient.h"
#include "platform/ads/AmazonBidding.h"
#include "platform/ads/MaxSdk.h"

namespace Ads::Max {

// What the four clients share: a bid before the load, and the SDK's callbacks as their events.
template <class Contract>
class AClient : public Contract, public std::enable_shared_from_this<AClient<Contract>> {
 public:
  std::string AdUnitId() const final { return _adUnitId; }
  std::string AmazonAdUnitId() const final { return _amazonId; }
  std::string MediationAdapterClassName() const final { return _network; }

  void LoadAd() final;
  using Contract::Show;
  void Show() override;
  void Destroy() override;

 protected:
  // With the words of its breadcrumbs that differ from client to client.
  struct Kind {
    Platform::AdFormat format;
    const char *name, *loadRequest, *loadFailed;
  };

  AClient(const Kind& kind, std::string adUnitId, std::string amazonId)
      : _kind(kind), _adUnitId(std::move(adUnitId)), _amazonId(std::move(amazonId)) {}

  template <class Client>
  static std::shared_ptr<Contract> Make(const std::string& adUnitId, const std::string& amazonId) {
    const auto client = std::make_shared<Client>(adUnitId, amazonId);
    client->Subscribe();
    return client;
  }

  virtual Platform::BidRequest Bid() const = 0;  // its kind and size
  virtual void Handle(const Platform::MaxCallback& callback);
  void Breadcrumb(const std::string& text) const;
  static Platform::MaxSdk& Sdk() { return Platform::MaxSdk::Current(); }
  static std::int64_t ToMicros(double dollars);

  const Kind _kind;
  const std::string _adUnitId;

 private:
  void Subscribe();
  static Engine::Task<void> BidAndLoad(std::shared_ptr<AClient> client);
  void MakeNormalRequest();
  void HandlePaid(const Platform::MaxCallback& callback);

  const std::string _amazonId;
  std::string _network;
  Engine::Callback<const Platform::MaxCallback&> _subscription;  // none once it is destroyed
  bool _requestPassed = false;
};

extern template class AClient<IBannerAdClient>;
extern template class AClient<IMrecAdClient>;
extern template class AClient<IFullscreenAdClient>;
extern template class AClient<IRewardedAdClient>;

}  // namespace Ads::Max
