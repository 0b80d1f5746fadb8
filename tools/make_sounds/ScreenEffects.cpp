// What is heard around a level: buttons, results, chests and flights. All in C major, as the music is.
#include "Effects.h"
#include "Shapes.h"

using namespace Synth;

namespace {

// The second bubble starts 60 ms into the first, which lasts 0.245 s, so the two overlap and are
// heard as one rising gesture.
Samples PopupOpens() {
  Samples sound = Bloop(340, 620);
  Mix(sound, Bloop(520, 1040), 0.06, 0.8);
  return Room(sound, 0.15, 0.3);
}

Samples PopupCloses() {
  // Both bubbles fall where those of PopupOpens rise. Without a room the sound stops with its last
  // bubble.
  Samples sound = Bloop(760, 520, 0.025);
  Mix(sound, Bloop(520, 300, 0.03), 0.05, 0.8);
  return sound;
}

Samples FooterTab() {
  // The default start of 0 puts note and air together; the air at 0.2 only colours the attack.
  Samples sound = Marimba(79, 0.04);
  Mix(sound, Swish(0.14, 900, 1700), 0, 0.2);
  return sound;
}

// Falls, lands and hops once: each when the picture does.
Samples ChestAppears() {
  Samples sound;
  // The air sinks for 0.38 s and so runs just past the landing at 0.36.
  Mix(sound, Swish(0.38, 1700, 500), 0, 0.35);
  // Pairs of time and level. The hop reuses the whole landing at 0.4, so its bells come out at 0.4
  // * 0.12 = 0.048.
  for (const auto& [at, level] : {std::pair{0.36, 1.0}, {0.74, 0.4}}) {
    Mix(sound, Knock(250, 100, 0.07), at, level);
    Mix(sound, Marimba(55, 0.08), at, level * 0.7);
    Run(sound, {98, 103, 100}, Bell, 0.04, at + 0.03, 0.035, level * 0.12);
  }
  return Room(sound, 0.25, 0.6);
}

// Rattles ever faster, then bursts.
Samples ChestOpens() {
  constexpr double Bursts = 0.4;
  Samples sound;
  // The gaps shrink from 70 to 30 ms while the knocks start higher, from 380 Hz to about 636 Hz.
  for (double at : {0.0, 0.07, 0.13, 0.18, 0.22, 0.255, 0.285})
    Mix(sound, Knock(380 + 900 * at, 220, 0.014), at, 0.4);
  // Starts 20 ms early, so that its pitch is already climbing when the chord strikes at 0.4.
  Mix(sound, Bloop(160, 520, 0.05), Bursts - 0.02);
  Chord(sound, {60, 67, 72, 76}, Marimba, 0.4, Bursts, 0.4);
  // Eight notes from 0.44, 50 ms apart, put the last at 0.79; the closing bells follow at 0.88.
  Run(sound, {72, 76, 79, 84, 88, 91, 96, 100}, MusicBox, 0.32, Bursts + 0.04, 0.05, 0.36);
  Chord(sound, {84, 91, 100}, Bell, 0.5, Bursts + 0.48, 0.22);
  return Room(sound, 0.45, 1.2);
}

Samples BigStar() {
  Samples sound = Knock(300, 130, 0.06);
  // The bells climb from 0.01 to 0.21 s over a chord that has been ringing since 0.
  Run(sound, {84, 88, 91, 96, 100, 103}, Bell, 0.2, 0.01, 0.04, 0.45);
  Chord(sound, {72, 79, 88}, MusicBox, 0.5, 0, 0.4);
  return Room(sound, 0.45, 1.1);
}

Samples GiftClaimed() {
  Samples sound = Bloop(260, 780, 0.03);
  // Notes fall at 0.05, 0.12, 0.19 and 0.26, so the bell at 0.33 is the next step of the same
  // rhythm.
  Run(sound, {79, 84, 88, 91}, MusicBox, 0.22, 0.05, 0.07, 0.6);
  Mix(sound, Bell(96, 0.3), 0.33, 0.4);
  return Room(sound, 0.35, 0.8);
}

Samples GoalSwells() {
  Samples sound;
  // Swish peaks at 45% of its length, here 0.225 s, while the notes are still climbing; the last
  // comes at 0.3.
  Mix(sound, Swish(0.5, 400, 2400), 0, 0.4);
  Run(sound, {60, 64, 67, 72, 76, 79}, Marimba, 0.1, 0, 0.06, 0.6);
  return Room(sound, 0.3, 0.6);
}

Samples GoalReached() {
  Samples sound;
  // A short G major chord leads into C major. Horn renders 0.3 s beyond the held time, so this
  // tail runs under the second chord, but by 0.15 s it has already dropped to about an eighth.
  Chord(sound, {67, 71, 74}, Horn, 0.07, 0, 0.3);
  Chord(sound, {67, 72, 76, 79}, Horn, 0.45, 0.15, 0.3);
  Run(sound, {91, 96, 100}, Bell, 0.3, 0.2, 0.08, 0.2);
  return Room(sound, 0.4, 1);
}

Samples LevelStarts() {
  Samples sound;
  Mix(sound, Swish(0.3, 500, 1500), 0, 0.3);
  Run(sound, {67, 72}, Marimba, 0.18, 0, 0.12);
  return Room(sound, 0.3, 0.6);
}

Samples TimeAdded() {
  Samples sound;
  // Whole tones from 84 to 94, 45 ms apart. With a ring of 12 ms they are dry ticks, and the bell
  // after them is the first thing to ring out.
  for (int i = 0; i < 6; ++i)
    Mix(sound, Marimba(84 + 2 * i, 0.012), 0.045 * i, 0.6);
  Mix(sound, Bell(91, 0.3), 0.3, 0.8);
  return Room(sound, 0.25, 0.6);
}

Samples Freezes() {
  Samples sound;
  // The air starts at 5500 Hz, still under the 6300 Hz at which Noise caps its band; a higher
  // start would be flattened there.
  Mix(sound, Swish(0.7, 5500, 2200), 0, 0.25);
  Run(sound, {105, 100, 98, 93, 88}, Bell, 0.25, 0, 0.07, 0.5);
  return Room(sound, 0.6, 1.3);
}

Samples Thaws() {
  // A crack: the noise fades with a time of 20 ms while its band drops from 5000 Hz towards 1800
  // Hz.
  Samples sound = Noise(0.12, Toward(5000, 1800, 0.03), 0.6, Fading(0.001, 0.02));
  // Drops at 0.08, 0.19 and 0.3 s, each starting 220 Hz above the one before.
  for (int i = 0; i < 3; ++i)
    Mix(sound, Bloop(700 + 220 * i, 1500 + 300 * i, 0.022), 0.08 + 0.11 * i, 0.6);
  return Room(sound, 0.35, 0.6);
}

Samples FrostLoop() {
  // The length is fixed here, and everything goes in through MixLoop: Mix would lengthen the loop
  // with the first sound that passes 4 s.
  Samples sound = Silence(4);
  // One gust a second, each 2.4 s long, so they overlap. The last runs from 3 to 5.4 s and wraps
  // into the first 1.4 s; gusts begin and end at zero level, so no seam is heard.
  for (int i = 0; i < 4; ++i)
    MixLoop(sound, Swish(2.4, 700 + 130 * i, 1100 - 90 * i), i, 0.3);
  // The step is added before use: the bells ring at 0.97, 1.74, 2.51, 3.28 and 4.05, and the last
  // one wraps round to 0.05.
  double at = 0.2;
  for (int note : {100, 105, 98, 103, 96})
    MixLoop(sound, Bell(note, 0.35), at += 0.77, 0.06);
  // The loop flag keeps the length at 4 s; a normal room would append its tail.
  return Room(sound, 0.5, 1.2, true);
}

Samples ItemsAppear() {
  Samples sound;
  // Bubbles at 0, 0.06 and 0.12, each higher than the last; the bells take the next beat at 0.18.
  for (int i = 0; i < 3; ++i)
    Mix(sound, Bloop(330 + 110 * i, 700 + 200 * i), 0.06 * i, 0.7);
  Run(sound, {91, 96}, Bell, 0.25, 0.18, 0.07, 0.25);
  return Room(sound, 0.3, 0.6);
}

// The note is a template argument, so each variant is a plain function without parameters that
// fits the table below.
template <int Note>
Samples ItemLands() {
  Samples sound = Knock(320, 170, 0.03);
  Mix(sound, MusicBox(Note, 0.14), 0.005, 0.8);
  return Room(sound, 0.2, 0.4);
}

template <int Count>
Samples CoinsStart() {
  Samples sound;
  Mix(sound, Swish(0.3, 900, 2400), 0, 0.3);
  constexpr int Notes[] = {96, 100, 98, 103, 100};
  // The uneven offset of 0, 12 or 24 ms keeps the coins from ticking like a clock: 0, 0.077,
  // 0.154, 0.195. The level falls to 0.215 at the twelfth coin and would turn negative from i =
  // 18, which limits Count to 18.
  for (int i = 0; i < Count; ++i)
    Mix(sound, Bell(Notes[i % 5], 0.04), 0.065 * i + 0.012 * (i % 3), 0.6 - 0.035 * i);
  return Room(sound, 0.25, 0.5);
}

template <int Note>
Samples CoinLands() {
  // A short grace note a fourth below, then the note itself 45 ms later: 93 is led in by 88.
  Samples sound = Bell(Note - 5, 0.04);
  Mix(sound, Bell(Note, 0.13), 0.045);
  return Room(sound, 0.15, 0.35);
}

// Something slides in and settles on a note.
template <int Note>
Samples SlidesIn() {
  Samples sound;
  Mix(sound, Swish(0.12, 600, 1600), 0, 0.4);
  // The note strikes at 0.06, right after the air has peaked at 0.054.
  Mix(sound, Marimba(Note, 0.12), 0.06);
  return Room(sound, 0.2, 0.4);
}

Samples CountsUp() {
  Samples sound;
  // Seven scale steps of 50 ms end at 0.3, so the bell at 0.35 completes the scale on the beat.
  Run(sound, {79, 81, 83, 84, 86, 88, 89}, Marimba, 0.025, 0, 0.05, 0.7);
  Mix(sound, Bell(91, 0.16), 0.35, 0.5);
  return Room(sound, 0.2, 0.4);
}

Samples ButtonAppears() {
  Samples sound = Bloop(200, 520, 0.06);
  // By 0.09 s the bubble has risen from 200 to about 450 Hz, so the chord lands near the top of
  // its glide.
  Chord(sound, {72, 79}, Marimba, 0.15, 0.09, 0.4);
  return Room(sound, 0.2, 0.4);
}

Samples TextFlips() {
  Samples sound = Swish(0.09, 1500, 3000);
  Mix(sound, Marimba(84, 0.04), 0.07, 0.7);
  return sound;
}

}  // namespace

