/*
 * Describes build switches twice, as compile-time constants and as a run-time list. The two are
 * independent: adding DebugMenu to the list leaves DebugMenuEnabled false.
 */
#pragma once

#include <vector>

#include "engine/base/Describe.h"

namespace Quillon {

enum class BuildOption { DebugMenu = 0, WithoutAds = 1, DoNotFetchRemoteConfig = 2 };
BOOST_DESCRIBE_ENUM(BuildOption, DebugMenu, WithoutAds, DoNotFetchRemoteConfig)

class BuildOptions {
 public:
  static constexpr bool DebugMenuEnabled = false;
  static constexpr bool WithoutAdsMode = false;
  static constexpr bool DoNotFetchRemoteConfig = false;

  static std::vector<BuildOption>& GetBuildOptions();
};

}  // namespace Quillon
