#pragma once

#include "core/debug/IDebugMenuController.h"

namespace QuillonCore::DebugSystem {

// In charge until the test-device gate takes over, which is before the first frame.
class DummyDebugMenuController final : public IDebugMenuController {
 public:
  bool IsEnabled() override { return true; }
  void OnMenuOpenAttempt() override {}
};

class DebugMenuSystemInitializer {
 public:
  static constexpr const char* TemplateName = "DebugMenuSystem/DebugMenuSystem";

  // Start-up step: makes the menu with all its pages, closed.
  static void InitializeBeforeSceneLoad();
};

}  // namespace QuillonCore::DebugSystem

namespace Quillon {

class DebugMenuQuillonInitializer {
 public:
  // Start-up step, after the first scene: puts the menu behind the test-device gate.
  static void Initialize();
};

}  // namespace Quillon
