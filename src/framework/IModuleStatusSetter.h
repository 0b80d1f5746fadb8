#pragma once

#include "framework/ModuleStatus.h"

namespace Quillon {

// Through this the start-up tells a module how far it is, unless the module keeps its own account.
class IModuleStatusSetter {
 public:
  virtual ~IModuleStatusSetter() = default;
  virtual bool UseInternalStatus() const = 0;
  virtual void SetStatusFromOutside(ModuleStatus status) = 0;
};

}  // namespace Quillon
