#pragma once

#include "presentation/audio/ButtonSound.h"

namespace Presentation {

// Gives the button of its object the sound of opening a popup.
class PopupOpenButtonSound final : public ButtonSound {
  void Play(LwkAudioManager& manager) override { manager.PopupOpenButtonPressed(); }
};

}  // namespace Presentation
