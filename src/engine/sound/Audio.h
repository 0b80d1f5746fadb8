#pragma once

#include "engine/sound/AudioClip.h"

namespace Engine {

// All sound of the run. Without a device, and without a window unless asked for, nothing is heard, but every
// sound takes its time all the same.
class Audio {
 public:
  static float Volume();
  static void SetVolume(float volume);  // 0 to 1, over everything

  // How much of the volume is left while the player is busy elsewhere, 0 to 1. The sounds go on meanwhile.
  static void FadePresence(float presence, float seconds);

  // Holds every sound where it is, also those that are started meanwhile. The device rests: its stream stops.
  static void SetPaused(bool paused);

  // A sound that belongs to nobody.
  static void PlayOneShot(const AudioClip& clip, float volume = 1, float pitch = 1);

  // Whether the device is used; by default only by a run with a window.
  static void UseDevice(bool use);
  static bool HasDevice();
};

}  // namespace Engine
