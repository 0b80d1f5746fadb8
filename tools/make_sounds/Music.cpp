// "Toy blocks at dusk", the game's music. Eight sections around one melody; the band changes from one to the
// next, and no instrument plays a bar twice in the same way.
#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <iterator>
#include <map>
#include <sstream>
#include <stdexcept>

#include "Effects.h"
#include "Instruments.h"

using namespace Synth;

namespace {

// 80 beats a minute: an eighth is 0.375 seconds, a bar 3 seconds and a phrase of four bars 12.
constexpr double Beat = 0.75, Eighth = Beat / 2;
constexpr int BarEighths = 8, PhraseEighths = 4 * BarEighths;
constexpr double BarLength = BarEighths * Eighth;
// The gaps between eighths thus alternate between 0.425 and 0.325 seconds. It has to stay well
// below an eighth, or the late note would run into the next.
constexpr double Lilt = 0.05;  // seconds by which every second eighth comes late

// The notes go from low to high and there must be four, because a picking counts its strings
// modulo 4. The bass is kept apart, as string 0.
struct Chord {
  int bass;
  std::vector<int> notes;
};

// Sections look their chords up by these names; a name that is not here makes at() throw.
const std::map<std::string, Chord> Chords = {
    {"C", {36, {55, 60, 62, 64}}},     {"Cmaj9", {36, {55, 59, 62, 64}}}, {"C/E", {40, {55, 60, 62, 67}}},
    {"Dm7", {38, {53, 57, 60, 65}}},   {"Em7", {40, {55, 59, 62, 67}}},   {"Em7/G", {43, {55, 59, 62, 64}}},
    {"Fmaj9", {41, {57, 60, 64, 67}}}, {"Fm6", {41, {56, 60, 62, 65}}},   {"G6", {43, {59, 62, 64, 67}}},
    {"G9sus", {43, {57, 60, 62, 65}}}, {"Am7", {45, {55, 60, 64, 67}}},   {"Bbmaj9", {46, {57, 60, 62, 65}}},
};

// An instrument together with its place in the room. The same instrument may sit in two places, as
// the strings do, left and right.
struct Player {
  Instrument instrument;
  Seat seat;
};

// The players and rhythms are set up from top to bottom, and Song copies them, so they must stay
// above it.
const Player ThePiano = {FeltPiano, {.level = 0.27, .side = -0.15, .away = 0.35}};
const Player TheGuitar = {Guitar, {.level = 0.42, .side = 0.40, .away = 0.25}};
const Player TheFlute = {Flute, {.level = 0.22, .side = 0.15, .away = 0.5}};
const Player TheKalimba = {Kalimba, {.level = 0.24, .side = -0.45, .away = 0.3}};
const Player TheGlockenspiel = {Glockenspiel, {.level = 0.16, .side = 0.5, .away = 0.8}};
const Player TheBass = {Bass, {.level = 0.30, .side = 0, .away = 0.05}};
const Player TheStringsLeft = {Strings, {.level = 0.075, .side = -0.8, .away = 0.5}};
const Player TheStringsRight = {Strings, {.level = 0.075, .side = 0.8, .away = 0.5}};

// Eight eighths a bar, bars between lines: a note begins, "." holds it, "-" is a rest.
struct Melody {
  Player player;
  std::string notes;
};

// A bar an entry, taken in turn. 0 is the chord's bass, 1 to 4 are its notes from below, 5 to 8 the same an
// octave higher; "." leaves the string alone.
struct Picking {
  Player player;
  std::vector<std::string> bars;
};

// The same for what has no pitch: "x" is a beat, "o" a light one.
struct Rhythm {
  Player player;
  std::vector<std::string> bars;
  double note = 0;
};

const Rhythm Heartbeat = {{SoftDrum, {.level = 0.28, .away = 0.1}},
                          {"x.....o.", "x....o..", "x.....o.", "x..o...."}};
const Rhythm Brushes = {{Brush, {.level = 0.19, .side = 0.2, .away = 0.3}},
                        {"..x...x.", "..x...xo", "..x...x.", "..x..ox."}};
const Rhythm Seeds = {{Shaker, {.level = 0.11, .side = -0.3, .away = 0.2}},
                      {"oxoxoxox", "oxoxo.ox", "oxoxoxox", "o.oxoxo."}};
// The two blocks mostly fill each other's pauses and sit on opposite sides, so they seem to answer
// one another.
const Rhythm HighBlock = {{ToyBlock, {.level = 0.14, .side = 0.6, .away = 0.5}},
                          {"...x....", "......x.", "...x..o.", "........"},
                          84};
const Rhythm LowBlock = {{ToyBlock, {.level = 0.15, .side = -0.6, .away = 0.5}},
                         {".....o..", "...x....", "........", ".x..o..."},
                         77};

// The number of chords is the length of the section in bars. Each melody must fill exactly that
// many, while pickings and rhythms start again from their first bar when they run out. The last
// field scales how strongly the strings play.
struct Section {
  std::string chords;  // one a bar
  std::vector<Melody> melodies;
  std::vector<Picking> pickings;
  std::vector<Rhythm> rhythms;
  double strings = 1;
};

// 56 bars in all, 168 seconds. The last chord, G9sus, leads back to the Cmaj9 of the first bar, so
// the piece can go round.
const std::vector<Section> Song = {
    // The lamps go on.
    {.chords = "Cmaj9 Fmaj9 Cmaj9 G9sus",
     .melodies = {{TheGlockenspiel,
                   "- . . . . . . . | - . . . C6 . G5 . | . . . . - . . . | - . . . D6 . A5 ."}},
     .pickings = {{TheGuitar, {"0.2.3.46", "0.2.4.3.", "0.3.2.47", "0.2.3.4."}}},
     .strings = 1.5},
    // The melody, alone with the guitar.
    {.chords = "Cmaj9 Am7 Fmaj9 G6 Em7 Am7 Dm7 G9sus",
     .melodies = {{ThePiano,
                   "E5 . . D5 G5 . . . | E5 . D5 C5 A4 . . . | - . A4 C5 E5 . . D5 | . . . . - . . . |"
                   "- . B4 D5 G5 . . . | A5 . G5 E5 C5 . . . | - . A4 C5 F5 . E5 . | D5 . . . . . - ."}},
     .pickings = {{TheGuitar, {"0.2.3.24", "..3.2.4.", "0.2.4.3.", "..2.3.42"}},
                  {TheBass, {"0.......", "0.....0.", "0.......", "0...2..."}}},
     .strings = 0.8},
    // Again, with an answer from the flute and the first steps of a beat.
    {.chords = "Cmaj9 Em7 Fmaj9 Fm6 C/E Am7 Dm7 G9sus",
     .melodies = {{ThePiano,
                   "E5 . . D5 G5 . . A5 | B5 . . A5 G5 . . . | - . A4 C5 E5 . D5 C5 | D5 . . C5 G#4 . . . |"
                   "G4 . . C5 E5 . . . | - . E5 G5 A5 . G5 E5 | F5 . . E5 C5 . A4 . | D5 . . . - . . ."},
                  {TheFlute,
                   "G4 . . . . . . . | . . . . B4 . . . | A4 . . . . . . . | - . . . F4 . . . |"
                   "E4 . . . . . . . | . . . . G4 . . . | A4 . . . . . . . | - . . . A4 . G4 ."}},
     .pickings = {{TheGuitar, {"0.2.3.4.", "..3.4.32", "0.2.4.3.", "..2.3..4"}},
                  {TheBass, {"0.....0.", "0...2...", "0.....0.", "0..0...."}}},
     .rhythms = {Heartbeat, Brushes}},
    // Over the roofs: the flute leads, the bass walks down.
    {.chords = "Am7 Em7/G Fmaj9 C/E Dm7 Am7 Bbmaj9 G9sus",
     .melodies = {{TheFlute,
                   "E5 . . . . . C5 D5 | B4 . . . . . - . | - . C5 . D5 . E5 . | G5 . . . E5 . . . |"
                   "F5 . . . . . E5 D5 | E5 . C5 . A4 . . . | - . D5 . F5 . A5 . | G5 . . . D5 . . ."}},
     .pickings = {{TheKalimba, {"..6.7..5", "6..7..5.", "..5.6.7.", ".6..7..."}},
                  {TheGuitar, {"..4...3.", "..4..3..", "..3...4.", "..4...32"}},
                  {TheBass, {"0..0..0.", "0.....2.", "0..0....", "0...2.0."}}},
     .rhythms = {Heartbeat, Seeds, HighBlock}},
    // The first stars: nobody moves.
    {.chords = "Fmaj9 Fmaj9 Em7 Em7 Dm7 Dm7 Fm6 G9sus",
     .melodies = {{TheGlockenspiel,
                   "- . . . E6 . C6 . | G5 . . . . . . . | - . . . D6 . B5 . | G5 . . . . . . . |"
                   "- . . . C6 . A5 . | F5 . . . - . A5 . | C6 . . . . . G#5 . | G5 . . . . . . ."}},
     .pickings = {{ThePiano, {"0.......", "........", "0...2...", "........"}},
                  {TheGuitar, {"..5.6.7.", "8...7.6.", "..5.7.8.", "..6....."}}},
     .strings = 1.1},
    // The blocks wake up and play.
    {.chords = "C Am7 Dm7 G6 C/E Fmaj9 Dm7 G9sus",
     .melodies =
         {{TheKalimba,
           "G4 C5 E5 - G5 - E5 - | A4 C5 E5 - A5 - G5 - | F5 - D5 F5 A5 - F5 - | D5 - B4 D5 G5 - - - |"
           "G4 C5 E5 - G5 - C6 - | A5 - G5 E5 C5 - - - | D5 - F5 - A5 G5 F5 E5 | D5 . . . - . . ."}},
     .pickings = {{TheGuitar, {"..3...4.", "..3..4..", "..4...3.", "..3...42"}},
                  {TheBass, {"0...2...", "0...2.0.", "0...0...", "0..2...."}}},
     .rhythms = {Heartbeat, Seeds, HighBlock, LowBlock},
     .strings = 0.5},
    // The melody once more, everybody together.
    {.chords = "Cmaj9 Am7 Fmaj9 G6 Em7 Am7 Fm6 C",
     .melodies = {{TheFlute,
                   "E5 . . D5 G5 . . . | C6 . B5 G5 A5 . . . | - . A5 G5 E5 . . D5 | . . . . B4 . D5 . |"
                   "G5 . . . B5 . A5 G5 | E5 . . . C5 . . . | - . C5 . D5 . G#4 . | G4 . . . . . . ."},
                  {ThePiano,
                   "- . . . B4 . D5 . | E5 . . . - . . . | A4 . C5 . . . - . | - . G4 . . . . . |"
                   "- . . . D5 . . . | C5 . . . - . G4 A4 | F4 . . . . . . . | - . E5 . D5 . C5 ."}},
     .pickings = {{TheGuitar, {"0.2.3.24", "..3.4.3.", "0.2.4.32", "..2.3.4."}},
                  {TheBass, {"0.....0.", "0..0..2.", "0.....0.", "0...2..."}}},
     .rhythms = {Heartbeat, Brushes, Seeds, LowBlock}},
    // The lamps go out, one after the other.
    {.chords = "Fmaj9 Em7 Dm7 G9sus",
     .melodies = {{ThePiano, "- . . . A4 . C5 . | B4 . . . . . . . | - . . . F4 . A4 . | G4 . . . . . . ."}},
     .pickings = {{TheGuitar, {"0.2.4...", "0.3.2...", "0.2.3...", "0...2.3."}}},
     .strings = 1.2},
};

// Plays the sections one after another into a single recording. It keeps the place where the
// current section starts and the random numbers that loosen the playing, so the sections must come
// in the order of the song, and Develop after the last of them.
class Band {
 public:
  // With 56 bars the start is eighth 448, or 168 seconds, one full length in. The strings' first
  // note, an eighth early, then falls at about 167.6 seconds instead of before zero.
  explicit Band(std::size_t bars) : _recording(BarLength * double(bars)), _start(double(bars * BarEighths)) {}

