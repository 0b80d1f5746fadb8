#pragma once

#include <algorithm>
#include <cmath>

#include "Synth.h"

// The curves and gestures that most effects are made of.
namespace Synth {

inline Curve Steady(double value) {
  return [=](double) { return value; };
}

// From one value to another, quickly at first.
inline Curve Toward(double from, double to, double time) {
  return [=](double t) { return to + (from - to) * std::exp(-t / time); };
}

// Up and down again over the whole time, without corners.
inline Curve Hill(double seconds, double top) {
  return [=](double t) {
    double x = t < top ? t / top : 1 - (t - top) / (seconds - top);
    return std::pow(std::sin(Pi / 2 * std::clamp(x, 0.0, 1.0)), 2);
  };
}

inline void Run(Samples& into, std::initializer_list<int> notes, Samples (*instrument)(double, double),
                double ring, double at, double apart, double level = 1) {
  for (int note : notes) {
    Mix(into, instrument(note, ring), at, level);
    at += apart;
  }
}

inline Samples Knock(double from, double to, double decay) {
  return Glide(decay * 7, Toward(from, to, 0.012), Fading(0.001, decay));
}

inline void Chord(Samples& into, std::initializer_list<int> notes, Samples (*instrument)(double, double),
                  double ring, double at, double level) {
  Run(into, notes, instrument, ring, at, 0, level);
}

// Air whose pitch goes evenly from one frequency to another.
inline Samples Swish(double seconds, double from, double to) {
  return Noise(
      seconds, [=](double t) { return from + (to - from) * t / seconds; }, 0.3,
      Hill(seconds, seconds * 0.45));
}

// A bubble: quickly from one frequency to another.
inline Samples Bloop(double from, double to, double decay = 0.035) {
  return Glide(decay * 7, Toward(from, to, decay), Fading(0.002, decay));
}

// A small trumpet, held for `seconds`.
inline Samples Horn(double note, double seconds) {
  Samples sound;
  for (int harmonic = 1; harmonic <= 6; ++harmonic) {
    auto frequency = [=](double t) {
      return harmonic * Frequency(note) * (1 + 0.012 * t * std::sin(36 * t));
    };
    auto level = [=](double t) {
      return std::min(1.0, t / (0.008 * harmonic)) * std::exp(-t / 1.2 - std::max(0.0, t - seconds) / 0.04);
    };
    Mix(sound, Glide(seconds + 0.3, frequency, level), 0, std::pow(harmonic, -1.3));
  }
  return sound;
}

}  // namespace Synth
