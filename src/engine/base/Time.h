#pragma once

#include <cstdint>

namespace Engine {

// Where time comes from. A test replaces it with one that is stepped by hand.
class Clock {
 public:
  virtual ~Clock() = default;
  virtual std::int64_t UtcTicks() = 0;  // 100 ns since year 1, UTC
  virtual double SteadySeconds() = 0;   // never goes back
  // How long the machine has been suspended until now, which the steady clock leaves out. Unlike the wall
  // clock, it is not the player's to set.
  virtual double SecondsAsleep() = 0;
  // What local time is ahead of UTC at a moment, in ticks.
  virtual std::int64_t LocalOffsetTicks(std::int64_t utcTicks) = 0;

  static Clock& Current();
  static void Replace(Clock* clock);  // nullptr: the machine's own clock again; the caller keeps ownership
};

// The time of the frame loop, in seconds.
class Time {
 public:
  static float Delta();  // since the last frame, scaled; inside a fixed step: the step
  static float UnscaledDelta();
  static double Now();  // scaled, since the run began
  static double UnscaledNow();
  static float FixedStep() { return 0.02f; }
  static std::int64_t Frame();
  static float Scale();
  static void SetScale(float scale);  // 0 pauses

  static constexpr float MaximumDelta = 0.1f;  // a longer frame counts as this much game time
};

}  // namespace Engine
