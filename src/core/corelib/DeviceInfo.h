#pragma once

#include <string>

namespace Corvanto::Core::Utils {

class DeviceInfo {
 public:
  // What the core library tells services; the player's own language is a matter of localization.
  static std::string GetSystemLanguage() { return "en"; }
};

}  // namespace Corvanto::Core::Utils
