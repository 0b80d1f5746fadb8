/*
 * Lets start-up code read a module's status without knowing its concrete type.
 */
#pragma once

#include "framework/ModuleStatus.h"

namespace Quillon {

class IModuleStatus {
 public:
  virtual ~IModuleStatus() = default;
  virtual ModuleStatus Status() const = 0;
};

}  // namespace Quillon
