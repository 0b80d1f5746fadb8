#pragma once

#include "framework/apps/IDeviceApps.h"

namespace Quillon {

// Other apps on the device, by their package ids. Every question is asked anew.
class DeviceApps {
 public:
  static bool IsInstalled(const std::string& bundleId) { return Implementation().IsInstalled(bundleId); }
  static void OpenInNativeStore(const std::string& bundleId) { Implementation().OpenInNativeStore(bundleId); }
  static bool Run(const std::string& bundleId) { return Implementation().Run(bundleId); }
  static std::string TestAppId() { return Implementation().TestAppId(); }  // the testers' companion app

  static IDeviceApps& Implementation();
};

}  // namespace Quillon
