#pragma once

#include <string>
#include <variant>

#include "engine/base/OrderedMap.h"

namespace Engine {

using PreferenceValue = std::variant<int, float, std::string>;
using PreferenceValues = OrderedMap<std::string, PreferenceValue>;

// The preferences file: a root `map` that holds one element a key, named after the value's type, with the key
// in its attribute `name`. Where XML can't hold a character, name and text are percent-encoded and marked as
// such.
class PreferencesXml {
 public:
  static std::string Write(const PreferenceValues& values);
  static PreferenceValues Read(const std::string& text);  // throws FormatError
};

}  // namespace Engine
