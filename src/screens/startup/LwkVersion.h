#pragma once

#include <string>

namespace Screens {

// The version of the meta-game toolkit.
class LwkVersion {
 public:
  // Start-up step: before the first scene.
  static void Initialize();
  static const std::string& SemanticVersion();  // empty when it could not be read
};

}  // namespace Screens
