#pragma once

#include "engine/base/Describe.h"

namespace Metagame {

// What the game lives on: purchases or advertisements.
enum class MonetizationStrategy { IAP = 0, AD = 1 };
BOOST_DESCRIBE_ENUM(MonetizationStrategy, IAP, AD)

// Under which strategy an event takes remote values.
enum class ChallengeStrategyType { Iap = 0, Ads = 1, Common = 2 };
BOOST_DESCRIBE_ENUM(ChallengeStrategyType, Iap, Ads, Common)

}  // namespace Metagame
