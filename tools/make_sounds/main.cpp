// Makes the game's sounds: make_sounds [folder], from the project's folder. Reads each one back and prints
// what was measured.
#include <fmt/format.h>
#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>

#include "Effects.h"

namespace {

void Write(const std::string& path, const Synth::Samples& sound) {
  SF_INFO info{};
  info.samplerate = Synth::Rate;
  info.channels = 1;
  info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
  SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
  if (!file) {
    throw std::runtime_error(path + ": " + sf_strerror(nullptr));
  }
  double quality = 0.7;
  sf_command(file, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
  sf_count_t written = 0, count = static_cast<sf_count_t>(sound.size());
  while (written < count) {  // the packer takes small bites only
    sf_count_t part =
        sf_write_float(file, sound.data() + written, std::min<sf_count_t>(count - written, 4096));
    if (part <= 0) {
      break;
    }
    written += part;
  }
  sf_close(file);
  if (written != count) {
    throw std::runtime_error(path + ": could not be written");
  }
}

Synth::Samples Read(const std::string& path) {
  SF_INFO info{};
  SNDFILE* file = sf_open(path.c_str(), SFM_READ, &info);
  if (!file) {
    throw std::runtime_error(path + ": " + sf_strerror(nullptr));
  }
  Synth::Samples sound(static_cast<std::size_t>(info.frames));
  sound.resize(static_cast<std::size_t>(sf_read_float(file, sound.data(), info.frames)));
  sf_close(file);
  return sound;
}

// Where the middle of a sound's energy lies, from how fast it changes.
double Brightness(const Synth::Samples& sound) {
  double energy = 1e-12, change = 0;
  for (std::size_t i = 1; i < sound.size(); ++i) {
    energy += sound[i] * sound[i];
    change += std::pow(sound[i] - sound[i - 1], 2);
  }
  return Synth::Rate / Synth::Pi * std::asin(std::min(1.0, std::sqrt(change / energy) / 2));
}

void Measure(const std::string& name, const std::string& path, std::size_t expected) {
  Synth::Samples sound = Read(path);
  auto louder = [](float a, float b) { return std::abs(a) < std::abs(b); };
  float peak = std::abs(*std::max_element(sound.begin(), sound.end(), louder));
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
  std::string folder = count > 1 ? arguments[1] : "assets/sounds";
  std::filesystem::create_directories(folder);
  auto save = [&](const std::string& name, const Synth::Samples& sound) {
    std::string path = folder + "/" + name + ".ogg";
    Write(path, sound);
    Measure(name, path, sound.size());
  };
  for (const auto* effects : {&BoardEffects(), &ScreenEffects(), &EventEffects()}) {
    for (const Effect& effect : *effects) {
      Synth::Samples sound = effect.make();
      (effect.loops ? Synth::BringTo : Synth::Finish)(sound, effect.loudness);
      save(effect.name, sound);
    }
  }
  save("music_calm", CalmMusic());
  return EXIT_SUCCESS;
} catch (const std::exception& error) {
  fmt::print(stderr, "{}\n", error.what());
  return EXIT_FAILURE;
}
