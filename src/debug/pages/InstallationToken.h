#pragma once

#include <string>

#include "framework/TestDevice.h"
#include "framework/firebase/Firebase.h"

// The token proves who this installation is: testers need it, but no player is shown it and no log gets it.
namespace DebugMenu {

inline constexpr const char* HiddenToken = "(hidden)";

inline std::string TokenForTesters() {
  const std::string& token = Quillon::Firebase::Installations().Token();
  return token.empty() || Quillon::TestDevice::Instance().IsEnabled() ? token : HiddenToken;
}

}  // namespace DebugMenu
