#pragma once

#include <string>
#include <string_view>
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
  // How every file that this class writes begins.
  static constexpr std::string_view Beginning = "<?xml version=\"1.0\"?>\n<map";

  static std::string Write(const PreferenceValues& values);
  static PreferenceValues Read(const std::string& text);  // throws FormatError for a damaged text
};

}  // namespace Engine
