#pragma once

#include "engine/objects/Ref.h"

namespace Quillon {

class InGameDebugPopupCustom;

// Gives test devices their log console.
class DebugConsoleManager {
 public:
  static constexpr const char* TemplateName = "InGameDebugConsole";

  // Start-up step, after the first scene.
  static void Initialize();
  static void SetupRequirements();
  static Engine::Ref<InGameDebugPopupCustom>& LogPopup();  // absent without a console
};

}  // namespace Quillon
