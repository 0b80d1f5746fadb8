#pragma once

#include <algorithm>

#include "engine/values/DateTime.h"

namespace Engine {

// A stretch of time: when it began and how long it lasts. However wrong the clock was at its start or is now,
// it never has more left than its whole length: one that begins further ahead than that is over.
struct Period {
  DateTime start;
  TimeSpan length;

  // These take any number, as remote values may be.
  static Period Seconds(DateTime start, double seconds) {
    constexpr double Longest = 1e11;  // some three thousand years
    return {start, TimeSpan::FromSeconds(seconds > 0 ? std::min(seconds, Longest) : 0)};
  }
  static Period Minutes(DateTime start, double minutes) { return Seconds(start, minutes * 60); }
  static Period Days(DateTime start, double days) { return Minutes(start, days * 24 * 60); }
  static Period Until(DateTime end, TimeSpan length) {
    return {DateTime(std::max<std::int64_t>(0, end.Ticks() - length.Ticks())), length};
  }

  TimeSpan Left(DateTime now) const {
    const TimeSpan elapsed = now - start;
    if (elapsed >= length || elapsed < -length) return {};
    return elapsed > TimeSpan::Zero() ? length - elapsed : length;
  }
  bool IsOver(DateTime now) const { return Left(now) <= TimeSpan::Zero(); }
};

}  // namespace Engine
