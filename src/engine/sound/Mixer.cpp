/*
 * Reckons by the clock how far each playing sound has come, and lends OpenAL sources to those that
 * are to be heard. Start finds or describes the sound, makes a voice and passes it to Hear, which
 * gets the samples decoded, finds a source and lets Apply start it. Voices without a source stay
 * in the list and go on in time, so a device can be closed and another opened while they play. A
 * source taken from a voice fades first, then is free for the next. Whatever changes a voice's
 * pitch, loop or pause has to settle its position before.
 */
#include "engine/sound/Mixer.h"

#include <AL/al.h>
#define AL_ALEXT_PROTOTYPES
#include <AL/alext.h>
#include <fmt/format.h>
#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <filesystem>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/flow/Workers.h"
#include "engine/storage/Assets.h"

namespace Engine {
namespace {

constexpr float LowestPitch = 0.05f, HighestPitch = 8;

// The clock and the device both take their pitch from here, so they agree on where a voice is. A
// pitch of 0 counts as 0.05: the voice creeps on and still ends.
float PitchOf(const Voice& voice) {
  return std::clamp(voice.tone.pitch, LowestPitch, HighestPitch);
}

// Empty when there is none.
std::filesystem::path FileOf(const std::string& name) {
  const auto path = std::filesystem::path(Assets::Path("sounds")) / name;
  // The name as it stands comes first, then .ogg before .wav. The ending is appended, not
  // replaced: "door.open" leads to "door.open.ogg".
  for (const char* ending : {"", ".ogg", ".wav"}) {
    auto candidate = path;
    candidate += ending;
    if (std::error_code ignored; std::filesystem::is_regular_file(candidate, ignored)) {
      return candidate;
    }
  }
  return {};
}

using SoundFile = std::unique_ptr<SNDFILE, decltype(&sf_close)>;

// The caller hands in a zeroed info, which sf_open fills. Without a handle, sf_strerror(nullptr)
// tells why the last opening failed.
SoundFile OpenFile(const std::filesystem::path& path, SF_INFO& info) {
  SoundFile file(sf_open(path.c_str(), SFM_READ, &info), sf_close);
  if (!file) {
    throw IoError(path.string() + ": " + sf_strerror(nullptr));
  }
  return file;
}

// Reads the header alone and throws for what can't be played. Load then keeps a Sound with 0
// samples, by which Start knows that there is nothing to play.
Sound Describe(const std::string& name) {
  Sound sound;
  sound.file = FileOf(name);
  if (sound.file.empty()) {
    throw IoError("there is no such file below " + Assets::Path("sounds"));
  }
  SF_INFO info{};
  OpenFile(sound.file, info);
  if (info.channels < 1 || info.channels > 2) {
    throw IoError(fmt::format("{} has {} channels", sound.file.string(), info.channels));
  }
  if (info.frames == 0) {
    throw IoError(sound.file.string() + " is empty");
  }
  sound.frequency = info.samplerate;
  // Counted in frames, not in single values: one second of stereo at 44100 Hz is 44100 here.
  sound.samples = static_cast<int>(info.frames);
  return sound;
}

// Left and right by turns, 16 bits each. Mono sounds are doubled: the library would place them in the room
// before the player, and 4.5 dB would be lost on the way to each ear.
std::vector<short> ReadSamples(const std::filesystem::path& path) {
  SF_INFO info{};
  const SoundFile file = OpenFile(path, info);
  std::vector<float> block(8192 * info.channels);
  std::vector<short> samples;
  samples.reserve(2 * info.frames);
  while (const sf_count_t frames = sf_readf_float(file.get(), block.data(), 8192)) {
    for (sf_count_t i = 0; i < 2 * frames; ++i) {
      // Two values leave for each frame. In a mono block, i = 0 and 1 both read value 0, and i = 2
      // and 3 read value 1.
      const float value = block[info.channels == 2 ? i : i / 2];
      // Decoded floats may lie beyond 1, and would wrap around as 16 bits: 1.2 is cut to 1 and
      // becomes 32767.
      samples.push_back(static_cast<short>(std::lround(std::clamp(value, -1.f, 1.f) * 32767)));
    }
  }
  return samples;
}

// Needs a current context. The size is in bytes, and OpenAL takes a copy, so the samples may go
// afterwards.
void FillBuffer(Sound& sound, const std::vector<short>& samples) {
  alGenBuffers(1, &sound.buffer);
  alBufferData(sound.buffer, AL_FORMAT_STEREO16, samples.data(),
               static_cast<ALsizei>(samples.size() * sizeof(short)), sound.frequency);
}

}  // namespace

bool AudioClip::Exists(const std::string& name) {
  return !FileOf(name).empty();
}

Mixer::Mixer() {
  // Without a window no device is opened here, and voices run by the clock alone.
  if (Run::Current().Options().window) {
    UseDevice(true);
  }
}

Mixer::~Mixer() {
  UseDevice(false);
}

Mixer& Mixer::Current() {
  static RunLocal<Mixer> mixer;
  return *mixer;
}

// A clip that fails keeps its entry with 0 samples, so the error is logged once for each name and
// not at every start. Voices point to these entries: an unordered_map leaves them where they are
// when it grows, and none is erased.
Sound& Mixer::Load(const std::string& name) {
  auto [entry, isNew] = _sounds.try_emplace(name);
  if (isNew && !name.empty()) {
    try {
      entry->second = Describe(name);
    } catch (const std::exception& error) {
      Log::Error(fmt::format("The sound '{}' can't be played: {}.", name, error.what()), "Audio");
    }
  }
  return entry->second;
}

// --- voices ---

void Mixer::Start(const void* owner, bool isOneShot, const AudioClip& clip, const Tone& tone, double position,
                  float volumeScale) {
  Sound& sound = Load(clip.Name());
  const auto isTwin = [&](const auto& other) {
    return other->owner == owner && other->isOneShot && other->sound == &sound &&
           other->firstFrame == Time::Frame();
  };
  if (sound.samples == 0 || (owner && isOneShot && std::ranges::any_of(_voices, isTwin))) {
    return;
  }
  // Ended voices give back their sources, and a lost device is replaced, before the new voice
  // looks for a source.
  DropEnded();
  RenewLostDevice();
  auto voice = std::make_unique<Voice>();
  voice->owner = owner;
  voice->isOneShot = isOneShot;
  voice->sound = &sound;
  voice->tone = tone;
  voice->tone.loop = tone.loop && !isOneShot;
  // Reckoned while the new voice is not yet in the list, or it would count itself.
  voice->volumeScale = volumeScale * ShareOfOneMore(isOneShot);
  voice->position = std::clamp(position, 0.0, sound.Length());
  // Has to be set before Hear, which asks IsOver and so needs the position.
  voice->since = Now();
  voice->firstFrame = Time::Frame();
  Hear(*voice);
  _voices.push_back(std::move(voice));
  started(*_voices.back());
}

// Sounds that begin together add up to one loud moment, not to a peak that distorts.
float Mixer::ShareOfOneMore(bool isOneShot) const {
  // With three one-shots heard in the last tenth of a second, the next gets 1 / sqrt(4) = 0.5 of
  // its volume. Those already playing keep theirs.
  constexpr double Moment = 0.1;
  const auto together = std::ranges::count_if(_voices, [this](const auto& other) {
    return other->isOneShot && Now() - other->since < Moment && CanBeHeard(*other);
  });
  return isOneShot ? 1 / std::sqrt(static_cast<float>(1 + together)) : 1;
}

// Runs on without a jump after a pause: paused at 10 and resumed at 15, it says 10 all the while,
// _pausedFor becomes 5, and at 16 it says 11.
double Mixer::Now() const {
  return (_paused ? _pausedAt : Clock::Current().SteadySeconds()) - _pausedFor;
}

// Two seconds after `since`, a voice at position 1 with pitch 1.5 is at 1 + 2 * 1.5 = 4. In a
// sound of 3 seconds that is 1 when it loops, and 3, its end, when it doesn't. Start lets in no
// sound without samples, which would leave fmod a length of 0.
double Mixer::PositionOf(const Voice& voice) const {
  double position = voice.position + (voice.paused ? 0 : (Now() - voice.since) * PitchOf(voice));
  double length = voice.sound->Length();
  return voice.tone.loop ? std::fmod(position, length) : std::min(position, length);
}

// From here on it is reckoned anew.
void Mixer::Settle(Voice& voice) const {
  // The position comes first, since it is reckoned from the old `since`.
  voice.position = PositionOf(voice);
  voice.since = Now();
}

bool Mixer::IsOver(const Voice& voice) const {
  return !voice.tone.loop && PositionOf(voice) >= voice.sound->Length();
}

template <class Test>
void Mixer::StopIf(Test test) {
  // Each voice is silenced before it is erased, or its source would be lost to the mixer. The test
  // must not look into _voices, whose entries are being moved meanwhile.
  std::erase_if(_voices, [&](auto& voice) {
    if (!test(*voice)) {
      return false;
    }
    Silence(*voice);
    return true;
  });
}

// The device is a little behind the clock: it may finish the last samples.
void Mixer::DropEnded() {
  StopIf([this](const Voice& voice) {
    if (!IsOver(voice)) {
      return false;
    }
    // A voice without a source counts as stopped and goes at once. One whose source still plays
    // gets up to one more second of sound: 2 seconds at pitch 1, played from the start, are
    // dropped after 3 at the latest.
    ALint state = AL_STOPPED;
    if (voice.source) {
      alGetSourcei(voice.source, AL_SOURCE_STATE, &state);
    }
    return state != AL_PLAYING || (Now() - voice.since) * PitchOf(voice) >= voice.sound->Length() + 1;
  });
}

Voice* Mixer::MainVoice(const void* owner) {
  auto found = std::find_if(_voices.begin(), _voices.end(), [&](auto& voice) {
    // Ended voices stay in the list until a later Start drops them, so being in it doesn't mean
    // that a voice still plays.
    return voice->owner == owner && !voice->isOneShot && !IsOver(*voice);
  });
  return found == _voices.end() ? nullptr : found->get();
}

int Mixer::PlayingCount() const {
  return int(std::ranges::count_if(_voices,
                                   [this](const auto& voice) { return !voice->paused && !IsOver(*voice); }));
}

bool Mixer::CanHearNewSound() const {
  return std::ranges::any_of(_voices, [this](const auto& voice) {
    return voice->firstFrame == Time::Frame() && CanBeHeard(*voice);
  });
}

// Where there is a device, one of its sources has to run.
bool Mixer::CanBeHeard(const Voice& voice) const {
  if (_paused || voice.paused || _volume * _presence * voice.tone.volume * voice.volumeScale <= 0) {
    return false;
  }
  // Without a device a voice counts as heard by its volume alone. With one, a voice that got no
  // source does not.
  ALint state = _device ? AL_STOPPED : AL_PLAYING;
  if (voice.source) {
    alGetSourcei(voice.source, AL_SOURCE_STATE, &state);
  }
  return state == AL_PLAYING;
}

bool Mixer::IsPlaying(const void* owner) {
  return std::any_of(_voices.begin(), _voices.end(),
                     [&](auto& voice) { return voice->owner == owner && !voice->paused && !IsOver(*voice); });
}

void Mixer::Stop(const void* owner) {
  StopIf([&](const Voice& voice) { return voice.owner == owner; });
}

void Mixer::StopMain(const void* owner) {
  StopIf([&](const Voice& voice) { return voice.owner == owner && !voice.isOneShot; });
}

void Mixer::SetPaused(const void* owner, bool paused) {
  for (auto& voice : _voices) {
    if (voice->owner == owner && voice->paused != paused) {
      // Settled while the old state still holds: pausing adds the time played so far, resuming
      // leaves out the time spent paused.
      Settle(*voice);
      voice->paused = paused;
      Apply(*voice);
    }
  }
}

void Mixer::Tune(const void* owner, const Tone& tone) {
  RenewLostDevice();
  for (auto& voice : _voices) {
    Tone next = tone;
    // One-shots follow their owner's volume and priority, but keep the pitch they began with and
    // don't loop.
    if (voice->isOneShot) {
      next.loop = false;
      next.pitch = voice->tone.pitch;
    }
    // An ended voice is left alone, since turning its loop on would bring it back to life.
    if (voice->owner != owner || voice->tone == next || IsOver(*voice)) {
      continue;
    }
    // The old tone must account for the time until now. A loop of 3 seconds that has run for 7.5
    // is settled at 1.5, and when its loop is turned off it plays the remaining 1.5; unsettled, it
    // would be over at once.
    Settle(*voice);
    voice->tone = next;
    Apply(*voice);
  }
}

void Mixer::Seek(Voice& voice, double position) {
  voice.position = std::clamp(position, 0.0, voice.sound->Length());
  voice.since = Now();
  if (voice.source) {
    alSourcef(voice.source, AL_SEC_OFFSET, static_cast<float>(voice.position));
  }
}

void Mixer::SetVolume(float volume) {
  _volume = std::max(volume, 0.f);
  TellVolume();
}

void Mixer::SetPresence(float presence) {
  _presence = presence;
  TellVolume();
  LetDeviceRest();
}

void Mixer::TellVolume() {
  // The listener's gain belongs to the context, so PlayThrough calls this again for each new one.
  if (_device) {
    alListenerf(AL_GAIN, _volume * _presence);
  }
}

void Mixer::SetPaused(bool paused) {
  if (paused == _paused) {
    return;
  }
  double time = Clock::Current().SteadySeconds();
  if (paused) {
    _pausedAt = time;
  } else {
    _pausedFor += time - _pausedAt;
  }
  _paused = paused;
  // No voice needs settling, since Now() stands still during the pause. Apply reads _paused, so
  // that is set before.
  for (auto& voice : _voices) {
    Apply(*voice);
  }
  LetDeviceRest();
}

// --- the device ---

void Mixer::UseDevice(bool use) {
  if (use == HasDevice()) {
    return;
  }
  if (!use) {
    CloseDevice();
  } else if (!PlayThrough(alcOpenDevice(nullptr)) && !_lostDevice) {
    Log::Info("There is no sound device: the game is silent.", "Audio");
  }
}

bool Mixer::PlayThrough(ALCdevice* device, const int* attributes) {
  // Sources and buffers belong to the old context, so that goes first. From here on the given
  // device is the mixer's, and is closed also when no context can be made for it.
  CloseDevice();
  _device = device;
  // Left to itself, the library lets loud moments distort on some devices.
  std::vector<int> wanted = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE};
  // The attributes are pairs ended by 0: {ALC_FREQUENCY, 48000, 0} is copied without its 0, which
  // is put back behind everything.
  for (; attributes && *attributes; attributes += 2) {
    wanted.insert(wanted.end(), attributes, attributes + 2);
  }
  wanted.push_back(0);
  _context = device ? alcCreateContext(device, wanted.data()) : nullptr;
  if (!_context || !alcMakeContextCurrent(_context)) {
    CloseDevice();
    return false;
  }
  TellVolume();
  for (auto& voice : _voices) {
    // Hear restarts the time at the stored position, so without settling each sound would jump
    // back to where it was last settled.
    Settle(*voice);
    Hear(*voice);
  }
  // A new device runs. Noting that lets LetDeviceRest see a change, and stop it, when the mixer is
  // paused or has no presence.
  _deviceRests = false;
  LetDeviceRest();
  return true;
}

