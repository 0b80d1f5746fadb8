/*
 * Turns enumeration values into names and back by walking the enumerators that BOOST_DESCRIBE_ENUM
 * lists for the type. EnumName also compiles without a description and then gives the number,
 * while the other two need one.
 */
#pragma once

#include <boost/describe/enumerators.hpp>
#include <boost/mp11/algorithm.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/base/Describe.h"

namespace Engine {

// The name of a described enumeration's value; its number when it has none.
template <class Enum>
std::string EnumName(Enum value) {
  std::string name;
  if constexpr (boost::describe::has_describe_enumerators<Enum>::value) {
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<Enum>>([&](auto entry) {
      // When two names share a value, the first one listed wins.
      if (name.empty() && entry.value == value) {
        name = entry.name;
      }
    });
  }
  return name.empty() ? std::to_string(static_cast<std::underlying_type_t<Enum>>(value)) : name;
}

// The described values, in their order.
template <class Enum>
std::vector<Enum> EnumValues() {
  std::vector<Enum> values;
  boost::mp11::mp_for_each<boost::describe::describe_enumerators<Enum>>(
      [&](auto entry) { values.push_back(entry.value); });
  return values;
}

// Case counts, and the digits that EnumName writes for a value without a name give nullopt here.
template <class Enum>
std::optional<Enum> EnumFromName(std::string_view name) {
  std::optional<Enum> value;
  boost::mp11::mp_for_each<boost::describe::describe_enumerators<Enum>>([&](auto entry) {
    if (!value && name == entry.name) {
      value = entry.value;
    }
  });
  return value;
}

}  // namespace Engine
