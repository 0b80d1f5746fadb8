/*
 * Sets, clears and tests bits of enumeration values. The values pass through 64-bit integers
 * because scoped enumerations have no bit operators of their own. Arguments stay unchanged; the
 * caller has to store the result.
 */
#pragma once

#include <cstdint>

namespace LoomwickCommon::Extensions {

// Enumerations whose values are single bits.
class SystemFlagsExtensions {
 public:
  template <class Flags>
  static Flags Add(Flags value, Flags flag) {
    return static_cast<Flags>(static_cast<std::uint64_t>(value) | static_cast<std::uint64_t>(flag));
  }
  template <class Flags>
  static Flags Remove(Flags value, Flags flag) {
    // 6 without 2 leaves 4; taking away a bit that isn't set changes nothing.
    return static_cast<Flags>(static_cast<std::uint64_t>(value) & ~static_cast<std::uint64_t>(flag));
  }
  // Whether they share any bit.
  template <class Flags>
  static bool Has(Flags value, Flags flag) {
    return (static_cast<std::uint64_t>(value) & static_cast<std::uint64_t>(flag)) != 0;
  }
};

}  // namespace LoomwickCommon::Extensions
