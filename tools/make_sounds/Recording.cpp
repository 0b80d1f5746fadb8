/*
 * Lays mono sounds onto a stereo loop and renders it. Add spreads a sound over two dry channels
 * and one feed shared by the walls. Develop works on a copy, adding echoes, centring each side on
 * zero and applying one gain to both, so the balance between the ears stays.
 */
#include "Recording.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace Synth {

Recording::Recording(double seconds)
    : _near{Silence(seconds), Silence(seconds)}, _toTheWalls(Silence(seconds)) {}

void Recording::Add(const Samples& sound, double at, const Seat& seat, double strength) {
  // The angle runs from 0 to Pi / 2, so the squares of the two gains add up to 1: side 0 gives
  // each ear 0.707.
  const double level = seat.level * strength, angle = Pi / 4 * (1 + seat.side);
  MixLoop(_near.left, sound, at, level * std::cos(angle));
  MixLoop(_near.right, sound, at, level * std::sin(angle));
  MixLoop(_toTheWalls, sound, at, level * seat.away);
}

Stereo Recording::Develop(double loudness) const {
  constexpr double Seconds = 1.9;
  Stereo sound = _near;
  int ear = 0;
  for (Samples* side : {&sound.left, &sound.right}) {
    Mix(*side, Echoes(_toTheWalls, Seconds, true, ear++));
    const double middle = std::accumulate(side->begin(), side->end(), 0.0) / double(side->size());
    std::for_each(side->begin(), side->end(), [=](float& sample) { sample -= static_cast<float>(middle); });
  }
  // Decibels can't be added, powers can: two channels at -20 make about -17.
  const double heard =
      std::pow(10, AverageLoudness(sound.left) / 10) + std::pow(10, AverageLoudness(sound.right) / 10);
  const double gain = std::pow(10, (loudness - 10 * std::log10(heard)) / 20);
  for (Samples* side : {&sound.left, &sound.right}) {
    for (float& sample : *side) {
      sample = static_cast<float>(sample * gain);
    }
  }
  return sound;
}

}  // namespace Synth
