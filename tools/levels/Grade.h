#pragma once

#include "puzzle/solver/Solver.h"

namespace LevelTools {

using namespace Puzzle::Solving;

// How much is played to judge a board. Numbers are comparable only when they took the same effort.
struct Effort {
  int solutions = 4;  // of which the shortest counts
  int games = 4;      // of each kind of careless player
  int tries = 8;      // of a player who thinks as far as most people do
  // What was picked by some games has done well in them by luck, too: it is judged by others.
  unsigned firstGame = 0;
  int patience = 3'000;  // with more of it fewer games stay unclear
};

// How hard a level is, as a player feels it.
struct Grade {
  int moves = 0;        // drags of the solution
  int shifts = 0;       // those that only make room
  int ahead = 0;        // the most of them in a row
  int knots = 0;        // how often it takes three or more of them until a piece can leave
  int stops = 0;        // how often nothing can leave until room is made
  int waiting = 0;      // pieces that can't leave at first
  int luck = 0;         // percent of the pieces that would do when room has to be made
  int atExit = 0;       // pieces that stand in their open exit at first
  int rounds = 0;       // how often a new group of pieces becomes free
  double choice = 0;    // pieces that could leave, on average, before each departure
  int deadEnds = 0;     // percent of the careless games that end stuck, for the kind of player who loses more
  int lateEnds = 0;     // percent that do so only after ten departures, when much has been done in vain
  int silentEnds = 0;   // games after which the board doesn't say that there are no more moves
  int unclear = 0;      // careless games that the solver gives up
  int slowSeconds = 0;  // that somebody needs who knows the solution and takes their time
  double score = 0;

  static Grade Of(const Field& field, const Moves& solution, const Effort& effort);
};

}  // namespace LevelTools
