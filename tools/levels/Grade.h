#pragma once

#include "puzzle/solver/Solver.h"

namespace LevelTools {

using namespace Puzzle::Solving;

// How hard a level is, as a player feels it.
struct Grade {
  int moves = 0;      // drags of the solution
  int shifts = 0;     // those that only make room
  int ahead = 0;      // the most of them in a row
  int stops = 0;      // how often nothing can leave until room is made
  int waiting = 0;    // pieces that can't leave at first
  int luck = 0;       // percent of the pieces that would do when room has to be made
  int atExit = 0;     // pieces that stand in their open exit at first
  int rounds = 0;     // how often a new group of pieces becomes free
  double choice = 0;  // pieces that could leave, on average, before each departure
  int deadEnds = 0;   // percent of the careless games that end stuck
  double score = 0;

  static Grade Of(const Field& field, const Moves& solution, int games = 16);
};

}  // namespace LevelTools
