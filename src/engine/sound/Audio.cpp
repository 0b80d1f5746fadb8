/*
 * A static front for the run's mixer: it keeps no state of its own and hands each call on.
 */
#include "engine/sound/Audio.h"

#include "engine/motion/Tween.h"
#include "engine/sound/Mixer.h"

namespace Engine {

float Audio::Volume() {
  return Mixer::Current().Volume();
}
void Audio::SetVolume(float volume) {
  Mixer::Current().SetVolume(volume);
}
void Audio::FadePresence(float presence, float seconds) {
  Mixer& mixer = Mixer::Current();
  // Ends a fade that is still running, which would otherwise go on setting the presence against
  // the new one.
  KillTweens(&mixer);
  Animate(&mixer, &Mixer::Presence, &Mixer::SetPresence, presence, seconds).Unscaled();
}
void Audio::SetPaused(bool paused) {
  Mixer::Current().SetPaused(paused);
}
void Audio::PlayOneShot(const AudioClip& clip, float volume, float pitch) {
  Mixer::Current().Start(nullptr, true, clip, {.volume = volume, .pitch = pitch});
}
void Audio::UseDevice(bool use) {
  Mixer::Current().UseDevice(use);
}
bool Audio::HasDevice() {
  return Mixer::Current().HasDevice();
}

}  // namespace Engine
