// What is heard in the timed events.
#include "Effects.h"
#include "Shapes.h"

using namespace Synth;

namespace {

Samples GemCollected() {
  Samples sound;
  // Up a fifth and then a fourth, an octave in all, with only 0.03 seconds between the notes.
  Run(sound, {93, 100, 105}, Bell, 0.16, 0, 0.03, 0.6);
  return Room(sound, 0.4, 0.7);
}

Samples TokenCollected() {
  Samples sound = Bloop(500, 1100, 0.022);
  Mix(sound, MusicBox(88, 0.1), 0.04, 0.6);
  return Room(sound, 0.2, 0.35);
}

Samples TokenRises() {
  Samples sound = Glide(0.4, Toward(420, 1180, 0.16), Hill(0.4, 0.05));
  // The two notes begin at 0.16 and 0.25, while the glide of 0.4 seconds is still rising beneath
  // them.
  Run(sound, {88, 91}, MusicBox, 0.12, 0.16, 0.09, 0.4);
  return Room(sound, 0.3, 0.5);
}

Samples TokenArrives() {
  Samples sound = Marimba(76, 0.08);
  Chord(sound, {88, 95}, Bell, 0.2, 0.02, 0.4);
  return Room(sound, 0.3, 0.6);
}

Samples PrizeShown() {
  Samples sound;
  Run(sound, {65, 69, 72, 77, 81}, MusicBox, 0.3, 0, 0.08, 0.6);
  // The run's last note begins at 0.32; the chord waits two more steps of 0.08 and so stands apart
  // from it.
  Chord(sound, {72, 79, 84, 88}, Bell, 0.5, 0.48, 0.35);
  return Room(sound, 0.5, 1.2);
}

Samples PrizeTaken() {
  Samples sound = Bloop(300, 900, 0.03);
  Run(sound, {84, 91, 96, 103}, Bell, 0.14, 0.04, 0.05, 0.4);
  return Room(sound, 0.35, 0.7);
}

// Every second harmonic is turned over: so it begins in the middle of a stroke, where the wave is smooth.
Samples Motor(double seconds, const Curve& turns, const Curve& level) {
  Samples sound;
  for (int harmonic = 1; harmonic <= 12; ++harmonic) {
    // Harmonic 1 goes in at 1, 2 at -0.5, 3 at 0.33 and so on, the falling levels of a saw wave.
    // The changing sign moves the saw's jump to half a turn after the start. With equal signs it
    // would lie at the start itself, and the sound would begin and end with a click.
    Mix(sound,
        Glide(
            seconds, [=](double t) { return harmonic * turns(t); }, level),
        0, (harmonic % 2 ? 1.0 : -1.0) / harmonic);
  }
  return sound;
}

// Whole numbers of turns and of puffs, so that it has no seam; packing leaves a trace there, which the
// quietest moment between two puffs hides.
Samples MotorLoop() {
  // Must fit the curves below: 70 turns a second give 280 turns, 14 puffs a second give 56, and
  // the slow drift of the pitch, 2 seconds long, comes round twice and adds nothing to the sum.
  // Another length has to be an even number of seconds, or the drift is cut in the middle.
  constexpr double Seconds = 4;
  // Runs from 0 to 1 and back and is 0 at both ends of the loop.
  const Curve puff = [](double t) { return 0.5 - 0.5 * std::cos(2 * Pi * 14 * t); };
  Samples sound = Motor(
      Seconds, [](double t) { return 70 + 2 * std::sin(Pi * t); },
      [=](double t) { return 0.2 + 0.8 * puff(t); });
  // Its level is the bare puff, without the 0.2 the motor keeps, so the noise is silent at the
  // seam, where its random samples would not join.
  Mix(sound, Noise(Seconds, Steady(900), 0.8, puff), 0, 0.35);
  return sound;
}

Samples CarDrives() {
  // Pitch and loudness follow two different hills, so the motor does not speed up and swell in
  // step. The base rises from 85 to at most 215 if the hill tops out at 1.
  Samples sound = Motor(
      0.9, [hill = Hill(0.9, 0.55)](double t) { return 85 + 130 * hill(t); }, Hill(0.9, 0.3));
  Mix(sound, Swish(0.8, 500, 1200), 0.1, 0.3);
  return sound;
}

Samples RaceWon() {
  Samples sound;
  Run(sound, {67, 67, 67}, Horn, 0.05, 0, 0.11, 0.6);
  // Comes at 0.34, about where a fourth note of the run would fall, so the fanfare runs on into it
  // without a break.
  Chord(sound, {64, 72, 76}, Horn, 0.5, 0.34, 0.4);
  return Room(sound, 0.4, 1);
}

// The note is part of the type because Effect::make is a plain function without arguments: each
// note used in the table becomes a function of its own. Hops<72> slides from 60 to 72, an octave,
// and then touches 67.
template <int Note>
Samples Hops() {
  Samples sound = Bloop(Frequency(Note - 12), Frequency(Note), 0.045);
  Mix(sound, Marimba(Note - 5, 0.04), 0.16, 0.4);
  return sound;
}

Samples PlayerHops() {
  // Rises from 280 to about 730 in 0.3 seconds, with a wobble of 30 either way, some 17 times a
  // second.
  Samples sound = Glide(
      0.3, [](double t) { return 280 + 1500 * t + 30 * std::sin(110 * t); }, Hill(0.3, 0.05));
  // Lands at 0.28, just before the glide ends, so that no gap opens between jump and landing.
  Chord(sound, {72, 79}, Marimba, 0.14, 0.28, 0.6);
  return Room(sound, 0.2, 0.4);
}

Samples Splashes() {
  Samples sound = Bloop(620, 190, 0.04);
  Mix(sound, Noise(0.5, Toward(2800, 900, 0.15), 0.8, Fading(0.02, 0.09)), 0.04, 0.7);
  return Room(sound, 0.25, 0.5);
}

Samples IslandSinks() {
  Samples sound = Noise(1.1, Toward(520, 150, 0.4), 0.5, Hill(1.1, 0.25));
  // Bubbles that sink in pitch, from 330 and 760 to 162 and 375. The i % 3 term makes their rhythm
  // uneven: they start at 0.12, 0.26, 0.40, 0.45, 0.59 and so on. With more than 14 bubbles the
  // pitch would fall below zero.
  for (int i = 0; i < 8; ++i)
    Mix(sound, Bloop(330 - 24 * i, 760 - 55 * i, 0.025), 0.12 + 0.11 * i + 0.03 * (i % 3), 0.16);
  return Room(sound, 0.3, 0.7);
}

Samples RiverCrossed() {
  Samples sound;
  Run(sound, {67, 72, 76, 79, 76}, Marimba, 0.16, 0, 0.11);
  Chord(sound, {72, 76, 79, 84}, Horn, 0.5, 0.6, 0.25);
  Run(sound, {91, 96, 100}, Bell, 0.3, 0.7, 0.08, 0.2);
  return Room(sound, 0.4, 1.1);
}

Samples PieceSnaps() {
  Samples sound = Knock(900, 480, 0.01);
  Mix(sound, Knock(620, 300, 0.02), 0.05);
  Mix(sound, MusicBox(86, 0.16), 0.06, 0.5);
  return Room(sound, 0.2, 0.4);
}

Samples ToolCollected() {
  Samples sound = Struck(880, {{1, 1, 0.05}, {2.4, 0.5, 0.03}}, 0.35);
  Run(sound, {76, 83}, Marimba, 0.1, 0.02, 0.07, 0.7);
  return Room(sound, 0.2, 0.4);
}

Samples RoomDone() {
  Samples sound;
  // F, G and C major, each 0.2 seconds after the one before; the last is held longest and brings
  // the phrase home.
  Chord(sound, {65, 69, 72}, MusicBox, 0.25, 0, 0.4);
  Chord(sound, {67, 71, 74}, MusicBox, 0.25, 0.2, 0.4);
  Chord(sound, {72, 76, 79, 84}, MusicBox, 0.55, 0.4, 0.4);
  return Room(sound, 0.45, 1.2);
}

Samples Scrubs() {
  Samples sound;
  // Strokes there and back: even ones rise, odd ones fall. Each lasts 0.15 and the next comes
  // after 0.14, so they overlap slightly; the last ends at 0.57, before the drop at 0.6.
  for (int i = 0; i < 4; ++i)
    Mix(sound, i % 2 ? Swish(0.15, 3400, 2200) : Swish(0.15, 2000, 3600), 0.14 * i);
  Mix(sound, Bloop(1300, 2300, 0.04), 0.6, 0.3);
  return sound;
}

Samples Paints() {
  Samples sound = Swish(0.36, 600, 1400);
  // Begins 0.03 seconds before the first stroke ends, and sweeps down where that one sweeps up.
  Mix(sound, Swish(0.4, 1300, 550), 0.33);
  Mix(sound, Bloop(420, 240), 0, 0.2);
  return sound;
}

Samples Drills() {
  Samples sound;
  Mix(sound, Motor(0.22, Toward(140, 330, 0.06), Hill(0.22, 0.08)));
  // The first burst is over at 0.22, so the drill seems to stop for a moment before it bites.
  Mix(sound, Motor(0.55, Toward(160, 390, 0.1), Hill(0.55, 0.3)), 0.24);
  Mix(sound, Swish(0.5, 2600, 3600), 0.27, 0.5);
  return sound;
}

Samples Nails() {
  Samples sound;
  for (int i = 0; i < 3; ++i) {
    Mix(sound, Knock(420, 190, 0.025), 0.19 * i);
    // Each blow rings higher than the last, at 1500, 1670 and 1840, while the knock beneath stays
    // the same.
    Mix(sound, Struck(1500 + 170 * i, {{1, 1, 0.025}, {1.7, 0.6, 0.015}}, 0.2), 0.19 * i, 0.4);
  }
  return Room(sound, 0.25, 0.4);
}

Samples Glitters() {
  Samples sound;
  // The notes leap up and down instead of climbing, so the ear hears sparkle and no tune.
  Run(sound, {96, 103, 100, 108, 98, 105, 103}, Bell, 0.12, 0, 0.06);
  return Room(sound, 0.55, 0.9);
}

Samples Poofs() {
  Samples sound = Noise(0.5, Toward(1500, 300, 0.07), 0.9, Fading(0.012, 0.08));
  Run(sound, {84, 91, 98}, MusicBox, 0.14, 0.1, 0.05, 0.12);
  return Room(sound, 0.35, 0.6);
}

// The pointer against one peg; the wheel plays it for each.
Samples WheelTicks() {
  // By far the smallest room in these effects: ticks follow each other closely, and a long tail
  // would blur them.
  return Room(Struck(1050, {{1, 1, 0.012}, {1.6, 0.6, 0.007}}, 0.08), 0.12, 0.1);
}

Samples TierUnlocks() {
  Samples sound = Knock(1300, 700, 0.01);
  Mix(sound, Knock(500, 220, 0.025), 0.07);
  // The knocks fall at 0 and 0.07 and the run starts at 0.14, so all of it keeps one pulse.
  Run(sound, {76, 83, 88, 95}, MusicBox, 0.22, 0.14, 0.06, 0.55);
  return Room(sound, 0.35, 0.8);
}

Samples VipGranted() {
  Samples sound;
  Run(sound, {60, 67, 72}, Horn, 0.1, 0, 0.15, 0.55);
  Chord(sound, {65, 69, 77}, Horn, 0.2, 0.46, 0.35);
  // The horns step up at 0, 0.15 and 0.3, a chord answers at 0.46, and this one, held for 0.7,
  // closes the call under the bells.
  Chord(sound, {60, 72, 76, 79}, Horn, 0.7, 0.76, 0.3);
  Run(sound, {91, 96, 100, 103, 108}, Bell, 0.35, 0.82, 0.08, 0.16);
  return Room(sound, 0.5, 1.4);
}

}  // namespace

