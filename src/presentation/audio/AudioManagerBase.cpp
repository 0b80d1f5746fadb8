/*
 * Sends clips to two shared sources or to a loop source given by the caller. Pitch belongs to a
 * source, so pitched sounds have their own and plain ones keep theirs. The switch changes volumes
 * and stops nothing, so a sound started while it is off still runs, unheard.
 */
#include "presentation/audio/AudioManagerBase.h"

#include <cmath>

#include "engine/flow/Waits.h"

namespace Presentation {

using Engine::AudioSource;

void AudioManagerBase::ToggleAudio(bool soundEnable) {
  _soundOn = soundEnable;
  for (AudioSource* source : {simpleAudioSource.Get(), pitchedAudioSource.Get()}) {
    if (source) source->volume = soundEnable ? 1 : 0;
  }
}

void AudioManagerBase::PlaySoundOneShot(const GameAudioClip& clip) {
  Play(simpleAudioSource, clip);
}

void AudioManagerBase::PlaySoundOneShotWithPitch(const GameAudioClip& clip, float pitch) {
  // Checked before the pitch is set, so a missing clip leaves the source as it was.
  if (!clip || !pitchedAudioSource) return;
  pitchedAudioSource->pitch = pitch;
  Play(pitchedAudioSource, clip);
}

// Evenly spread, so that neighbours are never alike.
void AudioManagerBase::PlaySoundVaried(const GameAudioClip& clip) {
  constexpr double GoldenSection = 0.618034, SemitonesInOctave = 12;
  // From 0 the values run 0.618, 0.236, 0.854. The first gives a pitch of about 1.007; the limits
  // are about 0.972 and 1.029.
  _variation = std::fmod(_variation + GoldenSection, 1);
  PlaySoundPitched(clip, static_cast<float>(std::exp2((_variation - 0.5) / SemitonesInOctave)));
}

void AudioManagerBase::PlaySoundOneShotWithDelay(const GameAudioClip& clip, float delayInSeconds) {
  if (clip) StartRoutine(PlayLater(clip, delayInSeconds));
}

// The clip is taken by value, since the caller's may be gone after the wait. The switch is read
// when the sound starts, not when it was ordered.
Engine::Routine AudioManagerBase::PlayLater(GameAudioClip clip, float seconds) {
  co_await Engine::RealSeconds(seconds);
  Play(simpleAudioSource, clip);
}

void AudioManagerBase::Play(AudioSource* source, const GameAudioClip& clip) {
  if (!source || !clip) return;
  source->volume = _soundOn ? 1 : 0;  // the clip's own volume must not touch those that still sound
  source->PlayOneShot(clip.audioToPlay, clip.Volume);
}

void AudioManagerBase::PlayLoopAudio(AudioSource* source, const GameAudioClip& clip) {
  if (!source || !clip) return;
  source->loop = true;
  source->clip = clip.audioToPlay;
  // A loop has its source to itself, so here the clip's volume can go into the source.
  source->volume = _soundOn ? clip.Volume : 0;
  source->Play();
}

void AudioManagerBase::StopLoopAudio(AudioSource* source) {
  if (!source) return;
  source->Stop();
  source->loop = false;
  source->volume = _soundOn ? 1 : 0;
}

}  // namespace Presentation
