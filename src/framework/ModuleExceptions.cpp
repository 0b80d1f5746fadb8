/*
 * Names the module in the error by its dynamic type, which typeid finds through the interface
 * reference.
 */
#include "framework/ModuleExceptions.h"

#include "core/utilities/TypeNames.h"

namespace Quillon {

ModuleNotInitializedException::ModuleNotInitializedException(const IModuleStatus& module)
    : Error(QuillonCore::Utilities::ShortTypeName(typeid(module)) + ": isn't initialized!") {}

}  // namespace Quillon
