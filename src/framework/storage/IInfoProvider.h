#pragma once

#include <vector>

#include "engine/base/Describe.h"
#include "engine/values/DateTime.h"
#include "framework/storage/AppVersion.h"

namespace Quillon {

// How this launch relates to the one before.
enum class LaunchTypes { Normal = 0, FirstLaunch = 1, Updated = 1025, Downgraded = 2049 };
BOOST_DESCRIBE_ENUM(LaunchTypes, Normal, FirstLaunch, Updated, Downgraded)

class IInfoProvider {
 public:
  virtual ~IInfoProvider() = default;
  virtual LaunchTypes LaunchType() const = 0;
  // The versions that ran on this installation, oldest first, and when each ran first.
  virtual const std::vector<AppVersion>& VersionHistory() = 0;
  virtual const std::vector<Engine::DateTime>& FirstRunHistory() = 0;
};

}  // namespace Quillon
