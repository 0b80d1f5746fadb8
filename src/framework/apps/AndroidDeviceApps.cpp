/*
 * Hands questions about other apps to PackageManager, which asks the Android side.
 */
#include "framework/apps/AndroidDeviceApps.h"

#include "framework/apps/PackageManager.h"

namespace Quillon::Android {

bool DeviceApps::IsInstalled(const std::string& bundleId) {
  return PackageManager::IsAppInstalled(bundleId);
}

void DeviceApps::OpenInNativeStore(const std::string& bundleId) {
  if (!bundleId.empty()) PackageManager::LaunchStoreForApp(bundleId);
}

// An empty id answers false without a call to the package manager.
bool DeviceApps::Run(const std::string& bundleId) {
  return !bundleId.empty() && PackageManager::LaunchApp(bundleId);
}

}  // namespace Quillon::Android
