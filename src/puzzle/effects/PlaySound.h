#pragma once

#include "presentation/audio/LwkAudioManager.h"

namespace Puzzle {

// Once, as loud as the player's settings allow; a scene without sound stays silent.
inline void PlaySound(const Presentation::GameAudioClip& clip) {
  if (auto audio = Presentation::LwkAudioManager::Get()) {
    audio->PlaySoundOneShot(clip);
  }
}

inline void PlayRefusal() {
  if (auto audio = Presentation::LwkAudioManager::Get()) {
    audio->TapRefused();
  }
}

}  // namespace Puzzle
