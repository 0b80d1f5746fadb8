/*
 * Keeps the recorded status of a module in step with the module's own.
 */
#include "framework/ModuleInfo.h"

#include "framework/IModuleStatusSetter.h"

namespace Quillon {

void ModuleInfo::SetInitializingStatus(ModuleStatus status) {
  _status = status;
  if (!StatusProvider) return;
  // Casts across from one interface to the other; null means that the module is absent or takes no
  // status from outside.
  auto* setter = dynamic_cast<IModuleStatusSetter*>(StatusProvider().Get());
  if (setter && !setter->UseInternalStatus()) setter->SetStatusFromOutside(status);
}

ModuleStatus ModuleInfo::GetStatus() const {
  if (StatusProvider) {
    if (auto module = StatusProvider()) return module->Status();
  }
  return _status;
}

}  // namespace Quillon
