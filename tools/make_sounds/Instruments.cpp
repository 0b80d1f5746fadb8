#include "Instruments.h"

#include <algorithm>
#include <cmath>
#include <complex>

#include "Shapes.h"

namespace Synth {
namespace {

// The same row in every run.
unsigned Seed() {
  static std::mt19937 random(20);
  return static_cast<unsigned>(random());
}

// From -1 to 1.
double Chance() {
  return Seed() / 2147483648.0 - 1;
}

// One overtone that fades by itself.
void AddFading(Samples& sound, double frequency, double level, double decay, double phase = 0) {
  if (frequency > 0.4 * Rate) {
    return;
  }
  std::complex<double> turning = std::polar(level, phase);
  const std::complex<double> step = std::polar(std::exp(-1 / (decay * Rate)), 2 * Pi * frequency / Rate);
  for (float& sample : sound) {
    sample += static_cast<float>(turning.imag());
    turning *= step;
  }
}

// Up within `rise`, held, and down within `fall` after `seconds`; without corners.
void Shape(Samples& sound, double rise, double seconds, double fall) {
  for (std::size_t i = 0; i < sound.size(); ++i) {
    double t = double(i) / Rate;
    double x = std::clamp(std::min(t / rise, 1 - (t - seconds) / fall), 0.0, 1.0);
    sound[i] *= static_cast<float>(std::pow(std::sin(Pi / 2 * x), 2));
  }
}

void Soften(Samples& sound, double frequency) {
  const double share = 1 - std::exp(-2 * Pi * frequency / Rate);
  double soft = 0;
  for (float& sample : sound) {
    soft += share * (sample - soft);
    sample = static_cast<float>(soft);
  }
}

}  // namespace

// Two strings a note, a hair apart, and one of them softer, or they would silence each other. The felt takes
// the edge off and leaves a small thump.
Samples FeltPiano(double note, double seconds) {
  constexpr double Release = 0.35, Stiffness = 0.0003;
  const double ring = 1.5 * std::pow(2, (60 - note) / 16);
  Samples sound = Silence(seconds + Release);
  for (auto [apart, loud] : {std::pair{-0.01, 0.7}, {0.02, 0.3}}) {
    for (int partial = 1; partial <= 14; ++partial) {
      double frequency = partial * Frequency(note + apart) * std::sqrt(1 + Stiffness * partial * partial);
      double level = loud * std::pow(partial, -1.1) * std::exp(-frequency / 3800) * (1 + 0.15 * Chance());
      AddFading(sound, frequency, 0.7 * level, ring / (1 + 0.35 * partial));
      AddFading(sound, frequency, 0.3 * level, 3 * ring / (1 + 0.35 * partial));
    }
  }
  Shape(sound, 0.006, seconds, Release);
  Mix(sound, Noise(0.08, Steady(330), 0.9, Fading(0.002, 0.018), Seed()), 0, 0.25);
  return sound;
}

// A wave runs round and round a line as long as the string and loses its edge on the way. Its overtones are
// as loud as a finger makes them that plucks at a fifth of the string, and no two plucks are quite alike.
Samples Guitar(double note, double seconds) {
  constexpr double Ring = 4.5, Release = 0.25, Endless = 1e9;
  const double frequency = Frequency(note), period = Rate / frequency - 0.5;
  const auto length = static_cast<std::size_t>(period - 0.3);
  const double rest = period - double(length), bend = (1 - rest) / (1 + rest);  // tunes between two samples
  const double loss = std::pow(0.001, 1 / (frequency * Ring));

  Samples line(length);
  for (int partial = 1; partial <= 40; ++partial) {
    const double level =
        std::abs(std::sin(Pi * partial / 5)) / partial * std::exp(-partial * frequency / 4000);
    AddFading(line, partial * Rate / double(length), 0.5 * level * (1 + 0.1 * Chance()), Endless, Pi / 2);
  }

  Samples sound = Silence(seconds + Release);
  double last = line.back(), bentIn = last, bentOut = last;  // as if it had been running
  for (std::size_t i = 0; i < sound.size(); ++i) {
    float& here = line[i % length];
    sound[i] = here;
    double dull = loss * 0.5 * (here + last);
    last = here;
    bentOut = bend * (dull - bentOut) + bentIn;
    bentIn = dull;
    here = static_cast<float>(bentOut);
  }
  Shape(sound, 0.004, seconds, Release);
  return sound;
}

// A breath before the tone, and a vibrato that comes late.
Samples Flute(double note, double seconds) {
  constexpr double Release = 0.22;
  const double frequency = Frequency(note), speed = 4.7 + 0.3 * Chance(), start = Chance();
  Samples sound = Silence(seconds + Release);
  double phase = 0;
  for (std::size_t i = 0; i < sound.size(); ++i) {
    double t = double(i) / Rate;
    double wave = std::min(1.0, std::max(0.0, t - 0.3) / 0.8) * std::sin(2 * Pi * speed * t + start);
    phase += 2 * Pi * frequency * (1 + 0.003 * wave - 0.008 * std::exp(-t / 0.04)) / Rate;
    double tone = std::sin(phase) + (0.22 + 0.04 * wave) * std::sin(2 * phase) + 0.12 * std::sin(3 * phase) +
                  0.04 * std::sin(4 * phase) + 0.02 * std::sin(5 * phase);
    sound[i] = static_cast<float>(0.5 * (1 + 0.08 * wave) * tone);
  }
  Mix(sound, Noise(seconds + Release, Steady(2.5 * frequency), 0.6, Toward(0.12, 0.035, 0.08), Seed()));
  Shape(sound, 0.07, seconds, Release);
  return sound;
}

Samples Strings(double note, double seconds) {
  constexpr double Rise = 1.1, Release = 1.8, Endless = 1e9;
  Samples sound = Silence(seconds + Release);
  for (auto [apart, loud] : {std::pair{0.0, 0.5}, {-0.08, 0.25}, {0.07, 0.25}}) {
    double frequency = Frequency(note + apart + 0.02 * Chance());
    for (int partial = 1; partial <= 10; ++partial) {
      double level = loud * std::exp(-partial * frequency / 1500) / partial;
      AddFading(sound, partial * frequency, 0.6 * level, Endless, Pi * Chance());
    }
  }
  Shape(sound, Rise, seconds, Release);
  return sound;
}

// Sounds an octave lower than it is written, as basses do. Its overtones are what small speakers let through.
Samples Bass(double note, double seconds) {
  constexpr double Release = 0.12;
  Samples sound = Silence(seconds + Release);
  for (int partial = 1; partial <= 6; ++partial) {
    AddFading(sound, partial * Frequency(note - 12), 0.6 * std::pow(partial, -1.2), 1.1 / partial);
  }
  Shape(sound, 0.012, seconds, Release);
  return sound;
}

Samples Kalimba(double note, double) {
  Samples sound =
      Struck(Frequency(note), {{1, 1, 0.34}, {2.01, 0.12, 0.2}, {5.4, 0.14, 0.05}, {8.9, 0.05, 0.02}}, 1.8);
  Mix(sound, Noise(0.04, Steady(1800), 0.8, Fading(0.001, 0.006), Seed()), 0, 0.2);
  return sound;
}

Samples Glockenspiel(double note, double) {
  return Struck(Frequency(note), {{1, 1, 0.7}, {1.002, 0.3, 0.9}, {2.76, 0.16, 0.25}, {5.4, 0.05, 0.1}}, 3.5);
}

// Its skin is what small speakers let through.
Samples SoftDrum(double, double) {
  Samples sound = Glide(0.6, Toward(105, 52, 0.015), Fading(0.005, 0.09));
  Mix(sound, Noise(0.25, Toward(520, 330, 0.03), 0.6, Fading(0.003, 0.035), Seed()), 0, 3);
  return sound;
}

Samples Brush(double, double) {
  Samples sound = Noise(0.3, Toward(3600, 2400, 0.08), 0.9, Fading(0.012, 0.05), Seed());
  Soften(sound, 5000);
  return sound;
}

Samples Shaker(double, double) {
  Samples sound = Noise(0.15, Steady(5000), 0.6, Fading(0.018, 0.022), Seed());
  Soften(sound, 6000);
  return sound;
}

Samples ToyBlock(double note, double) {
  return Struck(Frequency(note), {{1, 1, 0.022}, {2.4, 0.35, 0.012}, {4.1, 0.12, 0.006}}, 0.2);
}

}  // namespace Synth
