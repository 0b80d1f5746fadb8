/*
 * Turns the raiser's stored type into a short name, or "unknown" for a null raiser.
 */
#include "core/events/Invoker.h"

#include "core/utilities/TypeNames.h"

namespace LoomwickCommon::ScriptableEventSystem {

std::string Invoker::Name() const {
  return _type ? QuillonCore::Utilities::ShortTypeName(*_type) : "unknown";
}

}  // namespace LoomwickCommon::ScriptableEventSystem
