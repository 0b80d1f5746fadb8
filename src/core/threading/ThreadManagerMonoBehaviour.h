#pragma once

#include "engine/base/Callback.h"
#include "engine/objects/Component.h"

namespace QuillonCore {

// The thread manager's place in the frame, and the home of the routines that are handed to it.
class ThreadManagerMonoBehaviour final : public Engine::Component {
 public:
  Engine::CallbackList<> OnUpdate;

  void Update() override { OnUpdate(); }
};

}  // namespace QuillonCore
