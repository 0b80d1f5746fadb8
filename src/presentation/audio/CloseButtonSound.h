#pragma once

#include "presentation/audio/ButtonSound.h"

namespace Presentation {

// Gives the button of its object the sound of closing.
class CloseButtonSound final : public ButtonSound {
  void Play(LwkAudioManager& manager) override { manager.CloseButtonPressed(); }
};

}  // namespace Presentation
