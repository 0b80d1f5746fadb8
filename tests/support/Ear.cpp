/*
 * Records what the game's mixer plays and works out afterwards whether each sound could be heard.
 * While an Ear lives, a step at the end of the frame loop renders as many samples as the steady
 * clock has moved on, and each voice that starts is noted with its place in the recording. Sounds
 * then rebuilds every noted sound from its file and measures how much of it the recording
 * contains. The other methods take loudness, peaks and clicks from the same samples. An Ear has to
 * exist before the sounds it is to judge, as earlier starts aren't noted.
 */
#include "support/Ear.h"

#include <AL/alc.h>
#define AL_ALEXT_PROTOTYPES
#include <AL/alext.h>
#include <ebur128.h>
#include <fmt/format.h>
#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <numeric>
#include <stdexcept>

#include "engine/base/FrameLoop.h"
#include "engine/base/Time.h"
#include "engine/sound/Mixer.h"

using namespace Engine;

namespace {

constexpr int Rate = 44100;
constexpr double LongestPause = 1;  // of the frames: while the player is away for hours nobody listens

using Wave = std::vector<float>;

struct File {
  Wave samples;  // both sides together
  int rate = Rate;
};

File ReadFile(const std::string& path) {
  SF_INFO info{};
  SNDFILE* file = sf_open(path.c_str(), SFM_READ, &info);
  if (!file) throw std::runtime_error(path + ": " + sf_strerror(nullptr));
  Wave all(info.frames * info.channels);
  sf_readf_float(file, all.data(), info.frames);
  sf_close(file);
  Wave samples(info.frames);
  // Averages the sides of each moment: in a stereo file the values 6 and 7 both go to sample 3,
  // each by half.
  for (std::size_t i = 0; i < all.size(); ++i)
    samples[i / info.channels] += all[i] / static_cast<float>(info.channels);
  return {std::move(samples), info.samplerate};
}

ALCdevice* OpenDevice() {
  // Listen relies on this form: two floats for each moment, Rate times a second. The 0 ends the
  // list.
  constexpr ALCint Form[] = {ALC_FORMAT_CHANNELS_SOFT,
                             ALC_STEREO_SOFT,
                             ALC_FORMAT_TYPE_SOFT,
                             ALC_FLOAT_SOFT,
                             ALC_FREQUENCY,
                             Rate,
                             ALC_OUTPUT_LIMITER_SOFT,  // looks ahead, which would delay what is heard
                             ALC_FALSE,
                             0};
  // A loopback device gives samples only when asked, so the recording keeps to the game's clock
  // and not to real time.
  ALCdevice* device = alcLoopbackOpenDeviceSOFT(nullptr);
  if (!Mixer::Current().PlayThrough(device, Form)) throw std::runtime_error("The ear hears nothing.");
  return device;
}

double Product(const float* a, const float* b, std::size_t count) {
  return std::inner_product(a, a + count, b, 0.0);
}

}  // namespace

struct Ear::Recording {
  struct Start {
    std::string name, file;
    std::size_t at;
    float volume, pitch;
    double position;
    bool loops;
  };

  ALCdevice* device = OpenDevice();
  double begin = Clock::Current().SteadySeconds();
  Wave heard;  // left and right by turns
  std::vector<Start> starts;

  std::size_t Length() const { return heard.size() / 2; }

  // It begins with the next samples that are mixed.
  void Note(const Voice& voice) {
    const Mixer& mixer = Mixer::Current();
    // A voice that starts with any of these at 0 isn't noted, so it is never reported as missed.
    const float volume = voice.tone.volume * voice.volumeScale * mixer.Volume() * mixer.Presence();
    if (volume > 0)
      starts.push_back({voice.sound->file.stem(), voice.sound->file, Length(), volume, voice.tone.pitch,
                        voice.position, voice.tone.loop});
  }

  void Listen() {
    const double now = Clock::Current().SteadySeconds();
    // What should have been heard by now, less what was. Half a second after the beginning with
    // 20000 samples recorded, 22050 - 20000 = 2050 are due.
    double due = (now - begin) * Rate - static_cast<double>(Length());
    if (due > LongestPause * Rate) {
      // Moves the beginning on by what is skipped. After 10 seconds away, 9 are left out and 1 is
      // rendered, and the next frame is again due only its own time.
      begin += due / Rate - LongestPause;
      due = LongestPause * Rate;
    }
    const auto count = static_cast<std::size_t>(std::max(std::lround(due), 0L));
    heard.resize(heard.size() + 2 * count);
    // The pointer is taken after the resize, which may have moved the samples.
    alcRenderSamplesSOFT(device, heard.data() + heard.size() - 2 * count, static_cast<ALCsizei>(count));
  }
};

Ear::Ear() : _recording(std::make_shared<Recording>()) {
  // The mixer and the frame loop keep their functions after the Ear is gone. With a weak pointer
  // these do nothing then and don't keep the recording alive.
  const std::weak_ptr<Recording> recording = _recording;
  Mixer::Current().started.Add([recording](const Voice& voice) {
    if (const auto here = recording.lock()) here->Note(voice);
  });
  LoopNode loop = FrameLoop::Get();
  // Goes last in the last phase, after the frame has started its sounds. The loop is a copy until
  // it is set.
  loop.children.back().children.push_back({typeid(Ear), {}, [recording] {
                                             if (const auto here = recording.lock()) here->Listen();
                                           }});
  FrameLoop::Set(loop);
}

Ear::~Ear() = default;

// Gives the mixer a device to play into whose samples nobody collects.
void Ear::OpenUnheardDevice() {
  OpenDevice();
}