// The table is built on the first call and lives until the program ends, so callers may keep its
// address. The name becomes the file name and the number the wanted loudness. An entry marked true
// is a loop and must not be trimmed or faded at its end.
const std::vector<Effect>& ScreenEffects() {
  static const std::vector<Effect> effects = {{"popup_open", PopupOpens, -17},
                                              {"popup_close", PopupCloses, -18},
                                              {"footer_tab", FooterTab, -18},
                                              {"chest_appear", ChestAppears, -15},
                                              {"chest_open", ChestOpens, -13},
                                              {"star_big", BigStar, -13},
                                              {"gift_claimed", GiftClaimed, -14},
                                              {"goal_swell", GoalSwells, -15},
                                              {"goal_reached", GoalReached, -14},
                                              {"level_start", LevelStarts, -16},
                                              {"time_added", TimeAdded, -15},
                                              {"freeze_start", Freezes, -15},
                                              {"freeze_end", Thaws, -16},
                                              {"freeze_loop", FrostLoop, -24, true},
                                              {"items_appear", ItemsAppear, -16},
                                              {"item_lands_1", ItemLands<79>, -16},
                                              {"item_lands_2", ItemLands<84>, -16},
                                              {"item_lands_3", ItemLands<88>, -16},
                                              {"coins_start", CoinsStart<12>, -17},
                                              {"coin_start", CoinsStart<2>, -18},
                                              {"coin_lands_1", CoinLands<93>, -17},
                                              {"coin_lands_2", CoinLands<96>, -17},
                                              {"coin_lands_3", CoinLands<100>, -17},
                                              {"counter_in", SlidesIn<72>, -17},
                                              {"chest_bar_in", SlidesIn<76>, -17},
                                              {"weekly_bar_in", SlidesIn<79>, -17},
                                              {"count_up", CountsUp, -18},
                                              {"button_in", ButtonAppears, -16},
                                              {"text_flip", TextFlips, -19}};
  return effects;
}
