#pragma once

#include <string>
#include <vector>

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

// What a level of the progression should be like.
struct Recipe {
  static constexpr int FirstMade = 5;  // the ones before are made by hand
  static constexpr int Count = 160;

  int number = 0;
  Puzzle::Cell size;
  const Figure* figure = nullptr;  // the tray's form; none: any
  int pieces = 5;                  // that have to leave
  int shifts = 0;                  // drags that only make room
  int colors = 3;
  int hardness = 0;
  std::vector<Mechanic> mechanics;  // the first one is what the level is about

  // What the level's place in the curve asks for. Variants differ in the board's size and in what is mixed.
  static Recipe For(int number, int variant = 0);
  // What the level shows for the first time.
  static const Mechanic* NewIn(int number);
};

}  // namespace LevelTools
