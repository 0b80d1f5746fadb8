#pragma once

#include "engine/objects/Component.h"
#include "engine/sound/AudioClip.h"

namespace Engine {

// Plays its clip, and any number of one-shots over it. Changes of volume, pitch and loop are heard at once;
// one-shots follow only the volume. Falls silent when it is switched off.
class AudioSource final : public Component {
 public:
  AudioClip clip;
  float volume = 1;
  float pitch = 1;  // 2: twice as fast and an octave higher
  bool loop = false;
  int priority = 128;  // 0 to 256; when too many sounds play, the highest numbers fall silent first

  void Play();  // from Time(): its beginning, unless a position was set before
  void Stop();  // and back to the beginning; one-shots end too
  void Pause();
  void Resume();
  bool IsPlaying() const;  // the clip or a one-shot; not while paused

  float Time() const;  // position within the clip, in seconds
  int TimeSamples() const;
  void SetTimeSamples(int samples);

  void PlayOneShot(const AudioClip& what, float volumeScale = 1);

  void LateUpdate() override;
  void OnDisable() override;

 private:
  double Position() const;
  void MoveTo(double seconds);

  double _start = 0;  // where the next Play begins, in seconds
};

}  // namespace Engine