void Mixer::CloseDevice() {
  // A pause or resume still under way holds the bare device pointer, which must not be closed
  // under it.
  _rest.WaitUntilWritten();
  for (auto& voice : _voices) {
    Silence(*voice);
  }
  if (_context) {
    // Nothing is later than HUGE_VAL, so all fading sources come back. They are detached from
    // their buffers by this, and OpenAL deletes no buffer that a source still uses.
    TakeBackSources(HUGE_VAL);
    alDeleteSources(static_cast<ALsizei>(_freeSources.size()), _freeSources.data());
    for (auto& [name, sound] : _sounds) {
      alDeleteBuffers(sound.buffer ? 1 : 0, &sound.buffer);
      // With 0 here, HasSamples decodes the sound anew for the next device.
      sound.buffer = 0;
    }
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(_context);
  }
  _freeSources.clear();
  if (_device) {
    alcCloseDevice(_device);
  }
  _context = nullptr;
  _device = nullptr;
}

void Mixer::LetDeviceRest() {
  const bool rests = _paused || _presence <= 0;
  // The new state is remembered even when there is no device to tell.
  if (std::exchange(_deviceRests, rests) == rests || !_device ||
      !alcIsExtensionPresent(_device, "ALC_SOFT_pause_device")) {
    return;
  }
  if (rests) {
    _rest.Write([device = _device] { alcDevicePauseSOFT(device); });
    return;
  }
  // The device still stands where it fell asleep. What would be over by now is never heard.
  StopIf([this](const Voice& voice) { return IsOver(voice); });
  // The clock may have run on while the device stood still, as it does at presence 0. Sources are
  // moved to the clock's position before the device wakes.
  for (auto& voice : _voices) {
    if (voice->source) {
      Seek(*voice, PositionOf(*voice));
    }
  }
  _rest.Write([device = _device] { alcDeviceResumeSOFT(device); });
}

