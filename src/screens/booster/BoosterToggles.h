#pragma once

#include <vector>

#include "screens/booster/BoosterSelectionToggle.h"

namespace Screens {

// The boosters that can be taken into a level, side by side.
class BoosterToggles final : public Engine::Component {
 public:
  std::vector<Engine::Ref<BoosterSelectionToggle>> boosterToggles;
  float distance = 0;  // between two

  void Setup();
  void SetInteractable(bool interactable) {
    for (const auto& toggle : boosterToggles)
      toggle->SetInteractable(interactable);
  }
  void SetTutorialCallback(const Engine::Callback<>& callback) {
    for (const auto& toggle : boosterToggles)
      toggle->SetTutorialCallback(callback);
  }
};

}  // namespace Screens
