/*
 * Owns the implementation that the static calls of DeviceApps go through.
 */
#include "framework/apps/DeviceApps.h"

#include <memory>

#include "engine/base/Run.h"
#include "framework/apps/DeviceAppsFactory.h"

namespace Quillon {

IDeviceApps& DeviceApps::Implementation() {
  // The member initializer lets a default-constructed State come with its implementation.
  struct State {
    std::unique_ptr<IDeviceApps> implementation = DeviceAppsFactory::CreateInstance();
  };
  static Engine::RunLocal<State> state;
  return *state->implementation;
}

}  // namespace Quillon
