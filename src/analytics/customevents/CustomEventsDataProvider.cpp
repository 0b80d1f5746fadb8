/*
 * Looks the advertising module up anew on each call and keeps no pointer, so a module created
 * later is found by the next call.
 */
#include "analytics/customevents/CustomEventsDataProvider.h"

#include "ads/Ads.h"

namespace Quillon {

float CustomEventsDataProvider::InterstitialRatio() const {
  const auto ads = Ads::Ads::UnsafeInstance();
  return ads ? ads->Stats().GetSuccessShowRatioOfAdType(QZAdType::Interstitial) : 0;
}

float CustomEventsDataProvider::AllAdsRatio() const {
  const auto ads = Ads::Ads::UnsafeInstance();
  return ads ? ads->Stats().GetSuccessShowRatioOfAllAds() : 0;
}

// Passed on in millionths; the rules do the scaling.
std::int64_t CustomEventsDataProvider::CumulativeLtv() const {
  const auto ads = Ads::Ads::UnsafeInstance();
  return ads ? ads->Stats().CumulativeLtv() : 0;
}

}  // namespace Quillon
