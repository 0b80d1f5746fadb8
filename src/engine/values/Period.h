#pragma once

#include "engine/values/DateTime.h"

namespace Engine {

// A stretch of time: when it began and how long it lasts. However wrong the clock was at its start or is now,
// it never has more left than its whole length: one that begins further ahead than that is over.
struct Period {
  DateTime start;
  TimeSpan length;

  TimeSpan Left(DateTime now) const {
    const TimeSpan elapsed = now - start;
    if (elapsed >= length || elapsed < -length) return {};
    return elapsed > TimeSpan::Zero() ? length - elapsed : length;
  }
  bool IsOver(DateTime now) const { return Left(now) <= TimeSpan::Zero(); }
};

}  // namespace Engine
