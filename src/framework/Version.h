#pragma once

#include <string>

namespace Quillon {

// The framework's own version, from the text asset "quillon-version".
class Version {
 public:
  static std::string Get();  // empty when the asset is missing
  static bool IsValid();
};

}  // namespace Quillon