// The motor is the one entry marked as a loop, since only its end fits its beginning. The three
// hops climb through the notes of a C major chord.
const std::vector<Effect>& EventEffects() {
  static const std::vector<Effect> effects = {{"gem", GemCollected, -16},
                                              {"token", TokenCollected, -17},
                                              {"token_rises", TokenRises, -18},
                                              {"token_arrives", TokenArrives, -16},
                                              {"prize_shown", PrizeShown, -14},
                                              {"prize_taken", PrizeTaken, -15},
                                              {"motor_loop", MotorLoop, -25, true},
                                              {"car_drives", CarDrives, -17},
                                              {"race_won", RaceWon, -14},
                                              {"hop_1", Hops<72>, -18},
                                              {"hop_2", Hops<76>, -18},
                                              {"hop_3", Hops<79>, -18},
                                              {"player_hop", PlayerHops, -16},
                                              {"splash", Splashes, -17},
                                              {"island_sinks", IslandSinks, -17},
                                              {"river_won", RiverCrossed, -13},
                                              {"jigsaw_snap", PieceSnaps, -16},
                                              {"tool", ToolCollected, -16},
                                              {"room_done", RoomDone, -14},
                                              {"scrub", Scrubs, -19},
                                              {"paint", Paints, -19},
                                              {"drill", Drills, -19},
                                              {"nails", Nails, -16},
                                              {"glitter", Glitters, -17},
                                              {"poof", Poofs, -17},
                                              {"wheel_spin", WheelTicks, -22},
                                              {"tier_unlock", TierUnlocks, -15},
                                              {"vip", VipGranted, -13}};
  return effects;
}
