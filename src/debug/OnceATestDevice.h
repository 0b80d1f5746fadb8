#pragma once

#include <memory>
#include <utility>

#include "framework/TestDevice.h"

namespace DebugMenu {

// Now, or when the device turns out to be a tester's: one that is listed remotely learns that only after its
// id and the list have arrived.
inline void OnceATestDevice(void (*action)()) {
  auto& gate = Quillon::TestDevice::Instance();
  if (gate.IsEnabled()) return action();
  gate.OnStatusChanged.Add([action, done = std::make_shared<bool>(false)](bool enabled) {
    if (enabled && !std::exchange(*done, true)) action();
  });
}

}  // namespace DebugMenu
