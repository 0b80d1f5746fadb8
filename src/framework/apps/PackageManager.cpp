/*
 * Forwards three operations across the bridge to the Android class, with the current activity as
 * first argument and the package id as second.
 */
#include "framework/apps/PackageManager.h"

#include "framework/native/NativeAndroid.h"
#include "platform/bridge/Bridge.h"

namespace Quillon {

namespace {

Platform::BridgeValue Call(const char* operation, const std::string& bundleId) {
  return Platform::Bridge::Current().Call(PackageManager::NativePackageManagerClassName, operation,
                                          {NativeAndroid::CurrentActivity(), bundleId});
}

}  // namespace

// The operation is named by plain text, so a method renamed on the Android side isn't noticed when
// this is compiled.
bool PackageManager::IsAppInstalled(const std::string& bundleId) {
  return Call("isPackageInstalled", bundleId).As<bool>();
}
void PackageManager::LaunchStoreForApp(const std::string& bundleId) {
  Call("launchStoreForApp", bundleId);
}
bool PackageManager::LaunchApp(const std::string& bundleId) {
  return Call("launchApp", bundleId).As<bool>();
}

}  // namespace Quillon
