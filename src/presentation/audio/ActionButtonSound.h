#pragma once

#include "presentation/audio/ButtonSound.h"

namespace Presentation {

// Gives the button of its object the sound of an action.
class ActionButtonSound final : public ButtonSound {
  void Play(LwkAudioManager& manager) override { manager.ActionButtonPressed(); }
};

}  // namespace Presentation
