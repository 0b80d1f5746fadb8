/*
 * Looks the sound up in the run's mixer at each call; the clip itself holds only the name.
 */
#include "engine/sound/AudioClip.h"

#include "engine/sound/Mixer.h"

namespace Engine {

float AudioClip::Length() const {
  return static_cast<float>(Mixer::Current().Load(_name).Length());
}
int AudioClip::Samples() const {
  return Mixer::Current().Load(_name).samples;
}
int AudioClip::Frequency() const {
  return Mixer::Current().Load(_name).frequency;
}

}  // namespace Engine
