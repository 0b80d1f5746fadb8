#pragma once

#include "core/bus/MessageFamily.h"
#include "engine/base/Device.h"

namespace QuillonCore::GlobalEvents {

using ScreenOrientation = Engine::Device::Orientation;

// What happens to the application, as messages of the core bus.

struct OnApplicationFocusChanged {
  using Family = ICoreEvent;
  bool HasFocus = false;
};

struct OnApplicationPauseChanged {
  using Family = ICoreEvent;
  bool IsPaused = false;
};

struct OnApplicationQuit {
  using Family = ICoreEvent;
};

struct OnOrientationChanged {
  using Family = ICoreEvent;
  ScreenOrientation Orientation = ScreenOrientation::Portrait;
};

}  // namespace QuillonCore::GlobalEvents
