/*
 * Android's implementation of IDeviceApps, with the package id of the testers' companion app,
 * which TestDevice looks up to recognize a tester's device.
 */
#pragma once

#include "framework/apps/IDeviceApps.h"

namespace Quillon::Android {

class DeviceApps final : public IDeviceApps {
 public:
  static constexpr const char* TestAppPackageId = "com.trayaway.testdevice";

  bool IsInstalled(const std::string& bundleId) override;
  void OpenInNativeStore(const std::string& bundleId) override;
  bool Run(const std::string& bundleId) override;
  std::string TestAppId() const override { return TestAppPackageId; }
};

}  // namespace Quillon::Android
