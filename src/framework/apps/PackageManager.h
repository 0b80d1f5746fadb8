#pragma once

#include <string>

namespace Quillon {

// The way to the maker's Android class for other apps.
class PackageManager {
 public:
  static constexpr const char* NativePackageManagerClassName =
      "com.brisoka.qncore.deviceapps.NativePackageManager";

  static bool IsAppInstalled(const std::string& bundleId);
  static void LaunchStoreForApp(const std::string& bundleId);
  static bool LaunchApp(const std::string& bundleId);
};

}  // namespace Quillon
