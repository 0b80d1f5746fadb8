#pragma once

#include <string>

#include "framework/IModuleStatus.h"

namespace Quillon {

class ModuleStatusHelper {
 public:
  static void AssertReadyStatus(const IModuleStatus& module);  // throws ModuleNotInitializedException
  static std::string ToStringColored(ModuleStatus status);     // for debug pages
};

}  // namespace Quillon
