#pragma once

#include "engine/base/Describe.h"

namespace Quillon {

// In the order of a fetch: above SettingDefaults values can be read, above Fetching the attempt is over.
enum class RemoteConfigStatus {
  Idle = 0,
  SettingDefaults = 1,
  DefaultsSet = 2,
  Fetching = 3,
  FetchingError = 4,
  Activating = 5,
  ActivationError = 6,
  Fetched = 7,
};
BOOST_DESCRIBE_ENUM(RemoteConfigStatus, Idle, SettingDefaults, DefaultsSet, Fetching, FetchingError,
                    Activating, ActivationError, Fetched)

}  // namespace Quillon
