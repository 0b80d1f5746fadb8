/*
 * Holds two values that start value-initialized and compare member by member.
 */
#pragma once

namespace Corvanto::Core {

template <class A, class B>
struct Tuple {
  A First{};
  B Second{};
  bool operator==(const Tuple&) const = default;
};

}  // namespace Corvanto::Core
