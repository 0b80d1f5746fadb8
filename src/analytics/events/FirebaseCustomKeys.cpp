/*
 * Raises each key and value as a CustomKey message on the core mediator, or drops it when there is
 * none.
 */
#include "analytics/events/FirebaseCustomKeys.h"

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"

namespace Analytics {

void FirebaseCustomKeys::Set(const char* key, const std::string& value) {
  if (auto bus = QuillonCore::MediatorLocator::CoreMediator()) bus->Raise(QuillonCore::CustomKey{key, value});
}

}  // namespace Analytics
