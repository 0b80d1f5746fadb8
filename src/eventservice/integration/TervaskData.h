#pragma once

#include <optional>

#include "engine/base/Describe.h"

namespace EventService {

// The remote switches of the event service. They count from the launch after their fetch.
struct TervaskData {
  bool ShouldInitialize = true;
  bool IsProd = true;

  static std::optional<TervaskData> FromRemoteConfig();
};
BOOST_DESCRIBE_STRUCT(TervaskData, (), (ShouldInitialize, IsProd))

}  // namespace EventService
