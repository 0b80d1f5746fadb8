#pragma once

#include <array>

#include "engine/ui/Label.h"

namespace Quillon {

// A few lines over the game that say how it is doing. Touches pass through.
class ProfilerOverlay final : public Engine::Component {
 public:
  static constexpr const char* TemplateName = "ProfilerOverlay";
  enum class ModuleType { Fps = 0, Ram = 1, Audio = 2, Advanced = 3 };
  enum class ModuleState { Full = 0, Off = 4 };

  std::array<Engine::Ref<Engine::Label>, 4> modules;  // by type; one that is off is hidden

  // OutOfRangeError for a type that there isn't.
  void ChangeModuleState(ModuleType moduleType, ModuleState moduleState);
  bool IsModuleTypeEnabled(ModuleType moduleType) const;
  bool AreAllModuleTypeDisabled() const;

  void Update() override;

 private:
  Engine::Label& LabelOf(ModuleType moduleType) const;
  std::string Reading(ModuleType moduleType) const;
  void Refresh();

  // Since the last refresh.
  int _frames = 0;
  float _seconds = 0, _longestFrame = 0;
};

}  // namespace Quillon
