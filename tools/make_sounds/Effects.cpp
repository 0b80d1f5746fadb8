/*
 * Builds the short sounds of the board in code, one function a sound. A function starts from one
 * layer, from nothing or from silence, then mixes further layers in, each at its own second and
 * level, and many end with Room over the sum. Some sounds are parts of others: Whoosh holds
 * Button, Strike holds Hammer, Bomb and Thunder hold Explosion, so a change to the part is heard
 * in the whole. BoardEffects lists the sounds with their loudness; nothing is made until a listed
 * function is called.
 */
#include "Effects.h"

#include <cmath>

#include "Shapes.h"

using namespace Synth;

namespace {

Samples Button() {
  Samples sound = Glide(0.16, Toward(430, 680, 0.012), Fading(0.002, 0.026));
  Mix(sound, Marimba(88, 0.025), 0.004, 0.25);
  return sound;
}

// Two dull knocks, the second lower: "no".
Samples Refused() {
  Samples sound = Marimba(57, 0.03);
  Mix(sound, Marimba(53, 0.04), 0.09, 0.9);
  return sound;
}

Samples PickUp() {
  Samples sound = Glide(0.2, Toward(300, 560, 0.035), Fading(0.003, 0.042));
  // Twice the first glide's pitches over the same 0.035, so it stays an octave above all the way.
  Mix(sound, Glide(0.2, Toward(600, 1120, 0.035), Fading(0.003, 0.025)), 0, 0.2);
  return sound;
}

Samples PutDown() {
  Samples sound = Knock(340, 175, 0.045);
  Mix(sound, Marimba(62, 0.05), 0.001, 0.45);
  Mix(sound, Noise(0.05, Steady(1500), 0.8, Fading(0.001, 0.008)), 0, 0.5);
  return sound;
}

Samples Leave() {
  Samples sound = Glide(0.2, Toward(320, 1050, 0.05), Fading(0.002, 0.04));
  Run(sound, {76, 79, 84}, Marimba, 0.13, 0.045, 0.06, 0.8);
  // The run's notes begin at 0.045, 0.105 and 0.165, so this bell falls on the last one, an octave
  // above it.
  Mix(sound, Bell(96, 0.16), 0.165, 0.22);
  return Room(sound, 0.3, 0.5);
}

// A crack, then shards that ring at random pitches.
Samples Break() {
  Samples sound = Noise(0.25, Toward(4200, 900, 0.05), 0.9, Fading(0.001, 0.035));
  Mix(sound, Knock(260, 95, 0.06), 0, 0.9);
  std::mt19937 random(7);
  for (int shard = 0; shard < 16; ++shard) {
    // The power crowds the shards towards the crack: a draw of 0.5 gives 0.33 and so 0.111
    // seconds, not the middle of the range. The latest is just under 0.312, where 1 - at * 2 is
    // still 0.376; a wider spread than 0.5 would turn the level negative.
    double at = 0.012 + 0.3 * std::pow(random() / 4294967296.0, 1.6);
    double pitch = 1700 + 3600 * (random() / 4294967296.0);
    Mix(sound, Struck(pitch, {{1, 1, 0.03}, {1.47, 0.6, 0.02}, {2.09, 0.4, 0.012}}, 0.2), at,
        0.28 * (1 - at * 2));
    // The third draw of the round seeds this noise. The generator starts from a fixed seed, so
    // another draw in the loop would change the shards after it.
    Mix(sound, Noise(0.04, Steady(pitch), 0.5, Fading(0.001, 0.006), random()), at, 0.35 * (1 - at * 2));
  }
  return Room(sound, 0.2, 0.4);
}

Samples Win() {
  Samples sound;
  Run(sound, {72, 76, 79}, Marimba, 0.25, 0, 0.11);
  Run(sound, {72, 76, 79}, Bell, 0.3, 0, 0.11, 0.3);
  for (int note : {60, 72, 76, 79, 84}) {
    Mix(sound, Marimba(note, 0.5), 0.36, 0.55);
    Mix(sound, Bell(note + 12, 0.6), 0.36, 0.16);
  }
  Run(sound, {88, 91, 96, 100}, Bell, 0.35, 0.5, 0.07, 0.16);
  return Room(sound, 0.45, 1.3);
}

Samples Lose() {
  Samples sound;
  Run(sound, {69, 67, 64}, Marimba, 0.28, 0, 0.2);
  Run(sound, {57, 55, 52}, Marimba, 0.3, 0, 0.2, 0.5);
  Mix(sound, Marimba(60, 0.42), 0.62, 0.9);
  Mix(sound, Marimba(57, 0.42), 0.62, 0.6);
  return Room(sound, 0.4, 0.9);
}

Samples Star() {
  Samples sound;
  Run(sound, {84, 86, 88, 91, 93}, Bell, 0.12, 0, 0.042, 0.6);
  // The run steps by 0.042, so 0.21 is where its sixth note would fall.
  Mix(sound, Bell(96, 0.4), 0.21);
  Mix(sound, Bell(88, 0.4), 0.21, 0.5);
  Mix(sound, Noise(0.5, Toward(3000, 6000, 0.2), 0.3, Hill(0.5, 0.18)), 0.02, 0.05);
  return Room(sound, 0.4, 0.9);
}

Samples Tick() {
  Samples sound = Struck(1250, {{1, 1, 0.012}, {1.51, 0.5, 0.008}, {2.7, 0.2, 0.004}}, 0.09);
  return sound;
}

Samples Explosion() {
  Samples sound = Glide(1.1, Toward(170, 46, 0.07), Fading(0.002, 0.22));
  Mix(sound, Glide(0.8, Toward(340, 92, 0.07), Fading(0.002, 0.13)), 0, 0.5);
  Mix(sound, Noise(1.1, Toward(2600, 260, 0.1), 0.9, Fading(0.002, 0.16)), 0, 1.1);
  for (float& sample : sound) {
    // Bends the sum of the three layers into -1 to 1 and lifts what is quiet: 0.1 becomes 0.16,
    // while 1 becomes only 0.92.
    sample = std::tanh(1.6f * sample);
  }
  return sound;
}

// Lands, hisses and bursts: each when the picture does.
Samples Bomb() {
  constexpr double Lands = 0.2, Bursts = 0.8;
  Samples sound = Silence(Lands);
  Mix(sound, Knock(260, 120, 0.035), Lands, 0.3);
  // Starts at 0.1 and lasts 0.7, so it ends just as the burst begins.
  Mix(sound, Noise(Bursts - 0.1, Steady(5200), 0.5, Hill(Bursts - 0.1, 0.5)), 0.1, 0.12);
  // The gaps shrink from 0.14 to 0.11 to 0.09, and the pitch climbs with the time, from 1024 to
  // 1330.
  for (double at : {0.36, 0.5, 0.61, 0.7}) {
    Mix(sound, Glide(0.08, Steady(700 + 900 * at), Fading(0.002, 0.018)), at, 0.16);
  }
  Mix(sound, Explosion(), Bursts);
  return Room(sound, 0.25, 0.7);
}

Samples Hammer() {
  Samples sound = Knock(300, 130, 0.05);
  Mix(sound, Struck(520, {{1, 1, 0.05}, {1.83, 0.7, 0.04}, {3.14, 0.5, 0.025}, {4.9, 0.3, 0.015}}, 0.4), 0,
      0.6);
  Mix(sound, Noise(0.08, Steady(2400), 0.8, Fading(0.001, 0.01)), 0, 0.8);
  return Room(sound, 0.2, 0.35);
}

// The swing and, when the picture strikes, the blow.
Samples Strike() {
  constexpr double Strikes = 0.42;
  Samples sound = Silence(Strikes);
  // Runs from 0.2 to 0.46, so the swing still sounds for 0.04 seconds under the blow.
  Mix(sound, Noise(0.26, Toward(500, 1500, 0.2), 0.5, Hill(0.26, 0.19)), Strikes - 0.22, 0.3);
  Mix(sound, Hammer(), Strikes);
  return sound;
}

// A charge that rises, the crack when the bolt strikes, and its rumble.
Samples Thunder() {
  constexpr double Strikes = 0.75;
  Samples sound = Silence(Strikes);
  Mix(sound, Glide(Strikes, Toward(300, 1500, 0.6), Hill(Strikes, 0.6)), 0, 0.1);
  // Sparks that come faster and, as their level is half their time, louder: 0.1 for the first,
  // 0.325 for the last.
  for (double at : {0.2, 0.34, 0.45, 0.53, 0.6, 0.65}) {
    Mix(sound, Noise(0.05, Steady(4200), 0.7, Fading(0.001, 0.01)), at, 0.5 * at);
  }
  Mix(sound, Noise(0.4, Toward(5200, 1500, 0.08), 1, Fading(0.001, 0.06)), Strikes - 0.02, 1.2);
  Mix(sound, Explosion(), Strikes, 0.6);
  Mix(sound, Noise(1.1, Toward(420, 180, 0.4), 0.7, Hill(1.1, 0.2), 2), Strikes + 0.1, 0.5);
  return Room(sound, 0.3, 0.9);
}

// A hum that is drawn upwards and ends in clacks, when the first pieces arrive.
Samples Magnet() {
  double seconds = 1.3;
  Samples sound = Silence(seconds);
  for (int harmonic = 1; harmonic <= 7; ++harmonic) {
    // The base climbs with the square of the time, from 95 to about 225, with a wobble of 3 either
    // way. Every harmonic multiplies the same curve, so they stay in tune with each other.
    auto frequency = [=](double t) {
      return harmonic * (95 + 130 * t * t / (seconds * seconds) + 3 * std::sin(40 * t));
    };
    auto level = [=, hill = Hill(seconds, 1.1)](double t) {
      return hill(t) * (0.75 + 0.25 * std::sin(2 * Pi * 24 * t));
    };
    Mix(sound, Glide(seconds, frequency, level), 0, 0.55 / harmonic);
  }
  for (double at : {1.2, 1.35}) {
    Mix(sound, Knock(420, 190, 0.04), at, 0.9);
    Mix(sound, Struck(1400, {{1, 1, 0.04}, {1.7, 0.6, 0.03}, {2.6, 0.3, 0.02}}, 0.3), at, 0.4);
  }
  return Room(sound, 0.2, 0.4);
}

Samples Unlock() {
  Samples click = Struck(1900, {{1, 1, 0.012}, {1.6, 0.8, 0.01}, {2.3, 0.5, 0.006}}, 0.1);
  Mix(click, Knock(300, 180, 0.02), 0, 0.9);
  // A copy, so that the second click is mixed from the single one and not from the growing sum.
  Samples sound = click;
  Mix(sound, click, 0.085, 1.1);
  Run(sound, {79, 84}, Bell, 0.22, 0.15, 0.07, 0.6);
  return Room(sound, 0.25, 0.5);
}

// Answers a tap: it begins with the tap's own sound.
Samples Whoosh() {
  double seconds = 0.42;
  auto center = [=, hill = Hill(seconds, 0.1)](double t) { return 260 + 900 * hill(t); };
  Samples sound = Noise(seconds, center, 0.5, Hill(seconds, 0.08));
  float soft = 0;
  // Each sample moves a quarter of the way to the new value: a jump from 0 to 1 gives 0.25, then
  // 0.44. The tap is mixed in after this loop, or it would be dulled too.
  for (float& sample : sound) {
    sample = soft += 0.25f * (sample - soft);  // air, not hiss
  }
  Mix(sound, Button(), 0, 0.3);
  return sound;
}

}  // namespace

// The table is built on the first call and lives until the program ends, so the reference stays
// good.
const std::vector<Effect>& BoardEffects() {
  static const std::vector<Effect> effects = {
      {"button", Button, -17},   {"pick_up", PickUp, -18}, {"put_down", PutDown, -18},
      {"leave", Leave, -17},     {"break", Break, -18},    {"win", Win, -13},
      {"lose", Lose, -14},       {"star", Star, -14},      {"tick", Tick, -19},
      {"bomb", Bomb, -16},       {"hammer", Hammer, -19},  {"strike", Strike, -19},
      {"magnet", Magnet, -17},   {"unlock", Unlock, -17},  {"whoosh", Whoosh, -17},
      {"thunder", Thunder, -17}, {"refused", Refused, -19}};
  return effects;
}
