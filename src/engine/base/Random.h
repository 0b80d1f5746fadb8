#pragma once

#include <cstdint>
#include <random>

namespace Engine {

// The run's random source. A test seeds it.
class Random {
 public:
  static int Range(int from, int to);        // `to` is never drawn; from when the range is empty
  static float Range(float from, float to);  // both ends can be drawn
  static float Value() { return Range(0.f, 1.f); }
  static void Seed(std::uint64_t seed);
};

}  // namespace Engine
