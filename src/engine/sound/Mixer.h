#pragma once

#include <AL/alc.h>

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/flow/Task.h"
#include "engine/sound/AudioClip.h"
#include "engine/storage/BackgroundWriter.h"

namespace Engine {

// What is known of a clip. Its samples are decoded for the device alone, and only the device keeps them.
struct Sound {
  std::filesystem::path file;
  int frequency = 0, samples = 0;
  unsigned buffer = 0;    // with the device; 0 until first needed
  bool isComing = false;  // a worker decodes it
  bool isLost = false;    // its file was there once, but can't be read any more

  double Length() const { return frequency > 0 ? static_cast<double>(samples) / frequency : 0; }
};

// How one sound is to be heard.
struct Tone {
  float volume = 1, pitch = 1;
  bool loop = false;
  int priority = 128;
  bool operator==(const Tone&) const = default;
};

// One sound that plays. Its position is reckoned by the clock, so it takes its time without a device too.
struct Voice {
  const void* owner = nullptr;  // an AudioSource, or nobody
  bool isOneShot = false;
  Sound* sound = nullptr;
  Tone tone;
  float volumeScale = 1;  // of a one-shot
  bool paused = false;
  double position = 0;  // seconds into the sound at `since`
  double since = 0;
  std::int64_t firstFrame = 0;
  unsigned source = 0;  // with the device; 0: not heard
};

// Everything that plays in the run, and the device.
class Mixer {
 public:
  static constexpr int MostHeard = 32;

  Mixer();
  ~Mixer();
  static Mixer& Current();

  Sound& Load(const std::string& name);

  CallbackList<const Voice&> started;  // every sound, also one that can't be heard

  // Nothing for a clip that is silent, nor for a one-shot that its owner has started in this frame already:
  // twins only add up, to more than the device can play.
  void Start(const void* owner, bool isOneShot, const AudioClip& clip, const Tone& tone, double position = 0,
             float volumeScale = 1);
  Voice* MainVoice(const void* owner);  // of the owner's clip; none once it has ended
  bool IsPlaying(const void* owner);
  int PlayingCount() const;
  bool CanHearNewSound() const;  // any that was started in this frame
  void Stop(const void* owner);
  void StopMain(const void* owner);
  void SetPaused(const void* owner, bool paused);
  void Tune(const void* owner, const Tone& tone);
  double PositionOf(const Voice& voice) const;
  void Seek(Voice& voice, double position);

  float Volume() const { return _volume; }
  void SetVolume(float volume);
  float Presence() const { return _presence; }  // see Audio::FadePresence
  void SetPresence(float presence);
  void SetPaused(bool paused);

  void UseDevice(bool use);
  // Takes another device of the sound library in place of the machine's own, and closes it in the end.
  // False when nothing can be played through it.
  bool PlayThrough(ALCdevice* device, const int* attributes = nullptr);
  bool HasDevice() const { return _device != nullptr; }

 private:
  void CloseDevice();
  // While nothing can be heard: its stream stops, and with it the thread that feeds it.
  void LetDeviceRest();
  void TellVolume();
  bool HasSamples(Sound& sound);
  Task<void> FetchSamples(Sound& sound);
  float ShareOfOneMore(bool isOneShot) const;
  double Now() const;  // stands still while everything is paused
  void Settle(Voice& voice) const;
  bool IsOver(const Voice& voice) const;
  void DropEnded();
  void RenewLostDevice();
  bool CanBeHeard(const Voice& voice) const;
  void Hear(Voice& voice);                   // gives it a source of the device, if it deserves one
  void Silence(Voice& voice);                // takes it away
  void TakeBackSources(double fadingSince);  // those that fade since then or longer
  void Apply(const Voice& voice) const;
  template <class Test>
  void StopIf(Test test);

  std::unordered_map<std::string, Sound> _sounds;
  std::vector<std::unique_ptr<Voice>> _voices;  // in the order of starting
  std::vector<unsigned> _freeSources;
  std::vector<std::pair<unsigned, double>> _fadingSources;  // of silenced voices, and since when
  ALCdevice* _device = nullptr;
  ALCcontext* _context = nullptr;
  double _nextCheck = 0;  // of the device
  bool _lostDevice = false, _deviceRests = false;
  BackgroundWriter _rest;  // lets the device rest and wakes it; a sound server may hang
  float _volume = 1, _presence = 1;
  bool _paused = false;
  double _pausedAt = 0, _pausedFor = 0;
};

}  // namespace Engine
