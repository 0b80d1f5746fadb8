#pragma once

#include "debug/floating/DebugFloatingPage.h"
#include "engine/values/DateTime.h"

namespace DebugMenu {

// Dresses the screens as on a holiday. A game without holiday themes doesn't get it.
class DebugFloatingTheme final : public DebugFloatingPage {
 public:
  Engine::Ref<Engine::Button> resetBtn, christmasBtn, newYearsBtn;

 private:
  void Setup() override;
  void UpdateView() override {}
  static void ForceDate(Engine::DateTime date);
};

}  // namespace DebugMenu
