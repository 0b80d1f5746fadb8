/*
 * Carries an ad unit's requests to the MAX SDK and turns the SDK's callbacks into the events of
 * the client's contract. A load may first ask Amazon for a bid, whose answer or error is attached
 * to the unit before MAX is asked. Callbacks are brought to the main thread and go through the
 * virtual Handle, where a derived client can take some of them first. The subscription doubles as
 * the sign that the client is still in use.
 */
#include "ads/max/AClient.h"

#include <cmath>
#include <utility>

#include "analytics/Analytics.h"
#include "core/threading/ThreadManager.h"
#include "engine/flow/Workers.h"
#include "framework/Debug.h"
#include "framework/native/Native.h"

namespace Ads::Max {

using Platform::AdEvent;
using Platform::MaxCallback;

// Units, statistics and revenue sums belong to the main thread.
template <class Contract>
void AClient<Contract>::Subscribe() {
  // A strong pointer here would keep the client alive through its own field. The weak one is empty
  // until a shared pointer owns the client, so Make subscribes after construction and no
  // constructor may do it.
  _subscription = [weak = this->weak_from_this()](const MaxCallback& callback) {
    const auto client = weak.lock();
    if (!client) return;
    if (Engine::Workers::OnMainThread()) return client->Handle(callback);
    // The queued call holds the client and a copy of the callback, because the reference may be
    // gone when it runs.
    QuillonCore::ThreadManager::RunOnMainThread([client, callback] { client->Handle(callback); });
  };
  Sdk().Callbacks(_kind.format).Add(_subscription);
}

template <class Contract>
void AClient<Contract>::Destroy() {
  Sdk().Callbacks(_kind.format).Remove(std::exchange(_subscription, nullptr));
}

template <class Contract>
void AClient<Contract>::LoadAd() {
  // Without an Amazon id, in the editor, or once a fullscreen client has asked for its bid, MAX is
  // asked directly.
  if (_amazonId.empty() || Quillon::Native::IsEditor() || _requestPassed) return MakeNormalRequest();
  // Set before the answer comes, so a second load during the wait doesn't bid again, nor does one
  // after a failed bid.
  _requestPassed = Platform::IsFullscreen(_kind.format);  // banners bid every time
  BidAndLoad(this->shared_from_this()).Detach();
}

template <class Contract>
Engine::Task<void> AClient<Contract>::BidAndLoad(std::shared_ptr<AClient> client) {
  // The coroutine's frame owns the shared pointer, so the client outlives the wait even if its
  // owner lets go of it.
  Platform::BidRequest request = client->Bid();
  request.slotId = client->_amazonId;
  request.mediation = "MAX";
  std::string key = "amazon_ad_response", answer;
  try {
    answer = co_await Platform::AmazonBidding::Current().Bid(request);
  } catch (const Engine::IoError& error) {
    // A failed bid doesn't stop the load; MAX gets the error's text under this key instead.
    key = "amazon_ad_error";
    answer = error.what();
  }
  if (!client->_subscription) co_return;  // a load would bring a destroyed banner back
  Sdk().SetLocalExtraParameter(client->_kind.format, client->_adUnitId, key, answer);
  client->MakeNormalRequest();
}

template <class Contract>
void AClient<Contract>::MakeNormalRequest() {
  Breadcrumb(_kind.loadRequest);
  Sdk().Load(_kind.format, _adUnitId);
}

template <class Contract>
void AClient<Contract>::Show() {
  Breadcrumb("Show " + _network);
  Sdk().Show(_kind.format, _adUnitId);
}

template <class Contract>
void AClient<Contract>::Handle(const MaxCallback& callback) {
  switch (callback.event) {
    case AdEvent::Loaded:
      // Kept for Show and MediationAdapterClassName, which name the network of the latest loaded
      // ad.
      _network = callback.networkName;
      Breadcrumb("Loaded " + _network);
      return this->OnAdLoaded(callback.latency, callback.creativeId);
    case AdEvent::FailedToLoad:
      Breadcrumb(_kind.loadFailed + callback.loadFailureInfo);
      return this->OnAdFailedToLoad(callback.loadFailureInfo, callback.latency,
                                    callback.errorCode == MaxCallback::NoFillCode);
    case AdEvent::Opened:
      Breadcrumb(Platform::IsFullscreen(_kind.format) ? "Displayed" : "Expanded");
      return this->OnAdOpening();
    case AdEvent::Clicked:
      Breadcrumb("Clicked");
      return this->OnAdClicked();
    case AdEvent::Paid:
      return HandlePaid(callback);
    default:
      return;
  }
}

template <class Contract>
void AClient<Contract>::HandlePaid(const MaxCallback& callback) {
  // The paid callback also counts as the impression, so OnAdImpressionRecorded follows from here
  // and not from Opened.
  Breadcrumb("Paid");
  this->OnPaidEvent(ToMicros(callback.revenue), "USD", callback.networkName, callback.adUnitId);
  Analytics::Analytics::SendAdImpression("AppLovin", callback.networkName, callback.adUnitId,
                                         callback.adFormat, callback.revenue, "USD");
  this->OnAdImpressionRecorded();
}

// 0.25 dollars give 250000; a fraction of a micro is cut off. The bound lies below the largest
// 64-bit value, about 9.22e18, so the cast is defined, and NaN fails the comparison and gives 0.
template <class Contract>
std::int64_t AClient<Contract>::ToMicros(double dollars) {
  const double micros = dollars * 1e6;
  return std::abs(micros) < 9e18 ? static_cast<std::int64_t>(micros) : 0;
}

template <class Contract>
void AClient<Contract>::Breadcrumb(const std::string& text) const {
  // The brackets are needed: without them two plain character pointers would be added. The result
  // reads like "FooterClient Ad Clicked".
  Quillon::Debug::LogBreadcrumb(_kind.name + (" Ad " + text));
}

// The members are defined in this file, so a new contract needs a line here and its `extern` twin
// in the header.
template class AClient<IBannerAdClient>;
template class AClient<IMrecAdClient>;
template class AClient<IFullscreenAdClient>;
template class AClient<IRewardedAdClient>;

}  // namespace Ads::Max
