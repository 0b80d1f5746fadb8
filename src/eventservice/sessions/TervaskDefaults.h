#pragma once

#include <cstdint>
#include <string>

#include "engine/flow/Task.h"

namespace EventService {

// The facts about device and build, in the service's words.
class TervaskDefaults {
 public:
  static std::string BundleId();
  static std::string ClientGameVersion();
  static std::string ClientModuleVersion();
  static std::string DeviceArchitecture();
  static double DeviceDisplayHeight();  // pixels
  static double DeviceDisplayWidth();
  static std::string DeviceLanguage();  // "--" for one that the service doesn't know
  static std::string DeviceName();
  static int DeviceNrCores();
  static std::int64_t DeviceRam();  // megabytes
  static std::string DeviceType();
  static std::string OsVersion();
  static std::string Platform();
  static std::string Timezone();  // "GMT-03:30"
  static std::string VendorId();

  // The advertising identifier; empty, and tracking off, where the platform gives none.
  static Engine::Task<std::string> DeviceId();
  static Engine::Task<bool> AdvertisingTrackingEnabled();
};

}  // namespace EventService