// Headphones are pulled out, the system's sound server starts again: what plays goes on with another device.
void Mixer::RenewLostDevice() {
  constexpr double SecondsBetweenChecks = 2;
  double time = Clock::Current().SteadySeconds();
  // Skipped too when no device was ever in use, and while the last pause or resume is still
  // running, since closing the device would wait for that.
  if (time < _nextCheck || (!_device && !_lostDevice) || !_rest.IsAtRest()) {
    return;
  }
  _nextCheck = time + SecondsBetweenChecks;
  // A device that can't tell whether it is connected counts as connected; no device at all
  // doesn't.
  ALCint connected = _device != nullptr;
  if (_device && alcIsExtensionPresent(_device, "ALC_EXT_disconnect")) {
    alcGetIntegerv(_device, ALC_CONNECTED, 1, &connected);
  }
  if (!connected) {
    // UseDevice(true) does nothing while a device is there, so the dead one is closed first.
    UseDevice(false);
    UseDevice(true);
    _lostDevice = !HasDevice();
  }
}

// Music takes a worker some tenths of a second.
bool Mixer::HasSamples(Sound& sound) {
  constexpr double LongestAtOnce = 10;
  if (sound.buffer || sound.isLost) {
    return !sound.isLost;
  }
  if (Run::Current().Options().window && sound.Length() > LongestAtOnce) {
    // Further voices of the same sound find isComing set and don't start a second decoding.
    if (!std::exchange(sound.isComing, true)) {
      FetchSamples(sound).Detach();
    }
    return false;
  }
  try {
    FillBuffer(sound, ReadSamples(sound.file));
  } catch (const std::exception& error) {
    // Remembered, so that later voices neither try the file nor log the error again.
    sound.isLost = true;
    Log::Error(fmt::format("A sound can't be played any more: {}", error.what()), "Audio");
  }
  return !sound.isLost;
}

