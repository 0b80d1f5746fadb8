/*
 * Turns the component's fields into a Tone and lets the mixer do the playing, with the source's
 * own address as the key to its voices. LateUpdate passes the fields on again each time, so
 * changes reach sounds already playing.
 */
#include "engine/sound/AudioSource.h"

#include <cmath>
#include <utility>

#include "engine/sound/Mixer.h"

namespace Engine {
namespace {

Tone ToneOf(const AudioSource& source) {
  return {source.volume, source.pitch, source.loop, source.priority};
}

}  // namespace

void AudioSource::Play() {
  if (!IsActiveAndEnabled()) {
    return;
  }
  Mixer& mixer = Mixer::Current();
  mixer.StopMain(this);
  // The stored start is used up here, so the Play after this one begins at 0. A Play refused above
  // keeps it.
  mixer.Start(this, false, clip, ToneOf(*this), std::exchange(_start, 0));
}

void AudioSource::Stop() {
  _start = 0;
  Mixer::Current().Stop(this);
}

void AudioSource::Pause() {
  Mixer::Current().SetPaused(this, true);
}
void AudioSource::Resume() {
  Mixer::Current().SetPaused(this, false);
}
bool AudioSource::IsPlaying() const {
  return Mixer::Current().IsPlaying(this);
}

double AudioSource::Position() const {
  Mixer& mixer = Mixer::Current();
  Voice* voice = mixer.MainVoice(this);
  return voice ? mixer.PositionOf(*voice) : _start;
}

float AudioSource::Time() const {
  return static_cast<float>(Position());
}

void AudioSource::MoveTo(double seconds) {
  Mixer& mixer = Mixer::Current();
  // Without a voice there is nothing to seek in, so the position waits for the next Play.
  if (Voice* voice = mixer.MainVoice(this)) {
    mixer.Seek(*voice, seconds);
  } else {
    _start = seconds;
  }
}

int AudioSource::TimeSamples() const {
  return static_cast<int>(std::lround(Position() * clip.Frequency()));
}

void AudioSource::SetTimeSamples(int samples) {
  int frequency = clip.Frequency();
  // A silent clip has frequency 0 and goes to the beginning. Otherwise 22050 samples at 44100 make
  // 0.5 seconds.
  MoveTo(frequency > 0 ? static_cast<double>(samples) / frequency : 0);
}

void AudioSource::PlayOneShot(const AudioClip& what, float volumeScale) {
  if (IsActiveAndEnabled()) {
    Mixer::Current().Start(this, true, what, ToneOf(*this), 0, volumeScale);
  }
}

void AudioSource::LateUpdate() {
  Mixer::Current().Tune(this, ToneOf(*this));
}

void AudioSource::OnDisable() {
  Stop();
  Component::OnDisable();
}

}  // namespace Engine
