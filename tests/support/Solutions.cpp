/*
 * Finds the drags that win a level, from a file of stored solutions or from the solver. A level is
 * compared with the built-in ones in four mirrorings, and the stored drags are then mirrored the
 * same way. When order matters and a board has lost one piece, the solver is asked first, for the
 * field without it. Its moves are written as text and read back, so both sources end in the same
 * form.
 */
#include "support/Solutions.h"

#include <algorithm>
#include <fstream>
#include <sstream>

#include "engine/storage/Assets.h"
#include "puzzle/Utilities.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/levels/LevelsLibrary.h"
#include "puzzle/levels/PieceStructures.h"
#include "puzzle/solver/Solver.h"

using Puzzle::Cell;
using Puzzle::LevelDataScriptable;
using RUV::Core::LevelController;
using RUV::Core::Utilities;
using namespace Puzzle::Solving;

namespace Solutions {
namespace {

// Only positions and their order count, so a level in other colours still matches. Lists of
// different length don't.
bool HaveSameLayout(const LevelDataScriptable& one, const LevelDataScriptable& other) {
  const auto samePlace = [](const auto& a, const auto& b) { return a.position == b.position; };
  return std::ranges::equal(one.pieces, other.pieces, samePlace) &&
         std::ranges::equal(one.exits, other.exits, samePlace);
}

// Drags as "x,y STEPS", one after the other.
Solution ReadDrags(std::istream& words) {
  Solution solution;
  // A semicolon parts the drags: "3,4 RRU;1,2 D" gives one from (3,4) with the steps RRU and one
  // from (1,2) with D.
  for (std::string word; std::getline(words, word, ';');) {
    Drag& drag = solution.emplace_back();
    char comma = 0;
    std::istringstream(word) >> drag.from.x >> comma >> drag.from.y >> drag.steps;
  }
  return solution;
}

Solution AsDrags(const Field& field, const Moves& moves) {
  std::istringstream words(SolutionText::Write(field, moves));
  return ReadDrags(words);
}

// Where the order of the pieces matters, and the lightning has taken one.
std::optional<Field> StruckField(const LevelController& board) {
  const LevelDataScriptable& level = *board.LevelRecord();
  if (!Field::OrderMatters(level)) return std::nullopt;
  const Field field(level);
  std::vector<int> missing;
  // A record is missing when no piece on the board has an equal configuration. Its block is found
  // by the first cell of its turned shape; blocks with a crate of 0 or more are passed over.
  for (const auto& record : level.pieces) {
    const int block = field.BlockOn(record.position +
                                    Puzzle::PieceStructures::GetStructure(record.shape, record.rotation)[0]);
    const auto isIt = [&](const auto& piece) { return piece->Configuration() == record; };
    if (field.Blocks()[static_cast<std::size_t>(block)].crate < 0 &&
        std::ranges::none_of(board.GetPieces(), isIt))
      missing.push_back(block);
  }
  // With no record missing, or several, there is no single block to strike, and the callers work
  // with the whole level.
  if (missing.size() != 1) return std::nullopt;
  return field.Struck(missing.front());
}

}  // namespace

// Each line: the level, then its drags.
std::map<int, Solution> Read() {
  std::ifstream file(Engine::Assets::Path("levels/solutions.txt"));
  std::map<int, Solution> solutions;
  for (std::string line; std::getline(file, line);) {
    std::istringstream words(line);
    int level = 0;
    char separator = 0;
    words >> level >> separator;
    solutions[level] = ReadDrags(words);
  }
  return solutions;
}

// Rows count downwards: U gives (0, -1) and R gives (1, 0). A letter other than the four gives (0,
// 0).
Cell StepOf(char letter) {
  return {(letter == 'R') - (letter == 'L'), (letter == 'D') - (letter == 'U')};
}

// Anchors and letters must be mirrored together, or the drags would start at one piece and run the
// wrong way. With horizontally alone, RRU becomes LLU. The solution is a copy, so the caller's own
// stays as it was.
Solution Mirrored(Solution solution, bool horizontally, bool vertically, Cell gridSize) {
  for (Drag& drag : solution) {
    drag.from = Utilities::InvertPosition(drag.from, horizontally, vertically, gridSize);
    for (char& letter : drag.steps) {
      const Cell step = StepOf(letter);
      if (horizontally && step.x != 0) letter = step.x > 0 ? 'L' : 'R';
      if (vertically && step.y != 0) letter = step.y > 0 ? 'U' : 'D';
    }
  }
  return solution;
}

Solution Find(const LevelDataScriptable& level) {
  int number = 0;
  for (const auto& entry : Puzzle::LevelsLibrary::BuiltIn().levels) {
    // Counted before an entry can be skipped, so that it stays in step with the level numbers of
    // the file, which begin at 1.
    ++number;
    if (entry.levelId->gridSize != level.gridSize || entry.levelId->pieces.size() != level.pieces.size())
      continue;
    // Bit 0 mirrors horizontally and bit 1 vertically, so 2 is vertical alone and 3 is both. The
    // first match is taken.
    for (int mirrors = 0; mirrors < 4; ++mirrors) {
      LevelDataScriptable variant;
      Utilities::CreateLevelVariant(*entry.levelId, variant, mirrors & 1, mirrors & 2, -1);
      if (HaveSameLayout(variant, level))
        return Mirrored(Read()[number], mirrors & 1, mirrors & 2, level.gridSize);
    }
  }
  throw std::runtime_error("The level is none of the built-in ones: its solution is not known.");
}

Solution Find(const LevelController& board) {
  const auto struck = StruckField(board);
  // Tries the game numbers 0 to 47 until Glance gives moves. If none does, or no piece was struck,
  // the stored solution is used.
  for (unsigned game = 0; struck && game < 48; ++game) {
    if (const auto moves = Solver::Glance(*struck, game)) return AsDrags(*struck, *moves);
  }
  return Find(*board.LevelRecord());
}

Solution FindDeadEnd(const LevelController& board, unsigned game) {
  constexpr int Patience = 3'000, Games = 12;
  const LevelDataScriptable& level = *board.LevelRecord();
  if (!Field::OrderMatters(level)) return {};
  const Field field = StruckField(board).value_or(Field(level));
  // Plays up to 12 careless games with consecutive numbers: from 100 these are 100 to 111. Only a
  // game that ends stuck counts.
  for (unsigned i = 0; i < Games; ++i) {
    const auto [end, moves, last] = Solver(field, Patience).PlayCarelessly(game + i);
    if (end == CarelessGame::End::Stuck) return AsDrags(field, moves);
  }
  return {};
}

}  // namespace Solutions
