#pragma once

#include "engine/objects/Ref.h"
#include "engine/sound/AudioSource.h"
#include "presentation/audio/GameAudioClip.h"
#include "presentation/common/SingletonMonoBehaviourWithGet.h"

namespace Presentation {

// Plays sounds behind a switch that makes them silent, not absent. A missing clip or source is no error.
class AudioManagerBase : public SingletonMonoBehaviourWithGet<AudioManagerBase> {
 public:
  Engine::Ref<Engine::AudioSource> simpleAudioSource, pitchedAudioSource;

  bool SoundOn() const { return _soundOn; }
  virtual void ToggleAudio(bool soundEnable);

  void PlaySoundOneShot(const GameAudioClip& clip);
  void PlaySound(const GameAudioClip& clip) { PlaySoundOneShot(clip); }
  void PlaySoundOneShotWithPitch(const GameAudioClip& clip, float pitch);
  void PlaySoundPitched(const GameAudioClip& clip, float pitch) { PlaySoundOneShotWithPitch(clip, pitch); }
  // Each time a little higher or lower, all within a semitone: for what is heard a hundred times in a row.
  void PlaySoundVaried(const GameAudioClip& clip);
  void PlaySoundOneShotWithDelay(const GameAudioClip& clip, float delayInSeconds);
  void PlayLoopAudio(Engine::AudioSource* source, const GameAudioClip& clip);
  void StopLoopAudio(Engine::AudioSource* source);

 private:
  Engine::Routine PlayLater(GameAudioClip clip, float seconds);
  void Play(Engine::AudioSource* source, const GameAudioClip& clip);
  bool _soundOn = false;
  double _variation = 0;  // 0 to 1
};

}  // namespace Presentation
