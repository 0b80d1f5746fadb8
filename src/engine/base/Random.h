#pragma once

#include <cstdint>
#include <functional>

namespace Engine {

// The run's random source, for the main thread.
class Random {
 public:
  static int Range(int from, int to);        // `to` is never drawn; from when the range is empty
  static float Range(float from, float to);  // both ends can be drawn
  static float Value() { return Range(0.f, 1.f); }
  static void Seed(std::uint64_t seed);
  // From now on every draw takes its place in the range from `next`, from 0 to 1; nullptr undoes it.
  static void Replace(std::function<double()> next);
};

}  // namespace Engine
