#pragma once

namespace QuillonCore::GlobalEvents {

class GlobalEventsDispatcher {
 public:
  // Start-up step: after the first scene. Makes the one relay of application events.
  static void AfterAssembliesLoaded();
};

}  // namespace QuillonCore::GlobalEvents
