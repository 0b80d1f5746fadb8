/*
 * Translates the game's advertisement enums into those used for reporting, and throws for a value
 * that has no counterpart.
 */
#include "ads/config/AdsConstants.h"

#include "engine/base/EnumName.h"
#include "engine/base/Errors.h"

namespace Ads {

std::string AdsConstants::AdPlatformMap(Quillon::AdsMediationType type) {
  if (type == Quillon::AdsMediationType::Admob) return "AdMob";
  if (type == Quillon::AdsMediationType::Max) return "Max";
  throw Engine::KeyNotFoundError(Engine::EnumName(type));
}

QZAdType AdsConstants::AdTypeMap(AdvertisementType type) {
  switch (type) {
    case AdvertisementType::Banner:
      return QZAdType::Banner;
    case AdvertisementType::MediumRect:
      return QZAdType::MediumRect;
    // The fast variants are merged with the ordinary ones, so the result no longer tells which of
    // the two it was.
    case AdvertisementType::Interstitial:
    case AdvertisementType::FastInterstitial:
      return QZAdType::Interstitial;
    case AdvertisementType::Rewarded:
    case AdvertisementType::FastRewarded:
      return QZAdType::RewardedVideo;
  }
  // The switch has no default, which lets the compiler warn when a new enumerator lacks a case; a
  // value that matches none ends here.
  throw Engine::KeyNotFoundError(Engine::EnumName(type));
}

}  // namespace Ads
