// What the files themselves must hold, whoever plays them.
#include <gtest/gtest.h>
#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <memory>
#include <set>

#include "engine/storage/Assets.h"
#include "support/Stage.h"

namespace {

struct SoundFile {
  std::string name;
  std::vector<float> samples;  // of the first channel
  double rate = 0;
};

std::vector<SoundFile> ReadAll() {
  std::vector<SoundFile> all;
  for (const auto& entry : std::filesystem::directory_iterator(Engine::Assets::Path("sounds"))) {
    // libsndfile wants the format zeroed before a file is opened for reading.
    SF_INFO info{};
    const std::unique_ptr<SNDFILE, decltype(&sf_close)> file(sf_open(entry.path().c_str(), SFM_READ, &info),
                                                             sf_close);
    SoundFile& read = all.emplace_back(entry.path().stem().string());
    read.rate = info.samplerate;
    // A frame holds one sample per channel, interleaved, so the loop below steps by the channel
    // count: in stereo it takes 0, 2, 4 and so on.
    std::vector<float> channels(info.frames * info.channels);
    sf_readf_float(file.get(), channels.data(), info.frames);
    for (std::size_t i = 0; i < channels.size(); i += info.channels) {
      read.samples.push_back(channels[i]);
    }
  }
  return all;
}

// A click is a sharp bend of the wave: whether the sharpest within a second is where the end meets the
// beginning.
bool TicksAtItsSeam(const SoundFile& loop) {
  constexpr std::ptrdiff_t Reach = 40;
  const auto half = std::ptrdiff_t(loop.rate / 2);
  // Puts the last half second before the first, as a player repeating the loop would, so the seam
  // lies at index half. The loop must last at least half a second.
  std::vector<float> wave(loop.samples.end() - half, loop.samples.end());
  wave.insert(wave.end(), loop.samples.begin(), loop.samples.begin() + half);
  std::vector<float> bends;
  for (std::size_t i = 0; i + 3 < wave.size(); ++i) {
    // The third difference is zero on straight and parabolic stretches and large at a jump: a step
    // of 0.1 between flat parts gives 0.1, 0.2, 0.1.
    bends.push_back(std::abs(wave[i + 3] - 3 * wave[i + 2] + 3 * wave[i + 1] - wave[i]));
  }
  return std::abs(std::ranges::max_element(bends) - bends.begin() - half) < Reach;
}

}  // namespace

TEST(SoundFiles, BeginWithThePictureAndNeitherClickNorClip) {
  const std::set<std::string> loops = {"music_calm", "motor_loop", "freeze_loop"};
  // Their loudest moment waits for what is seen: something lands, strikes or arrives.
  const std::set<std::string> waiting = {"bomb", "strike", "thunder", "magnet", "chest_appear"};
  const Stage stage;
  const auto files = ReadAll();
  // Keeps the test from passing on an empty folder.
  EXPECT_GT(files.size(), 70u);
  for (const SoundFile& file : files) {
    const auto& [name, samples, rate] = file;
    SCOPED_TRACE(name);
    // The peak below is read through an iterator that an empty file would leave at the end.
    ASSERT_FALSE(samples.empty());
    const float peak = std::abs(*std::ranges::max_element(samples, {}, [](float s) { return std::abs(s); }));
    EXPECT_TRUE(peak > 0.05f && peak < 0.95f) << peak;
    if (loops.contains(name)) {
      EXPECT_FALSE(TicksAtItsSeam(file));
      // The ends of a loop meet each other, so they needn't be silent.
      continue;
    }
    // The sound begins where it first exceeds a tenth of its peak; at 44100 Hz it has 3087 samples
    // of time for that.
    const auto begins = std::ranges::find_if(samples, [&](float s) { return std::abs(s) > peak / 10; });
    EXPECT_TRUE(double(begins - samples.begin()) / rate < 0.07 || waiting.contains(name)) << "it comes late";
    EXPECT_LT(std::abs(samples.front()), 0.01f);
    EXPECT_LT(std::abs(samples.back()), 0.005f);
  }
}
