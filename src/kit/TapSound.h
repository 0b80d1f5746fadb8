#pragma once

#include "engine/ui/Control.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Kit {

// The click of a control that is no button. Only a finger sounds it, never a value that the code sets.
class TapSound final : public Engine::Component, public Engine::IPointerClick {
 public:
  void OnPointerClick(const Engine::PointerEvent&) override {
    const auto sounds = Presentation::LwkAudioManager::Get();
    if (sounds && Need<Engine::Control>().IsInteractable()) sounds->ActionButtonPressed();
  }
};

}  // namespace Kit
