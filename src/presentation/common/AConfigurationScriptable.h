#pragma once

#include "engine/base/Describe.h"

namespace Presentation {

enum class ConfigurationPlatform { Android = 1, iOS = 2, All = 3 };
BOOST_DESCRIBE_ENUM(ConfigurationPlatform, Android, iOS, All)

// Base of the designer records that are found by their type. One that isn't switched on doesn't exist for the
// game. Describe it among the bases: BOOST_DESCRIBE_STRUCT(PanelTimings, (AConfigurationScriptable), (...)).
struct AConfigurationScriptable {
  bool isEnabled = false;
  ConfigurationPlatform platform = ConfigurationPlatform::All;

  bool IsEnabled() const { return isEnabled; }
  ConfigurationPlatform Platform() const { return platform; }
};
BOOST_DESCRIBE_STRUCT(AConfigurationScriptable, (), (isEnabled, platform))

}  // namespace Presentation
