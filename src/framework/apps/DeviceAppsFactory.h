/*
 * Chooses the IDeviceApps implementation at compile time; the caller owns the returned object.
 */
#pragma once

#include <memory>

#include "framework/apps/AndroidDeviceApps.h"

namespace Quillon {

class DeviceAppsFactory {
 public:
  static std::unique_ptr<IDeviceApps> CreateInstance() { return std::make_unique<Android::DeviceApps>(); }
};

}  // namespace Quillon
