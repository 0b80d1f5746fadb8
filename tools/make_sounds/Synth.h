#pragma once

#include <functional>
#include <initializer_list>
#include <random>
#include <vector>

// A small synthesiser: every sound is a row of samples at 44.1 kHz, mixed from notes, noise and an echo of a
// room.
namespace Synth {

constexpr int Rate = 44100;
constexpr double Pi = 3.14159265358979323846;

using Samples = std::vector<float>;
using Curve = std::function<double(double seconds)>;

struct Partial {
  double ratio, level, decay;  // of the note's frequency; its loudness; seconds until it has faded to a third
};

// The frequency of a note: 60 is the middle C, 69 the A of 440 Hz.
double Frequency(double note);

Samples Silence(double seconds);
// A struck or plucked thing: each partial fades by itself.
Samples Struck(double frequency, std::initializer_list<Partial> partials, double seconds);
Samples Marimba(double note, double ring = 0.22);
Samples Bell(double note, double ring = 0.5);
Samples MusicBox(double note, double ring = 0.7);
// A sine whose frequency and level follow curves.
Samples Glide(double seconds, const Curve& frequency, const Curve& level);
// Noise through a band that follows a curve; `width` is small for a whistle, 1 for a rush.
Samples Noise(double seconds, const Curve& center, double width, const Curve& level, unsigned seed = 1);

// Adds `sound` at a time; `into` grows when needed.
void Mix(Samples& into, const Samples& sound, double at = 0, double level = 1);
// The same on a loop: what passes the end goes on at the beginning.
void MixLoop(Samples& into, const Samples& sound, double at, double level);

// A small warm room. On a loop it has been sounding for ever.
Samples Room(const Samples& dry, double wet, double seconds, bool isLoop = false);
// Only what its walls give back; the other ear, 1, hears it a little differently.
Samples Echoes(const Samples& dry, double seconds, bool isLoop, int ear = 0);

// How loud the loudest tenth of a second seems, in decibels below full scale.
double Loudness(const Samples& sound);
// How loud the whole of one channel is, in LUFS.
double AverageLoudness(const Samples& sound);
// Cuts what can't be heard at the end, softens both ends and brings the sound to a loudness without clipping.
void Finish(Samples& sound, double loudness);
void BringTo(Samples& sound, double loudness);

// Level curve: up within `attack`, then fading.
Curve Fading(double attack, double decay);

}  // namespace Synth
