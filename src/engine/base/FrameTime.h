#pragma once

#include <cstdint>

namespace Engine {

// The numbers behind Time. Written by Run alone.
struct FrameTime {
  float delta = 0, unscaledDelta = 0, scale = 1;
  double now = 0, unscaledNow = 0;
  double fixedLeft = 0;  // game time that no fixed step has used yet
  std::int64_t frame = 0;
  bool inFixedStep = false;

  static FrameTime& Current();
};

}  // namespace Engine
