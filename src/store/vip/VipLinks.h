#pragma once

#include <string>

#include "engine/base/Describe.h"

namespace Store {

// A designer record: where each platform lets the player manage a subscription.
struct VipLinks {
  std::string manageOnAndroid, manageElsewhere;
};
BOOST_DESCRIBE_STRUCT(VipLinks, (), (manageOnAndroid, manageElsewhere))

}  // namespace Store
