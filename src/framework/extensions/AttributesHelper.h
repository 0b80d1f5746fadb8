#pragma once

#include <optional>

#include "engine/base/EnumName.h"

namespace Quillon {

// What the members of an enumeration declare of one kind:
//   template <> struct EnumAttributes<Rarity, Weight> {
//     static constexpr std::pair<Rarity, Weight> declared[] = {{Rarity::Rare, {3}}};
//   };
template <class Enum, class T>
struct EnumAttributes {};

class AttributesHelper {
 public:
  // As the value is written in records.
  template <class Enum>
  static std::string GetName(Enum value) {
    return Engine::EnumName(value);
  }

  // The first declaration of that kind on the member.
  template <class T, class Enum>
  static std::optional<T> GetAttribute([[maybe_unused]] Enum value) {
    if constexpr (requires { EnumAttributes<Enum, T>::declared; }) {
      for (const auto& [member, attribute] : EnumAttributes<Enum, T>::declared) {
        if (member == value) return attribute;
      }
    }
    return std::nullopt;
  }
};

}  // namespace Quillon
