#pragma once

#include <optional>
#include <string>

namespace Quillon {

// Small texts that ship with the game, by name: "build_number" is assets/build_number.txt.
class TextAssets {
 public:
  static std::optional<std::string> Load(const std::string& name);
};

}  // namespace Quillon
