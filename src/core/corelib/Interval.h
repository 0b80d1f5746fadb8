#pragma once

#include <string>

#include "core/utilities/ValueText.h"
#include "engine/base/Errors.h"

namespace Corvanto::Core {

// A range whose ends may be missing. The start belongs to it and the end does not, but Clamp lets the end
// stand.
template <class T>
struct Interval {
  T Start{}, End{};
  bool HasStart = false, HasEnd = false;

  static Interval Create(T start, T end) { return {start, end, true, true}; }
  static Interval CreateLowerBound(T start) { return {start, T(), true, false}; }
  static Interval CreateUpperBound(T end) { return {T(), end, false, true}; }
  static Interval CreateNoBounds() { return {}; }

  bool IsInRange(const T& item) const { return !(HasStart && item < Start) && (!HasEnd || item < End); }

  T Clamp(T value) const {
    if (HasStart && value < Start) {
      value = Start;
    }
    if (HasEnd && End < value) {
      value = End;
    }
    return value;
  }

  // Ranges that only touch overlap; two without any end do not.
  bool Overlaps(const Interval& other) const {
    return (HasStart && other.IsInRange(Start)) || (HasEnd && other.IsInRange(End)) ||
           (other.HasStart && IsInRange(other.Start)) || (other.HasEnd && IsInRange(other.End));
  }

  static Interval Merge(const Interval& int1, const Interval& int2) {
    if (!int1.Overlaps(int2)) {
      throw Engine::ArgumentError("Interval ranges do not overlap.");
    }
    Interval merged;
    if (int1.HasStart && int2.HasStart) {
      merged.HasStart = true;
      merged.Start = int1.Start < int2.Start ? int1.Start : int2.Start;
    }
    if (int1.HasEnd && int2.HasEnd) {
      merged.HasEnd = true;
      merged.End = int2.End < int1.End ? int1.End : int2.End;
    }
    return merged;
  }

  std::string ToString() const {
    using QuillonCore::Utilities::ValueText;
    return (HasStart ? "[" + ValueText(Start) + ", " : "[-Inf, ") + (HasEnd ? ValueText(End) + "]" : "+Inf]");
  }
};

}  // namespace Corvanto::Core
