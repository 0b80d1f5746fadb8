#pragma once

#include "core/bus/MediatorEventCallTracker.h"
#include "core/bus/TypeMap.h"

namespace QuillonCore {

// Gives every bus that is registered after its set-up a call tracker.
class MediatorLocatorDebugger {
 public:
  static void SetupMediatorTrackers();

  // nullptr for a family whose bus is older than the set-up, or that has none.
  template <class T>
  static const MediatorEventCallTracker* Resolve() {
    return Find(typeid(T));
  }

 private:
  static const MediatorEventCallTracker* Find(const std::type_info& family);
};

}  // namespace QuillonCore
