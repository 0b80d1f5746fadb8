#include "Workshop.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>

#include "Cells.h"
#include "Composer.h"
#include "Outline.h"
#include "puzzle/levels/LevelCheck.h"

namespace LevelTools {

using namespace Puzzle;

namespace {

constexpr std::size_t Kept = 10;

// Nothing that a player would find dull or unfair.
bool IsWorthwhile(const Recipe& recipe, const Grade& grade) {
  const int pieces = grade.moves - grade.shifts;
  if (grade.waiting * 3 < pieces) return false;
  if (recipe.number > 12 && grade.shifts == 0 && grade.waiting * 2 < pieces) return false;
  return grade.deadEnds <= (recipe.hardness > 0 ? 75 : 45);
}

// What speaks against a board's looks: crumbs, and exits that crowd on one side.
double Ugliness(const LevelDataScriptable& level) {
  const auto crumbs = std::ranges::count(level.pieces, PieceShape::Square_1, &PieceConfiguration::shape);
  std::array<int, 4> sides{};
  for (const auto& exit : level.exits)
    ++sides[static_cast<std::size_t>(exit.exitType)];
  const int exits = static_cast<int>(level.exits.size());
  const int crowded = std::max(0, *std::ranges::max_element(sides) - (exits + 1) / 2);
  const auto unused = std::max<std::ptrdiff_t>(0, std::ranges::count(sides, 0) - std::max(0, 4 - exits));
  return 0.12 * static_cast<double>(std::max<std::ptrdiff_t>(0, crumbs - 2)) + 0.15 * crowded +
         0.15 * static_cast<double>(unused);
}

double Distance(const Recipe& recipe, const LevelDataScriptable& level, const Grade& grade) {
  const int pieces = grade.moves - grade.shifts;
  const double wantedChoice = recipe.hardness > 0 ? 1.4 : 2.0;  // a friendly level leaves a choice
  return 0.15 * std::abs(pieces - recipe.pieces) + 0.3 * std::abs(grade.shifts - recipe.shifts) +
         0.4 * std::max(0.0, wantedChoice - grade.choice) +
         0.01 * std::max(0, grade.deadEnds - (recipe.hardness > 0 ? 50 : 20)) + Ugliness(level);
}

}  // namespace

std::optional<Draft> Workshop::Judge(const LevelDataScriptable& level, int hardness) {
  const Field field(level);
  const auto moves = Solver(field).Solve();
  if (!moves) return std::nullopt;
  Draft draft;
  draft.entry.levelId = std::make_shared<LevelDataScriptable>(level);
  draft.entry.hardnessInt = hardness;
  draft.grade = Grade::Of(field, *moves);
  draft.entry.duration = Duration(draft.grade, hardness);
  draft.solution = SolutionText::Write(field, *moves);
  return draft;
}

std::vector<Draft> Workshop::Make(const Recipe& recipe, int boards, std::uint64_t seed) {
  struct Found {
    double distance;
    LevelDataScriptable level;
  };
  std::vector<Found> found;
  for (int board = 0; board < boards; ++board) {
    Composer composer(recipe, seed * 1'000'003 + static_cast<std::uint64_t>(board));
    const auto level = composer.Compose();
    if (!level || !LevelCheck::FindFault(*level).empty()) continue;
    const Field field(*level);
    const auto moves = Solver(field, 1'500).Solve();
    if (!moves) continue;
    const Grade grade = Grade::Of(field, *moves, 6);
    if (!IsWorthwhile(recipe, grade)) continue;
    found.push_back({Distance(recipe, *level, grade), *level});
    std::ranges::sort(found, {}, &Found::distance);
    if (found.size() > Kept) found.pop_back();
    if (found.size() == Kept && found.back().distance < 0.1) break;
  }
  std::vector<Draft> drafts;
  for (const Found& one : found) {
    if (auto draft = Judge(one.level, recipe.hardness)) {
      draft->distance = Distance(recipe, one.level, draft->grade);
      drafts.push_back(std::move(*draft));
    }
  }
  std::ranges::sort(drafts, {}, &Draft::distance);
  return drafts;
}

// A calm player looks around first, needs a moment for each drag and longer for one that makes room. A third
// of the time is left over, less in hard levels.
int Workshop::Duration(const Grade& grade, int hardness) {
  const int pieces = grade.moves - grade.shifts;
  const double needed = 6 + 0.4 * pieces + 2.8 * pieces + 5 * grade.shifts + 0.15 * grade.deadEnds;
  constexpr double Room[] = {1.5, 1.4, 1.3};
  const double seconds = needed * Room[std::clamp(hardness, 0, 2)];
  return std::max(45, 5 * static_cast<int>(std::ceil(seconds / 5)));
}

// --- comparing boards ---

namespace {

// What a player sees of each cell: floor, wall, or the way in which its piece goes on.
std::map<Cell, int> Pattern(const LevelDataScriptable& level, Symmetry symmetry) {
  std::map<Cell, int> pattern;
  for (const auto& wall : level.obstacles)
    pattern[Mirror(wall.position, level.gridSize, symmetry)] = -1;
  for (const auto& piece : level.pieces) {
    CellList cells = CellsOf(piece);
    for (Cell& cell : cells)
      cell = Mirror(cell, level.gridSize, symmetry);
    for (Cell cell : cells) {
      const auto goesOn = [&](Cell side) { return std::ranges::find(cells, cell + side) != cells.end(); };
      pattern[cell] = 1 + goesOn({1, 0}) + 2 * goesOn({0, 1}) + 4 * goesOn({-1, 0}) + 8 * goesOn({0, -1});
    }
  }
  return pattern;
}

}  // namespace

bool Workshop::LookAlike(const LevelDataScriptable& one, const LevelDataScriptable& other) {
  if (one.gridSize != other.gridSize) return false;
  const int inside = (one.gridSize.x - 2) * (one.gridSize.y - 2);
  auto mine = Pattern(one, Symmetry::None);
  for (Symmetry symmetry : {Symmetry::None, Symmetry::LeftRight, Symmetry::TopBottom, Symmetry::Turned}) {
    auto theirs = Pattern(other, symmetry);
    int equal = 0;
    for (int x = 1; x < one.gridSize.x - 1; ++x) {
      for (int y = 1; y < one.gridSize.y - 1; ++y)
        equal += mine[{x, y}] == theirs[{x, y}];
    }
    if (equal * 100 > inside * 60) return true;
  }
  return false;
}

}  // namespace LevelTools
