#pragma once

#include <string>

#include "engine/base/Device.h"
#include "engine/storage/Files.h"
#include "engine/values/TimeSpan.h"

namespace Analytics {

struct Config {
  // Several events are repeated without parameters, under a name that carries their values.
  static constexpr bool SendDuplicatedSingleEvents = true;
  static constexpr const char* DataPrefsName = "analytics_data";
  static constexpr const char* DataFileName = "analytics-data.json";  // where older versions kept the same
  static constexpr Engine::TimeSpan SessionTimeoutDuration{30 * Engine::TimeSpan::TicksPerMinute};

  static std::string DefaultUserId() { return Engine::Device::Current().uniqueIdentifier; }
  static std::string DataSavingPath() {
    return Engine::Files::Join(Engine::Files::PersistentFolder(), DataFileName);
  }
};

}  // namespace Analytics