Task<void> Mixer::FetchSamples(Sound& sound) {
  // The worker gets a copy of the path and doesn't touch the Sound. The reference outlasts the
  // wait because entries of _sounds are not erased.
  const std::vector<short> samples =
      co_await Workers::Start([path = sound.file] { return ReadSamples(path); });
  sound.isComing = false;
  // The device may have gone meanwhile. The samples are dropped then, and asked for anew when next
  // needed.
  if (!_device) {
    co_return;
  }
  FillBuffer(sound, samples);
  for (auto& voice : _voices) {
    if (voice->sound == &sound && !voice->source) {
      Hear(*voice);
    }
  }
}

// Expects a voice without a source. When it gets none it stays silent but runs on by the clock.
void Mixer::Hear(Voice& voice) {
  if (!_device || IsOver(voice) || !HasSamples(*voice.sound)) {
    return;
  }
  voice.since = Now();  // loading has taken a moment: the sound begins at its beginning all the same
  constexpr double SecondsToFade = 0.1;
  TakeBackSources(Now() - SecondsToFade);
  if (_freeSources.empty()) {
    auto heard =
        std::count_if(_voices.begin(), _voices.end(), [](auto& other) { return other->source != 0; });
    unsigned source = 0;
    // Clears an older error, so that the check below sees that of alGenSources alone.
    alGetError();
    if (heard + std::ssize(_fadingSources) < MostHeard) {
      alGenSources(1, &source);
    }
    if (source && alGetError() == AL_NO_ERROR) {
      _freeSources.push_back(source);
    } else {
      if (_fadingSources.empty()) {
        // The least important one makes room: one-shots before loops, the oldest first.
        auto rank = [](const Voice& v) { return std::pair(v.source ? v.tone.priority : -1, !v.tone.loop); };
        // The larger number is the less important. Among (64, one-shot), (128, loop) and (128,
        // one-shot) the last gives way, and of equals max_element finds the first, which started
        // earliest. Voices without a source rank at -1, behind all that have one, given priorities
        // of 0 and more.
        auto least = std::max_element(_voices.begin(), _voices.end(),
                                      [&](auto& a, auto& b) { return rank(*a) < rank(*b); });
        // A voice of priority 200 doesn't drive out one of 128; another of 128 does.
        if (least == _voices.end() || !(*least)->source || rank(**least).first < voice.tone.priority) {
          return;
        }
        Silence(**least);
      }
      // At least one source is fading by now, if need be the one just silenced, so _freeSources is
      // not empty below. Their fades are cut short.
      TakeBackSources(HUGE_VAL);
    }
  }
  voice.source = _freeSources.back();
  _freeSources.pop_back();

  alSourcei(voice.source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);  // left is left, also in headphones
  // The offset refers to the buffer and so comes after it; Apply starts the source last, when both
  // are set.
  alSourcei(voice.source, AL_BUFFER, static_cast<ALint>(voice.sound->buffer));
  alSourcef(voice.source, AL_SEC_OFFSET, static_cast<float>(voice.position));
  Apply(voice);
}

