#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "Dice.h"
#include "puzzle/levels/Cell.h"

namespace LevelTools {

struct Figure;

enum class Mechanic {
  Axis,
  Stars,
  Carried,
  Ice,
  Locks,
  MetalGates,
  ColoredGates,
  Screws,
  Blockers,
  Crates,
  ColorLoop,
  HiddenColors,
  ExitIce,
  ExitLocks,
};

const char* NameOf(Mechanic mechanic);

// How a level feels among its neighbours, from gentle to demanding. A crowd has many pieces and few riddles,
// a knot the reverse.
enum class Pace { Lesson, Rest, Crowd, Normal, Knot, Hard, ExtraHard };

// What a board looks like at first sight: which pieces and colours prevail.
enum class Face { Mixed, Small, Bars, Boxes, Hooks, Warm, Cool };

// What a level of the progression should be like.
struct Recipe {
  static constexpr int FirstMade = 5;  // the ones before are made by hand
  static constexpr int Count = 400;
  static constexpr int Grown = 160;  // from here on the levels get no harder

  int number = 0;
  Puzzle::Cell size;
  const Figure* figure = nullptr;  // the tray's form; none: any
  int pieces = 5;                  // that have to leave
  int shifts = 0;                  // drags that only make room
  int ahead = 1;                   // the most of them in a row
  int knots = 0;                   // how often it takes three or more of them in a row
  int leastTraps = 0;              // percent of the careless games that end stuck
  int mostTraps = 15;
  int colors = 3;
  Pace pace = Pace::Normal;
  Face face = Face::Mixed;
  bool keepsForm = false;           // the pieces stay as they were composed, often mirrored
  std::vector<Mechanic> mechanics;  // the first one is what the level is about

  // What the level's place in the curve asks for. Variants differ in the board's size and in what is mixed.
  static Recipe For(int number, int variant = 0);
  static Pace PaceOf(int number);
  static Face FaceOf(int number);
  // How much a mechanic may ask of the player: 0 to 3.
  int Stage() const { return std::min(number, Grown) / 50; }
  int Hardness() const { return pace == Pace::ExtraHard ? 2 : pace == Pace::Hard ? 1 : 0; }
  // What the level shows for the first time.
  static const Mechanic* NewIn(int number);

 private:
  void DrawSize(double way, Dice& dice);
  void DrawMechanics(int card, Dice& dice);
};

}  // namespace LevelTools
