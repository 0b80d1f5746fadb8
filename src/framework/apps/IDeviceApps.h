/*
 * The interface between DeviceApps and the platform's code; the virtual destructor lets an owner
 * delete an implementation through the base pointer.
 */
#pragma once

#include <string>

namespace Quillon {

class IDeviceApps {
 public:
  virtual ~IDeviceApps() = default;
  virtual bool IsInstalled(const std::string& bundleId) = 0;
  virtual void OpenInNativeStore(const std::string& bundleId) = 0;
  virtual bool Run(const std::string& bundleId) = 0;  // whether it was launched
  virtual std::string TestAppId() const = 0;
};

}  // namespace Quillon
