#pragma once

#include "engine/ui/Control.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Kit {

// The click of a control that is no button, or of a button whose owner clears its listeners.
class TapSound final : public Engine::Component, public Engine::IPointerDown, public Engine::IPointerClick {
 public:
  void OnPointerDown(const Engine::PointerEvent&) override {
    _answers = Need<Engine::Control>().IsInteractable();
  }
  void OnPointerClick(const Engine::PointerEvent&) override {
    const auto sounds = Presentation::LwkAudioManager::Get();
    if (sounds && _answers) sounds->ActionButtonPressed();
  }

 private:
  bool _answers = false;  // when it was pressed: what the tap does may lock it
};

}  // namespace Kit
