/*
 * Holds what differs between the four MAX clients: their breadcrumb words, sizes, positions and
 * the callbacks that end or reward a fullscreen ad. The banner clients convert between the SDK's
 * dp and the game's pixels. The fullscreen clients look at a callback first and leave the rest to
 * AClient::Handle.
 */
#include "ads/max/Clients.h"

#include "engine/draw/Screen.h"
#include "framework/native/Native.h"
#include "framework/screen/DeviceNotchUtility.h"

namespace Ads::Max {

using Platform::AdEvent;
using Platform::AdFormat;
using Platform::BidRequest;
using Quillon::Native;

FooterClient::FooterClient(const std::string& adUnitId, const std::string& amazonId)
    : ABannerClient({AdFormat::Banner, "FooterClient", "Load Request", "LoadFailed: "}, adUnitId, amazonId) {}

float FooterClient::GetHeightInPixels() const {
  return Native::ConvertDpToPixels(Sdk().AdaptiveBannerHeight());
}

float FooterClient::GetWidthInPixels() const {
  return Engine::Screen::Size().x;
}

void FooterClient::Destroy() {
  Breadcrumb("Destroy");
  ABannerClient::Destroy();
}

BidRequest FooterClient::Bid() const {
  // This is only the size that Amazon bids for; the height on the screen comes from the SDK's
  // adaptive banner.
  return Native::IsTablet() ? BidRequest{.width = 728, .height = 90} : BidRequest{.width = 320, .height = 50};
}

MrecClient::MrecClient(const std::string& adUnitId, const std::string& amazonId)
    : ABannerClient({AdFormat::MediumRectangle, "MrecClient", "Load Request", "FailedToLoad: "}, adUnitId,
                    amazonId) {}

void MrecClient::Show(int x, int y) {
  // Moved first, so that the banner doesn't appear at its old spot.
  SetPosition(x, y);
  Show();
}

void MrecClient::SetPosition(int x, int y) {
  // The notch is taken off while both values are in pixels. With y = 500, a notch of 100 and 2
  // pixels to a dp, the banner goes to 200 dp.
  const float belowNotch = static_cast<float>(y) - Quillon::DeviceNotchUtility::TopNotchHeight();
  Move({Platform::AdSpot::Edge::None,
        {Native::ConvertPixelsToDp(static_cast<float>(x)), Native::ConvertPixelsToDp(belowNotch)}});
}

InterstitialClient::InterstitialClient(const std::string& adUnitId, const std::string& amazonId)
    : AClient({AdFormat::Interstitial, "InterstitialClient", "Load Request", "Load Failed: "}, adUnitId,
              amazonId) {}

void InterstitialClient::Handle(const Platform::MaxCallback& callback) {
  // A failed show is told as a close too, so that whoever waits for the end of the ad isn't left
  // waiting.
  if (callback.event != AdEvent::Closed && callback.event != AdEvent::FailedToShow)
    return AClient::Handle(callback);
  Breadcrumb(callback.event == AdEvent::Closed ? "Hidden" : "Display Failed");
  OnAdClosed();
}

RewardedClient::RewardedClient(const std::string& adUnitId, const std::string& amazonId)
    : AClient({AdFormat::Rewarded, "RewardedClient", "Load request", "Load Failed: "}, adUnitId, amazonId) {}

void RewardedClient::Handle(const Platform::MaxCallback& callback) {
  if (callback.adUnitId != _adUnitId) return;  // two of them run side by side
  switch (callback.event) {
    // The reward and the close are separate events; neither is derived from the other here.
    case AdEvent::Rewarded:
      Breadcrumb("Reward Received");
      return OnUserEarnedReward();
    case AdEvent::Closed:
      Breadcrumb("Hidden");
      return OnAdClosed();
    case AdEvent::FailedToShow:
      Breadcrumb("Failed to display " + callback.loadFailureInfo);
      return OnAdClosed();
    case AdEvent::Loaded:
      // Stored before the base raises OnAdLoaded, so a listener already reads the revenue of this
      // ad.
      _adRevenue = ToMicros(callback.revenue);
      [[fallthrough]];
    default:
      return AClient::Handle(callback);
  }
}

}  // namespace Ads::Max
