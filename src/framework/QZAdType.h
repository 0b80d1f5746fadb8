#pragma once

#include "engine/base/Describe.h"

namespace Quillon {

enum class QZAdType { Interstitial = 0, RewardedVideo = 1, MediumRect = 2, Banner = 3 };
BOOST_DESCRIBE_ENUM(QZAdType, Interstitial, RewardedVideo, MediumRect, Banner)

}  // namespace Quillon
