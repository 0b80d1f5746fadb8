#pragma once

#include <concepts>
#include <string>
#include <type_traits>

#include "core/utilities/TypeNames.h"
#include "engine/base/EnumName.h"
#include "engine/values/Format.h"

namespace QuillonCore::Utilities {

// The plain text of any value for logs and debug pages: "True", "2.5", a text itself, what ToString() says,
// the name of an enumeration's value, and the type's name for everything else. Nothing gives an empty text.
template <class T>
std::string ValueText(const T& value) {
  if constexpr (std::constructible_from<Engine::Text::Argument, const T&>) {
    return Engine::Text::Of(value);
  } else if constexpr (std::is_enum_v<T>) {
    return Engine::EnumName(value);
  } else {
    return FullTypeName<T>();
  }
}

}  // namespace QuillonCore::Utilities
