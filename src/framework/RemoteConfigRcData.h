#pragma once

#include "engine/base/Describe.h"

namespace Quillon {

// What the remote configuration says about itself.
struct RemoteConfigRcData {
  static constexpr const char* Key = "RemoteConfigRcData";

  int ProductionConfigCacheHours = 8;
};
BOOST_DESCRIBE_STRUCT(RemoteConfigRcData, (), (ProductionConfigCacheHours))

}  // namespace Quillon
