#pragma once

#include "engine/base/Callback.h"

namespace QuillonCore::DebugSystem {

// Decides who gets the full debug menu.
class IDebugMenuController {
 public:
  virtual ~IDebugMenuController() = default;

  Engine::CallbackList<bool> OnStatusChanged;
  virtual bool IsEnabled() = 0;
  virtual void OnMenuOpenAttempt() = 0;  // every guarded attempt, whether the menu opens or not
};

}  // namespace QuillonCore::DebugSystem
