/*
 * Stores a type's full name as text, so the context needn't hold the object.
 */
#include "framework/LogContext.h"

#include "core/utilities/TypeNames.h"

namespace Quillon {

void LogContext::SetType(const std::type_info& type) {
  _name = QuillonCore::Utilities::FullTypeName(type);
}

}  // namespace Quillon
