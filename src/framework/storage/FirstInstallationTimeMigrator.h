#pragma once

#include <optional>

#include "engine/values/DateTime.h"

namespace Quillon {

// When the game was installed, for installations that are older than the history of versions.
class FirstInstallationTimeMigrator {
 public:
  static constexpr const char* DataKey = "custom_event_lib_data";

  static std::optional<Engine::DateTime> MigrateInstallationTime();
};

}  // namespace Quillon
