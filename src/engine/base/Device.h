#pragma once

#include "engine/base/Run.h"

namespace Engine {

// Facts about the machine that the game runs on, settable by tests and by the platform.
struct Device {
  static Device& Current() {
    static RunLocal<Device> current;
    return *current;
  }

  // How far notches, rounded corners and system bars reach into the screen, in pixels.
  struct Insets {
    float left = 0, top = 0, right = 0, bottom = 0;
    bool operator==(const Insets&) const = default;
  };
  Insets insets;
};

}  // namespace Engine
