#pragma once

#include "core/bus/MessageFamily.h"

namespace QuillonCore::GlobalEvents {

enum class ScreenOrientation { Portrait = 1, PortraitUpsideDown = 2, LandscapeLeft = 3, LandscapeRight = 4 };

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
