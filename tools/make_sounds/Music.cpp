#include <cmath>

#include "Effects.h"

using namespace Synth;

namespace {

constexpr double Beat = 0.75;
constexpr int BarBeats = 4;

struct Bar {
  int bass;
  std::vector<int> chord;
  std::vector<std::pair<double, int>> melody;  // beat within the bar, note
};

const std::vector<Bar> Song = {
    {36, {60, 64, 67, 71}, {{0, 76}, {1, 79}, {1.5, 81}, {2.5, 79}}},
    {45, {57, 60, 64, 67}, {{0, 76}, {1, 74}, {2, 72}}},
    {41, {57, 60, 64, 65}, {{0, 69}, {1, 72}, {1.5, 74}, {2.5, 76}}},
    {43, {59, 62, 64, 67}, {{0, 74}, {2, 71}}},
    {36, {60, 64, 67, 71}, {{0, 76}, {1, 79}, {1.5, 81}, {2.5, 84}}},
    {40, {59, 62, 64, 67}, {{0, 83}, {1, 79}, {2, 76}}},
    {41, {57, 60, 64, 65}, {{0, 81}, {1, 79}, {1.5, 76}, {2.5, 72}}},
    {43, {60, 62, 67}, {{0, 74}, {2, 67}}},
    {45, {57, 60, 64, 67}, {{0, 72}, {1, 76}, {2, 81}}},
    {40, {59, 62, 64, 67}, {{0, 79}, {1.5, 76}, {2.5, 71}}},
    {41, {57, 60, 64, 65}, {{0, 69}, {1, 72}, {2, 76}}},
    {40, {60, 64, 67}, {{0, 79}, {2, 76}}},
    {38, {57, 60, 62, 65}, {{0, 77}, {1, 81}, {1.5, 79}, {2.5, 77}}},
    {43, {59, 62, 64, 67}, {{0, 76}, {1, 74}, {2, 71}}},
    {36, {60, 62, 64, 67}, {{0, 72}, {1, 74}, {1.5, 76}, {2.5, 79}}},
    {43, {60, 62, 67}, {{0, 74}, {2.5, 74}}},
};

// Slowly swelling; two voices slightly apart make it breathe.
Samples Pad(int note, double seconds) {
  double rise = 1.1, fall = 1.8;
  auto level = [=](double t) {
    double x = std::min({1.0, t / rise, (seconds + fall - t) / fall});
    return std::pow(std::sin(Pi / 2 * std::max(x, 0.0)), 2);
  };
  Samples sound;
  for (double apart : {-0.35, 0.4}) {
    for (int harmonic = 1; harmonic <= 4; ++harmonic) {
      double frequency = harmonic * (Frequency(note) + apart);
      Mix(sound,
          Glide(
              seconds + fall, [=](double) { return frequency; }, level),
          0, 0.5 / std::pow(harmonic, 2.2));
    }
  }
  return sound;
}

// Plucked with a soft thumb.
Samples Bass(int note) {
  double frequency = Frequency(note);
  Samples sound = Glide(
      6, [=](double) { return frequency; }, Fading(0.025, 0.8));
  Mix(sound,
      Glide(
          3, [=](double) { return 2 * frequency; }, Fading(0.02, 0.4)),
      0, 0.25);
  return sound;
}

}  // namespace

Samples CalmMusic() {
  double barLength = Beat * BarBeats;
  Samples music = Silence(barLength * double(Song.size()));
  for (std::size_t i = 0; i < Song.size(); ++i) {
    const Bar& bar = Song[i];
    double start = barLength * double(i);
    for (int note : bar.chord) {
      MixLoop(music, Pad(note, barLength - 0.4), start, 0.11);
    }
    Samples low = Bass(bar.bass + 12);
    MixLoop(music, low, start, 0.26);
    MixLoop(music, low, start + 2.5 * Beat, 0.15);
    for (int eighth = 0; eighth < 8; ++eighth) {
      static constexpr int Order[] = {0, 2, 1, 2, 0, 2, 1, 2};
      int note = bar.chord[std::min<std::size_t>(Order[eighth], bar.chord.size() - 1)] + 12;
      MixLoop(music, Marimba(note, 0.16), start + eighth * Beat / 2, eighth % 4 == 0 ? 0.055 : 0.038);
    }
    for (auto [beat, note] : bar.melody) {
      MixLoop(music, MusicBox(note, 0.6), start + beat * Beat, beat == 0 ? 0.2 : 0.16);
    }
  }
  music = Room(music, 0.5, 2.2, true);
  BringTo(music, -18);
  return music;
}
