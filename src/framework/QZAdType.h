/*
 * Lists the kinds of ads and gives their names for revenue reports.
 */
#pragma once

#include "engine/base/Describe.h"

namespace Quillon {

enum class QZAdType { Interstitial = 0, RewardedVideo = 1, MediumRect = 2, Banner = 3 };
BOOST_DESCRIBE_ENUM(QZAdType, Interstitial, RewardedVideo, MediumRect, Banner)

// As reports of revenue call it.
constexpr const char* QzAdToString(QZAdType type) {
  // The enum's value is the index, so both orders must match: RewardedVideo is 1 and gives
  // "rewarded_video".
  constexpr const char* names[] = {"interstitial", "rewarded_video", "medium_rect", "banner"};
  return names[static_cast<int>(type)];
}

}  // namespace Quillon
