#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "framework/PreloadedAssetSingleton.h"

namespace Quillon {

// The designer's values of every remote key, good until the service has answered.
struct RemoteConfigDefaults : PreloadedAssetSingleton<RemoteConfigDefaults> {
  Engine::OrderedMap<std::string, std::string> Defaults;
};

}  // namespace Quillon
