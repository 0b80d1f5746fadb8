/*
 * Checks a module's status before use and colours status names for display.
 */
#include "framework/ModuleStatusHelper.h"

#include "core/utilities/ColorUtilities.h"
#include "engine/base/EnumName.h"
#include "framework/ModuleExceptions.h"

namespace Quillon {

using QuillonCore::Utilities::ColorUtilities;

void ModuleStatusHelper::AssertReadyStatus(const IModuleStatus& module) {
  // Warning is refused here as well, although Module::Ready() lets it pass. Code that can work
  // with a Warning should ask Ready() instead.
  if (module.Status() != ModuleStatus::Ready) throw ModuleNotInitializedException(module);
}

std::string ModuleStatusHelper::ToStringColored(ModuleStatus status) {
  const std::string name = Engine::EnumName(status);
  switch (status) {
    case ModuleStatus::WaitingInitialization:
    case ModuleStatus::Warning:
      return ColorUtilities::ToYellow(name);
    case ModuleStatus::Initializing:
      return ColorUtilities::ToCyan(name);
    case ModuleStatus::Ready:
      return ColorUtilities::ToGreen(name);
    case ModuleStatus::Error:
      return ColorUtilities::ToRed(name);
    // Disabled comes here and keeps its plain name without a colour.
    default:
      return name;
  }
}

}  // namespace Quillon
