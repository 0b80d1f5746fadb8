// Makes the game's sounds: make_sounds [folder [name...]], from the project's folder. Reads each one back and
// prints what was measured.
#include <fmt/format.h>
#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <numeric>
#include <set>
#include <stdexcept>

#include "Effects.h"

namespace {

// The channels take turns in `sound`.
void Write(const std::string& path, const Synth::Samples& sound, int channels) {
  SF_INFO info{};
  info.samplerate = Synth::Rate;
  info.channels = channels;
  info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
  SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
  if (!file) {
    // There is no handle to ask after a failed open, so the library's general error is read.
    throw std::runtime_error(path + ": " + sf_strerror(nullptr));
  }
  double quality = 0.7;
  sf_command(file, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
  sf_count_t written = 0, count = static_cast<sf_count_t>(sound.size());
  while (written < count) {  // the packer takes small bites only
    // The count is in samples, not frames, and must cover whole frames: 4096 suits one and two
    // channels alike.
    sf_count_t part =
        sf_write_float(file, sound.data() + written, std::min<sf_count_t>(count - written, 4096));
    // Leaves the loop on failure instead of trying for ever; the comparison after closing reports
    // it.
    if (part <= 0) {
      break;
    }
    written += part;
  }
  // Closed before the check, so the handle is released even when the check throws.
  sf_close(file);
  if (written != count) {
    throw std::runtime_error(path + ": could not be written");
  }
}

// All channels in one.
Synth::Samples Read(const std::string& path) {
  // The library wants the format zeroed before it opens a file for reading.
  SF_INFO info{};
  SNDFILE* file = sf_open(path.c_str(), SFM_READ, &info);
  if (!file) {
    throw std::runtime_error(path + ": " + sf_strerror(nullptr));
  }
  Synth::Samples sound;
  std::vector<float> frame(static_cast<std::size_t>(info.channels));
  while (sf_readf_float(file, frame.data(), 1) == 1) {
    // The channels are averaged, so stereo is measured as its mono sum, and whatever is opposite
    // in the two sides cancels.
    sound.push_back(std::accumulate(frame.begin(), frame.end(), 0.f) / static_cast<float>(info.channels));
  }
  sf_close(file);
  return sound;
}

// Where the middle of a sound's energy lies, from how fast it changes.
double Brightness(const Synth::Samples& sound) {
  // The small start value keeps silence from dividing by zero.
  double energy = 1e-12, change = 0;
  for (std::size_t i = 1; i < sound.size(); ++i) {
    energy += sound[i] * sound[i];
    change += std::pow(sound[i] - sound[i - 1], 2);
  }
  // Neighbouring samples of a sine at f differ in strength by 2 * sin(Pi * f / Rate), and this
  // turns that round: a ratio of 1.414 gives 11025 Hz. The cap at 1 keeps the arcsine defined.
  return Synth::Rate / Synth::Pi * std::asin(std::min(1.0, std::sqrt(change / energy) / 2));
}

// Measures the packed file rather than the samples in memory, so losses from packing show up.
// `expected` counts frames, as Read returns one sample for each frame.
void Measure(const std::string& name, const std::string& path, std::size_t expected) {
  Synth::Samples sound = Read(path);
  auto louder = [](float a, float b) { return std::abs(a) < std::abs(b); };
  float peak = std::abs(*std::max_element(sound.begin(), sound.end(), louder));
  // The first sample above half the peak shows how late a sound is felt; a large value means a
  // slow start.
  auto begins = std::find_if(sound.begin(), sound.end(), [&](float s) { return std::abs(s) > peak / 2; });
  fmt::print(
      "{:16} {:6.2f} s  peak {:.2f}  loudness {:5.1f} dB  half level after {:5.1f} ms  {:5.0f} Hz  "
      "ends {:+.4f} {:+.4f}  {:4} KB{}\n",
      name, double(sound.size()) / Synth::Rate, peak, Synth::Loudness(sound),
      1000.0 * double(begins - sound.begin()) / Synth::Rate, Brightness(sound), sound.front(), sound.back(),
      std::filesystem::file_size(path) / 1024, sound.size() == expected ? "" : "  WRONG LENGTH");
}

}  // namespace

int main(int count, char** arguments) try {
  const std::string folder = count > 1 ? arguments[1] : "assets/sounds";
  // Names start at the third argument. The minimum keeps the range valid when no folder is given;
  // the set is then empty, and an empty set means every sound.
  const std::set<std::string> wanted(arguments + std::min(count, 2), arguments + count);
  auto isWanted = [&](const std::string& name) { return wanted.empty() || wanted.contains(name); };
  std::filesystem::create_directories(folder);
  auto save = [&](const std::string& name, const Synth::Samples& sound, int channels) {
    std::string path = folder + "/" + name + ".ogg";
    Write(path, sound, channels);
    Measure(name, path, sound.size() / channels);
  };
  for (const auto* effects : {&BoardEffects(), &ScreenEffects(), &EventEffects()}) {
    for (const Effect& effect : *effects) {
      if (!isWanted(effect.name)) {
        continue;
      }
      // Loops are only brought to their loudness. Finish would also trim and fade the end, which
      // would break the join with the beginning.
      Synth::Samples sound = effect.make();
      (effect.loops ? Synth::BringTo : Synth::Finish)(sound, effect.loudness);
      save(effect.name, sound, 1);
    }
  }
  if (isWanted("music_calm")) {
    const Synth::Stereo music = CalmMusic();
    Synth::Samples both;
    // Left and right alternate, as Write expects, so both must have the same length.
    for (std::size_t i = 0; i < music.left.size(); ++i) {
      both.insert(both.end(), {music.left[i], music.right[i]});
    }
    save("music_calm", both, 2);
  }
  return EXIT_SUCCESS;
} catch (const std::exception& error) {
  // The first failure ends the run; files written before it stay in the folder.
  fmt::print(stderr, "{}\n", error.what());
  return EXIT_FAILURE;
}