// A sound that breaks off in a single sample clicks. The library fades what changes its gain.
void Mixer::Silence(Voice& voice) {
  if (voice.source) {
    // The source plays on at gain 0, so the fade has time to be heard, and without its loop it
    // ends by itself.
    alSourcef(voice.source, AL_GAIN, 0);
    alSourcei(voice.source, AL_LOOPING, AL_FALSE);
    _fadingSources.emplace_back(std::exchange(voice.source, 0), Now());
  }
}

void Mixer::TakeBackSources(double fadingSince) {
  std::erase_if(_fadingSources, [&](const auto& fading) {
    const auto& [source, since] = fading;
    // At 5.0, Hear asks for 4.9: a source silenced at 4.85 comes back, one silenced at 4.95 goes
    // on fading.
    if (since > fadingSince) {
      return false;
    }
    alSourceRewind(source);  // one that was only stopped would never play again: see Apply
    alSourcei(source, AL_BUFFER, 0);
    _freeSources.push_back(source);
    return true;
  });
}

void Mixer::Apply(const Voice& voice) const {
  if (!voice.source) {
    return;
  }
  alSourcef(voice.source, AL_GAIN, std::max(voice.tone.volume * voice.volumeScale, 0.f));
  alSourcef(voice.source, AL_PITCH, PitchOf(voice));
  alSourcei(voice.source, AL_LOOPING, voice.tone.loop);
  ALint state = AL_INITIAL;
  alGetSourcei(voice.source, AL_SOURCE_STATE, &state);
  bool shouldPlay = !_paused && !voice.paused;
  // A stopped source has played to its end and is not started again, or a change of tone would
  // repeat the sound from its beginning.
  if (shouldPlay && (state == AL_INITIAL || state == AL_PAUSED)) {
    alSourcePlay(voice.source);
  } else if (!shouldPlay && state == AL_PLAYING) {
    alSourcePause(voice.source);
  }
}

}  // namespace Engine