  void Play(const Section& section);
  Stereo Develop() const { return _recording.Develop(-22); }

 private:
  void Play(const Melody& melody, std::size_t bars);
  void Play(const Picking& picking, const std::vector<Chord>& chords);
  void Play(const Rhythm& rhythm, std::size_t bars);
  void Play(const Player& player, double note, double eighth, double eighths, double strength);
  // From -1 to just under 1, as the generator gives 32 bits.
  double Chance() { return _random() / 2147483648.0 - 1; }

  Recording _recording;
  // Of the section, in eighths. It is the second time round, as something may begin before the first bar.
  double _start;
  // A fixed seed: each run loosens the notes in the same way. A note takes two draws, so one more
  // note changes the feel of all that are played after it.
  std::mt19937 _random{7};
};

std::vector<std::string> Words(const std::string& text) {
  std::istringstream words(text);
  return {std::istream_iterator<std::string>(words), {}};
}

int NoteOf(const std::string& name) {
  // The place of a letter is its distance from C in half tones: C is 0, E is 4, F is 5, B is 11.
  // The dots stand for the black keys.
  static const std::string Names = "C.D.EF.G.A.B";
  const std::size_t tone = Names.find(name.front());
  if (tone == std::string::npos) {
    throw std::logic_error("no such note: " + name);
  }
  // "C5" gives 0 + 12 * 6 = 72, and "G#4" gives 7 + 1 + 12 * 5 = 68. Black keys are written as
  // sharps, and the octave is one digit at the end.
  return static_cast<int>(tone) + (name[1] == '#' ? 1 : 0) + 12 * (name.back() - '0' + 1);
}

void Band::Play(const Section& section) {
  std::vector<Chord> chords;
  for (const std::string& name : Words(section.chords)) {
    chords.push_back(Chords.at(name));
  }
  for (std::size_t bar = 0; bar < chords.size(); ++bar) {
    for (int note : chords[bar].notes) {
      for (const Player& strings : {TheStringsLeft, TheStringsRight}) {  // they swell, so they begin early
        // Seven eighths from one eighth before the bar line: the note is let go two eighths before
        // the next bar, and its long release covers the change of chord.
        Play(strings, note, double(bar) * BarEighths - 1, BarEighths - 1, section.strings);
      }
    }
  }
  for (const Melody& melody : section.melodies) {
    Play(melody, chords.size());
  }
  for (const Picking& picking : section.pickings) {
    Play(picking, chords);
  }
  for (const Rhythm& rhythm : section.rhythms) {
    Play(rhythm, chords.size());
  }
  // Must come last, as everything above counts its eighths from the old start.
  _start += double(chords.size()) * BarEighths;
}

void Band::Play(const Melody& melody, std::size_t bars) {
  std::string notes = melody.notes;
  // Bar lines are for the reader only. They become blanks, so just the total is checked below, not
  // the length of each bar.
  std::ranges::replace(notes, '|', ' ');
  const auto steps = Words(notes);
  // A section of 8 bars needs 64 steps. One too many or too few would shift the tune against the
  // chords, so it stops the program's work here.
  if (steps.size() != bars * BarEighths) {
    throw std::logic_error(fmt::format("a melody has {} eighths: {}", steps.size(), melody.notes));
  }
  for (std::size_t i = 0; i < steps.size(); ++i) {
    if (steps[i] == "." || steps[i] == "-") {
      continue;
    }
    // Looks ahead for the end of the note: in "E5 . . D5" the E5 starts at 0 and ends at 3, so it
    // lasts 3 eighths. A hold may cross a bar line. Dots after a rest are skipped above and only
    // prolong the silence.
    std::size_t end = i + 1;
    while (end < steps.size() && steps[end] == ".") {
      ++end;
    }
    // Each phrase of four bars swells and sinks again: 0.82 at its first eighth, 1 in the middle
    // at the sixteenth, and nearly 0.82 at its end.
    const double swell = 0.82 + 0.18 * std::sin(Pi * double(i % PhraseEighths) / PhraseEighths);
    Play(melody.player, NoteOf(steps[i]), double(i), double(end - i), swell);
  }
}

void Band::Play(const Picking& picking, const std::vector<Chord>& chords) {
  for (std::size_t bar = 0; bar < chords.size(); ++bar) {
    const std::string& steps = picking.bars[bar % picking.bars.size()];
    const std::vector<int>& notes = chords[bar].notes;
    for (std::size_t i = 0; i < steps.size(); ++i) {
      if (steps[i] == '.') {
        continue;
      }
      const std::size_t string = steps[i] - '0';
      // On Cmaj9, "0" gives 36 + 12 = 48, "2" gives 59, and "6" gives the same string an octave
      // up, 71. The bass is raised here for the guitar; the bass player sounds an octave lower
      // than written and so comes back to 36.
      const int note = string == 0 ? chords[bar].bass + 12 : notes[(string - 1) % 4] + (string > 4 ? 12 : 0);
      // A string rings until the end of its bar, whatever is plucked after it: one at step 6 of 8
      // lasts 2 eighths. The first of the bar is stressed.
      Play(picking.player, note, double(bar * BarEighths + i), double(steps.size() - i), i == 0 ? 1 : 0.75);
    }
  }
}

void Band::Play(const Rhythm& rhythm, std::size_t bars) {
  for (std::size_t i = 0; i < bars * BarEighths; ++i) {
    // For i = 20 this is step 4 of bar 2. With fewer patterns than bars the patterns come round
    // again.
    const char step = rhythm.bars[i / BarEighths % rhythm.bars.size()][i % BarEighths];
    if (step != '.') {
      Play(rhythm.player, rhythm.note, double(i), 1, step == 'x' ? 1 : 0.5);
    }
  }
}

// Nobody is a machine: a little early or late, a little louder or softer.
void Band::Play(const Player& player, double note, double eighth, double eighths, double strength) {
  // Counted from the start of the section, which is as good as from the start of the song, since
  // sections are whole bars of eight.
  const bool isOffBeat = static_cast<int>(eighth) % 2 == 1;
  // The random part adds 0 to 14 milliseconds. Eighth 3 of the first section is 451 * 0.375 =
  // 169.125, then 0.05 for the lilt, so it sounds between 169.175 and 169.189 seconds.
  const double at = (_start + eighth) * Eighth + (isOffBeat ? Lilt : 0) + 0.007 * (1 + Chance());
  // The strength varies by up to 12 percent either way, on top of the swell or stress the caller
  // has worked out.
  _recording.Add(player.instrument(note, eighths * Eighth), at, player.seat,
                 strength * (1 + 0.12 * Chance()));
}

}  // namespace

// Goes through the song twice: first to count the bars, because the band needs the full length
// before the first note, then to play. A wrong chord name, note or melody length throws, and no
// music comes back.
Stereo CalmMusic() {
  std::size_t bars = 0;
  for (const Section& section : Song) {
    bars += Words(section.chords).size();
  }
  Band band(bars);
  for (const Section& section : Song) {
    band.Play(section);
  }
  return band.Develop();
}
