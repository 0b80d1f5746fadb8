/*
 * Picks a random enumerator from the list that Boost.Describe holds for the enumeration.
 */
#pragma once

#include <array>
#include <boost/describe/enumerators.hpp>
#include <boost/mp11/algorithm.hpp>

#include "engine/base/Describe.h"
#include "engine/base/Random.h"

namespace Quillon {

class TypeHelper {
 public:
  // Any value of a described enumeration, all equally likely.
  template <class T>
  static T GetRandomEnumValue() {
    using Enumerators = boost::describe::describe_enumerators<T>;
    std::array<T, boost::mp11::mp_size<Enumerators>::value> values;
    std::size_t count = 0;
    boost::mp11::mp_for_each<Enumerators>([&](auto entry) { values[count++] = entry.value; });
    // With three enumerators count is 3 while the last index is 2, so Range must leave out its
    // upper bound.
    return values[Engine::Random::Range(0, static_cast<int>(count))];
  }
};

}  // namespace Quillon