void Ear::Listen() {
  _recording->Listen();
}

// Takes the recording apart: what each sound explains of it is taken out in turn, until nothing changes.
std::vector<Ear::Sound> Ear::Sounds() const {
  Wave rest(_recording->Length());
  for (std::size_t i = 0; i < rest.size(); ++i)
    rest[i] = (_recording->heard[2 * i] + _recording->heard[2 * i + 1]) / 2;

  struct Part {
    std::size_t at;
    Wave wave;  // as it should be heard
    double power, share = 0;
  };
  std::map<std::string, File> files;
  std::vector<Part> parts;
  for (const auto& start : _recording->starts) {
    if (!files.contains(start.file)) files[start.file] = ReadFile(start.file);
    const File& file = files[start.file];
    // How far to move in the file for each recorded sample: at pitch 2, a file of 22050 gives 2 *
    // 22050 / 44100 = 1.
    const double step = static_cast<double>(start.pitch) * file.rate / Rate;
    Part part{.at = start.at};
    for (double at = start.position * file.rate; part.at + part.wave.size() < rest.size(); at += step) {
      const auto whole = static_cast<std::size_t>(at);
      // The blend below needs the next sample too, so the file ends one early. A loop goes back by
      // its length, and other sounds stop here.
      if (whole + 1 >= file.samples.size()) {
        if (!start.loops) break;
        at -= static_cast<double>(file.samples.size());
        continue;
      }
      part.wave.push_back(start.volume * std::lerp(file.samples[whole], file.samples[whole + 1],
                                                   static_cast<float>(at - whole)));
    }
    part.power = Product(part.wave.data(), part.wave.data(), part.wave.size());
    parts.push_back(std::move(part));
  }

  constexpr int MostRounds = 30;
  double change = 1;
  // Sounds that overlap first claim some of each other, and later rounds give it back. It ends
  // when no share moves by more than a hundredth.
  for (int round = 0; round < MostRounds && change > 0.01; ++round) {
    change = 0;
    for (Part& part : parts) {
      // A silent part, or one that began as the recording ended, would divide by zero. Its share
      // stays 0.
      if (part.power <= 0) continue;
      // The best fit of the wave to what is left: 1 if it is there in full, 0.5 at half the
      // volume, about 0 if it is missing.
      const double more = Product(&rest[part.at], part.wave.data(), part.wave.size()) / part.power;
      for (std::size_t i = 0; i < part.wave.size(); ++i)
        rest[part.at + i] -= static_cast<float>(more) * part.wave[i];
      part.share += more;
      change = std::max(change, std::abs(more));
    }
  }

  std::vector<Sound> sounds;
  for (std::size_t i = 0; i < parts.size(); ++i) {
    // Parts were made in the order of the starts, so the same index belongs to both.
    const auto& start = _recording->starts[i];
    sounds.push_back({start.name, static_cast<double>(start.at) / Rate, start.volume, parts[i].share});
  }
  return sounds;
}

std::string Ear::Missed() const {
  std::string missed;
  for (const Sound& sound : Sounds()) {
    if (!sound.isHeard())
      missed += fmt::format("{} at {:.2f} s: {:.2f}\n", sound.name, sound.at, sound.share);
  }
  return missed;
}

float Ear::LargestStep() const {
  const Wave& heard = _recording->heard;
  float largest = 0;
  for (std::size_t i = 2; i < heard.size(); ++i)
    largest = std::max(largest, std::abs(heard[i] - heard[i - 2]));
  return largest;
}

double Ear::LevelOfLast(double seconds) const {
  const Wave& heard = _recording->heard;
  const auto count = std::min(heard.size(), 2 * static_cast<std::size_t>(seconds * Rate));
  const float* last = heard.data() + heard.size() - count;
  // The mean square in decibels: a steady 0.1 gives 0.01 and so -20. Silence, or nothing recorded,
  // stops at -200 instead of minus infinity.
  return 10 * std::log10(std::max(
                  Product(last, last, count) / static_cast<double>(std::max<std::size_t>(count, 1)), 1e-20));
}

namespace {

template <class Ask>
double Measure(const Wave& heard, int mode, Ask ask) {
  // The meter keeps only the measures named in the mode, so each question has to come with its
  // own.
  ebur128_state* meter = ebur128_init(2, Rate, mode);
  ebur128_add_frames_float(meter, heard.data(), heard.size() / 2);
  const double answer = ask(meter);
  ebur128_destroy(&meter);
  return answer;
}

}  // namespace

double Ear::Loudness() const {
  return Measure(_recording->heard, EBUR128_MODE_I, [](ebur128_state* meter) {
    double loudness = 0;
    ebur128_loudness_global(meter, &loudness);
    return loudness;
  });
}

double Ear::TruePeak() const {
  return Measure(_recording->heard, EBUR128_MODE_TRUE_PEAK, [](ebur128_state* meter) {
    double left = 0, right = 0;
    ebur128_true_peak(meter, 0, &left);
    ebur128_true_peak(meter, 1, &right);
    // The louder side counts: a peak of 0.5 is about -6 dB. The floor keeps silence at -200.
    return 20 * std::log10(std::max({left, right, 1e-10}));
  });
}

void Ear::Save(const std::string& path) const {
  SF_INFO info{.samplerate = Rate, .channels = 2, .format = SF_FORMAT_WAV | SF_FORMAT_PCM_16};
  SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
  if (!file) throw std::runtime_error(path + ": " + sf_strerror(nullptr));
  // Counts moments, not single values, hence Length and not the size of the list.
  sf_writef_float(file, _recording->heard.data(), static_cast<sf_count_t>(_recording->Length()));
  sf_close(file);
}
