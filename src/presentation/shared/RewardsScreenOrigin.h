#pragma once

#include "engine/base/Describe.h"

namespace Presentation {

// The screen whose targets receive flying rewards and coins.
enum class RewardsScreenOrigin { None = 0, Home = 1, Results = 2 };
BOOST_DESCRIBE_ENUM(RewardsScreenOrigin, None, Home, Results)

}  // namespace Presentation
