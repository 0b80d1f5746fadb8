/*
 * Renders, mixes and measures sounds as plain rows of samples. Instruments, glides and noise each
 * return a fresh row, which Mix or MixLoop adds to another; Room then lays the output of Echoes
 * over it. Loudness and AverageLoudness weigh a sound by AsHeard before summing its power. BringTo
 * uses the first of them to find its gain, and Finish trims and fades only after that, because its
 * threshold is absolute.
 */
#include "Synth.h"

#include <algorithm>
#include <cmath>

namespace Synth {
namespace {

constexpr double Attack = 0.0015;  // seconds; shorter ones click
constexpr double Ceiling = 0.8;    // of full scale; packing may overshoot a little

// Rounds to the nearest sample: 0.1 s is 4410. Times must not be negative, since the result is
// unsigned.
std::size_t Count(double seconds) {
  return static_cast<std::size_t>(std::lround(seconds * Rate));
}

// One second-order filter.
struct Filter {
  double b0 = 1, b1 = 0, b2 = 0, a1 = 0, a2 = 0, x1 = 0, x2 = 0, y1 = 0, y2 = 0;

  // The state carries over from sample to sample, so each sound needs fresh filters, fed in order.
  double operator()(double x) {
    double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    // The older values must move first, or x1 and y1 would be lost.
    x2 = x1, x1 = x, y2 = y1, y1 = y;
    return y;
  }
};

// What the ear makes of a sound: little bass, somewhat more treble.
Samples AsHeard(const Samples& sound) {
  // Filter coefficients hold for one sample rate only; a change of Rate needs new ones here. The
  // bass filter's 1, -2, 1 add up to zero, so a constant offset settles to nothing.
  Filter treble{1.5308, -2.6510, 1.1691, -1.6637, 0.7126};
  Filter bass{1, -2, 1, -1.9892, 0.9892};
  Samples heard;
  for (float sample : sound) {
    heard.push_back(static_cast<float>(bass(treble(sample))));
  }
  return heard;
}

}  // namespace

double Frequency(double note) {
  // Twelve notes double the frequency: 81 gives 880 Hz. Fractions of a note work too.
  return 440 * std::pow(2, (note - 69) / 12);
}

Samples Silence(double seconds) {
  return Samples(Count(seconds));
}

Curve Fading(double attack, double decay) {
  // An attack of 0 is fine: no t from 0 up is below it, so the division isn't reached.
  return [=](double t) { return t < attack ? t / attack : std::exp(-(t - attack) / decay); };
}

Samples Struck(double frequency, std::initializer_list<Partial> partials, double seconds) {
  Samples sound = Silence(seconds);
  for (const Partial& partial : partials) {
    double step = 2 * Pi * frequency * partial.ratio / Rate;
    // The step is in radians per sample and Pi is half the rate. The limit of 2.8 is about 19650
    // Hz; higher partials are dropped before they can fold back as false tones.
    if (step > 2.8) {
      continue;  // beyond what the rate can hold
    }
    Curve level = Fading(Attack, partial.decay);
    for (std::size_t i = 0; i < sound.size(); ++i) {
      sound[i] += static_cast<float>(partial.level * level(double(i) / Rate) * std::sin(step * double(i)));
    }
  }
  return sound;
}

// After seven times the ring the level is e^-7, about 61 dB down, so the cut at the end is hardly
// heard. The other instruments do the same.
Samples Marimba(double note, double ring) {
  return Struck(Frequency(note), {{1, 1, ring}, {3.93, 0.22, ring * 0.3}, {9.2, 0.06, ring * 0.1}}, ring * 7);
}

// The partial at 1.003 beats slowly against the first: about 2.6 times a second at 880 Hz.
Samples Bell(double note, double ring) {
  return Struck(Frequency(note),
                {{1, 1, ring}, {1.003, 0.4, ring}, {2.76, 0.3, ring * 0.5}, {5.4, 0.1, ring * 0.25}},
                ring * 7);
}

Samples MusicBox(double note, double ring) {
  return Struck(Frequency(note),
                {{1, 1, ring}, {2, 0.18, ring * 0.6}, {3, 0.1, ring * 0.3}, {6.2, 0.05, ring * 0.08}},
                ring * 7);
}

Samples Glide(double seconds, const Curve& frequency, const Curve& level) {
  Samples sound = Silence(seconds);
  double phase = 0;
  for (std::size_t i = 0; i < sound.size(); ++i) {
    double t = double(i) / Rate;
    sound[i] = static_cast<float>(level(t) * std::sin(phase));
    // The phase is summed step by step because the frequency moves; the sine of frequency times
    // time would jump off pitch as the curve bends.
    phase += 2 * Pi * frequency(t) / Rate;
  }
  return sound;
}

Samples Noise(double seconds, const Curve& center, double width, const Curve& level, unsigned seed) {
  // A fixed seed gives the same noise on every run.
  std::mt19937 random(seed);
  Samples sound = Silence(seconds);
  double low = 0, band = 0;
  for (std::size_t i = 0; i < sound.size(); ++i) {
    double t = double(i) / Rate;
    double white = random() / 2147483648.0 - 1;
    // The band is capped at a seventh of the rate, 6300 Hz, because this filter becomes unstable
    // when its step grows too large.
    double speed = 2 * std::sin(Pi * std::min(center(t), Rate / 7.0) / Rate);
    low += speed * band;
    band += speed * (white - low - width * band);
    // A narrow band resonates more strongly; the root of the width evens out the power.
    sound[i] = static_cast<float>(level(t) * band * std::sqrt(width));
  }
  return sound;
}

// The two rows must be different objects, as growing one would otherwise move the end of the loop.
void Mix(Samples& into, const Samples& sound, double at, double level) {
  std::size_t start = Count(at);
  into.resize(std::max(into.size(), start + sound.size()));
  for (std::size_t i = 0; i < sound.size(); ++i) {
    into[start + i] += static_cast<float>(sound[i] * level);
  }
}

// The target keeps its length and must not be empty, as positions are taken modulo its size. A
// sound longer than the loop wraps several times.
void MixLoop(Samples& into, const Samples& sound, double at, double level) {
  std::size_t start = Count(at);
  for (std::size_t i = 0; i < sound.size(); ++i) {
    into[(start + i) % into.size()] += static_cast<float>(sound[i] * level);
  }
}

Samples Echoes(const Samples& dry, double seconds, bool isLoop, int ear) {
  struct Echo {
    Samples line;
    double feedback, damped = 0;
    std::size_t at = 0;
  };
  std::vector<Echo> echoes;
  for (int length : {1277, 1559, 1777, 1979, 2203, 2417}) {
    length += 37 * ear;
    // Each round trip is scaled so that the echo is down to a thousandth after the given seconds:
    // 1277 samples at 1.2 s give about 0.85.
    echoes.push_back({Samples(length), std::pow(0.001, length / (seconds * Rate))});
  }
  std::vector<Echo> diffusers;
  for (int length : {557, 389, 211}) {
    diffusers.push_back({Samples(length + 37 * ear), 0.6});
  }

  // A loop is played twice: the first pass fills the delay lines, the second is kept and so begins
  // with the echoes of its own end.
  std::size_t tail = isLoop ? dry.size() : Count(seconds);
  Samples sound(dry.size() + tail);
  for (std::size_t i = 0; i < sound.size(); ++i) {
    double in = isLoop ? dry[i % dry.size()] : i < dry.size() ? dry[i] : 0;
    double out = 0;
    for (Echo& echo : echoes) {
      // Reading before writing makes the delay exactly one line long. The damping takes some
      // treble away on each round, as soft walls do.
      double back = echo.line[echo.at];
      echo.damped += 0.55 * (back - echo.damped);
      echo.line[echo.at] = static_cast<float>(in + echo.damped * echo.feedback);
      echo.at = (echo.at + 1) % echo.line.size();
      out += back / 6;
    }
    // These all-pass stages smear the echoes in time without favouring a pitch.
    for (Echo& diffuser : diffusers) {
      double back = diffuser.line[diffuser.at];
      double forward = out + back * diffuser.feedback;
      diffuser.line[diffuser.at] = static_cast<float>(forward);
      diffuser.at = (diffuser.at + 1) % diffuser.line.size();
      out = back - forward * diffuser.feedback;
    }
    sound[i] = static_cast<float>(out);
  }
  if (isLoop) {
    sound.erase(sound.begin(), sound.begin() + static_cast<std::ptrdiff_t>(dry.size()));
  }
  return sound;
}

Samples Room(const Samples& dry, double wet, double seconds, bool isLoop) {
  Samples sound = dry;
  Mix(sound, Echoes(dry, seconds, isLoop), 0, wet);
  return sound;
}

double Loudness(const Samples& sound) {
  Samples heard = AsHeard(sound);
  std::size_t window = Count(0.1);
  double sum = 0, loudest = 1e-12;
  for (std::size_t i = 0; i < heard.size(); ++i) {
    // A running sum: the sample that leaves the window is subtracted as a new one enters. The
    // division is by the whole window, so a steady 50 ms sound measures 3 dB lower than a long
    // one.
    sum += heard[i] * heard[i] - (i >= window ? heard[i - window] * heard[i - window] : 0);
    loudest = std::max(loudest, sum);
  }
  return 10 * std::log10(loudest / double(window));
}

double AverageLoudness(const Samples& sound) {
  double sum = 1e-12;
  for (float sample : AsHeard(sound)) {
    sum += sample * sample;
  }
  return 10 * std::log10(sum / double(sound.size())) - 0.69;
}

void BringTo(Samples& sound, double loudness) {
  // Peaks are rounded off, which costs some loudness: a few rounds settle it.
  for (int round = 0; round < 4; ++round) {
    double gain = std::pow(10, (loudness - Loudness(sound)) / 20);
    for (float& sample : sound) {
      // Up to 0.56 the sample is only scaled; above that it bends towards 0.8. A value of 1 comes
      // out at about 0.79.
      double value = std::abs(sample * gain), knee = Ceiling * 0.7;
      if (value > knee) {
        value = knee + (Ceiling - knee) * std::tanh((value - knee) / (Ceiling - knee));
      }
      sample = static_cast<float>(std::copysign(value, sample));
    }
  }
}

void Finish(Samples& sound, double loudness) {
  BringTo(sound, loudness);
  auto audible = [](float sample) { return std::abs(sample) > 0.002f; };
  auto last = std::find_if(sound.rbegin(), sound.rend(), audible);
  // The base of the reverse iterator lies just past the last audible sample. If none is audible,
  // everything goes and the fade has length 0.
  sound.erase(last.base(), sound.end());
  std::size_t fade = std::min(Count(0.08), sound.size() / 4);
  // Counts from the end: i = 0 is the last sample and becomes exactly zero. Short sounds fade over
  // their last quarter at most.
  for (std::size_t i = 0; i < fade; ++i) {
    sound[sound.size() - 1 - i] *= static_cast<float>(0.5 - 0.5 * std::cos(Pi * double(i) / double(fade)));
  }
}

}  // namespace Synth
