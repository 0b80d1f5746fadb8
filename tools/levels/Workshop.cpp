#include "Workshop.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>

#include "Cells.h"
#include "Composer.h"
#include "Decoration.h"
#include "Outline.h"
#include "Player.h"
#include "Refiner.h"
#include "puzzle/levels/CollectablePlaces.h"
#include "puzzle/levels/LevelCheck.h"

namespace LevelTools {

using namespace Puzzle;

namespace {

// How many boards are composed, how many of them are refined, and in how many steps: fewer when nothing gets
// better any more.
constexpr int Composed = 120, Refined = 5, Steps = 900, Fruitless = 150;
constexpr double GoodEnough = 0.15, Fine = 0.3;

// Percent of the games of one kind of careless player, in a level without a badge.
constexpr int MostDeadEnds = 20, MostLateEnds = 10;

// Percent of the games that a player wins who thinks as far as most people do, by hardness.
struct Share {
  int least, most;
};
constexpr Share Allowed[] = {{50, 100}, {25, 96}, {15, 90}};
constexpr Share Wanted[] = {{70, 100}, {50, 85}, {25, 60}};
constexpr int LastGentle = 80;  // up to here nobody has to lose a level, whatever its badge says

// The events put their tokens on the pieces: from which level on, and how many should find room, all events
// together.
constexpr int FirstWithTokens = 19, LeastTokens = 3;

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

// What can be said of a board before anybody has won it.
double FirstLook(const Recipe& recipe, const LevelDataScriptable& level) {
  return Ugliness(level) + 0.12 * std::abs(level.GetTotalNumberOfPotentialPieces() - recipe.pieces) +
         Workshop::LacksRoom(recipe.number, level);
}

// How far a board is from what the recipe asks for, but for its traps.
double DistanceOfCourse(const Recipe& recipe, const LevelDataScriptable& level, const Grade& grade) {
  const int pieces = grade.moves - grade.shifts;
  const bool isEasy = recipe.pace <= Pace::Rest;
  const double wantedChoice = isEasy ? 2.0 : recipe.pace < Pace::Hard ? 1.5 : 1.2;
  const auto above = [](auto value, auto most) { return static_cast<double>(std::max(value - most, {})); };

  double distance = FirstLook(recipe, level);
  distance +=
      0.25 * above(recipe.shifts, grade.shifts) + (isEasy ? 0.4 : 0.12) * above(grade.shifts, recipe.shifts);
  distance += 0.5 * std::abs(grade.ahead - recipe.ahead) + 0.4 * above(recipe.knots, grade.knots);
  distance += 0.4 * above(wantedChoice, grade.choice);
  distance += 0.1 * above(pieces / 2, grade.waiting);
  distance += 0.2 * above(grade.atExit, isEasy ? 1 : 0);
  if (!isEasy) distance += 0.01 * above(grade.luck, 30);
  return distance;
}

double Distance(const Recipe& recipe, const LevelDataScriptable& level, const Grade& grade) {
  const int late = recipe.Hardness() > 0 ? 0 : grade.lateEnds - MostLateEnds;
  const int off = std::max({0, recipe.leastTraps - grade.deadEnds, grade.deadEnds - recipe.mostTraps, late});
  return DistanceOfCourse(recipe, level, grade) + 0.02 * off;
}

// How far it is from what the badge says, or its absence.
double Surprise(const Recipe& recipe, int wins) {
  const auto [least, most] = Wanted[recipe.Hardness()];
  return 0.02 * std::max({0, least - wins, recipe.number > LastGentle ? wins - most : 0});
}

// No game ends without a word, a plain level is neither a trap nor a wall, and a badge tells the truth.
bool IsFair(const Recipe& recipe, const Draft& draft) {
  const Grade& grade = draft.grade;
  return grade.silentEnds + grade.unclear == 0 && grade.deadEnds <= recipe.mostTraps &&
         !Workshop::LacksRoom(recipe.number, *draft.entry.levelId) &&
         !Workshop::IsTrap(grade, recipe.Hardness()) && Surprise(recipe, draft.wins) < 0.2;
}

double Weight(const std::vector<Mechanic>& needless) {
  return 0.4 * static_cast<double>(needless.size());
}

// The same for a board of which nothing is known yet; none when it can't be won. Boards beyond the limit are
// not looked at to the end.
std::optional<double> Rate(const Recipe& recipe, const LevelDataScriptable& level, double limit) {
  if (FirstLook(recipe, level) > limit) return std::nullopt;
  const Field field(level);
  for (int block = 0; block < static_cast<int>(field.Blocks().size()); ++block) {
    if (!field.LeavesAlone(block)) return std::nullopt;
  }
  const Effort effort{.patience = recipe.Hardness() > 0 ? 2'000 : 800};
  const auto moves = Solver(field, effort.patience, effort.solutions).SolveQuickly();
  if (!moves) return std::nullopt;
  if (DistanceOfCourse(recipe, level, Grade::Of(field, *moves, {.games = 0})) > limit) return std::nullopt;
  const Grade grade = Grade::Of(field, *moves, effort);
  if (grade.silentEnds > 0) return std::nullopt;
  const double distance = Distance(recipe, level, grade);
  if (distance > limit) return distance;
  const int seconds = Workshop::Duration(grade, recipe.Hardness());
  const double surprise = Surprise(recipe, Player(field).Wins(seconds, effort.tries, effort.firstGame));
  if (distance + surprise > limit) return distance + surprise;
  return distance + surprise + Weight(Decoration::Find(level, grade, effort));
}

struct Found {
  double distance;
  LevelDataScriptable level;
};

// Keeps each change that brings a board closer to its recipe, or at least not much farther away.
Found Refine(const Recipe& recipe, const Found& first, std::uint64_t seed) {
  Refiner refiner(recipe, seed);
  Found best = first, current = first;
  int lastGain = 0;
  for (int step = 0; step < Steps && step < lastGain + Fruitless && best.distance > GoodEnough; ++step) {
    const double patience = 0.15 * (Steps - step) / Steps;
    auto level = refiner.Change(current.level);
    if (!level) continue;
    const auto distance = Rate(recipe, *level, current.distance + patience);
    if (!distance || *distance > current.distance + patience) continue;
    current = {*distance, std::move(*level)};
    if (current.distance >= best.distance) continue;
    best = current;
    lastGain = step;
  }
  return best;
}

}  // namespace

std::optional<Draft> Workshop::Judge(const LevelInProgression& entry, const Effort& effort) {
  const LevelDataScriptable& level = *entry.levelId;
  const Field field(level);
  const Solver solver(field, effort.patience, effort.solutions);
  const auto moves = solver.Solve();
  if (!moves) return std::nullopt;
  Draft draft;
  draft.entry = entry;
  draft.grade = Grade::Of(field, *moves, effort);
  draft.grade.silentEnds += solver.CanEndSilently();  // in a game that is too rare to be met
  draft.needless = Decoration::Find(level, draft.grade, effort);
  if (entry.duration == 0) draft.entry.duration = Duration(draft.grade, entry.hardnessInt);
  draft.wins = Player(field).Wins(draft.entry.duration, effort.tries, effort.firstGame);
  draft.solution = SolutionText::Write(field, *moves);
  return draft;
}

std::vector<Draft> Workshop::Make(const Recipe& recipe, std::uint64_t seed) {
  std::vector<Found> found;
  for (int board = 0; board < Composed; ++board) {
    Composer composer(recipe, seed * 1'000'003 + static_cast<std::uint64_t>(board));
    const auto level = composer.Compose();
    if (!level || !LevelCheck::FindFault(*level).empty()) continue;
    const double limit = static_cast<int>(found.size()) < Refined ? 1e9 : found.back().distance;
    const auto distance = Rate(recipe, *level, limit);
    if (!distance || *distance >= limit) continue;
    found.push_back({*distance, *level});
    std::ranges::sort(found, {}, &Found::distance);
    if (found.size() > Refined) found.pop_back();
  }
  std::vector<Draft> drafts;
  for (const Found& one : found) {
    if (std::ranges::any_of(drafts, [](const Draft& draft) { return draft.distance < Fine; })) break;
    const Found refined = Refine(recipe, one, seed + drafts.size());
    if (!LevelCheck::FindFault(refined.level).empty()) continue;
    auto draft = Judge(
        {.levelId = std::make_shared<LevelDataScriptable>(refined.level), .hardnessInt = recipe.Hardness()},
        Choosing);
    if (draft && IsFair(recipe, *draft)) {
      draft->distance = Distance(recipe, refined.level, draft->grade) + Surprise(recipe, draft->wins) +
                        Weight(draft->needless);
      drafts.push_back(std::move(*draft));
    }
  }
  std::ranges::sort(drafts, {}, &Draft::distance);
  return drafts;
}

bool Workshop::IsTrap(const Grade& grade, int hardness) {
  return hardness == 0 && (grade.deadEnds > MostDeadEnds || grade.lateEnds > MostLateEnds);
}

bool Workshop::IsWall(int wins, int hardness) {
  return wins < Allowed[hardness].least;
}

bool Workshop::IsFalseAlarm(int number, int wins, int hardness) {
  return number > LastGentle && wins > Allowed[hardness].most;
}

bool Workshop::LacksRoom(int number, const LevelDataScriptable& level) {
  return number >= FirstWithTokens && std::ranges::count_if(level.pieces, MayCarryCollectable) < LeastTokens;
}

// A calm player looks around first, needs a moment for each drag and longer for one that makes room. A third
// of the time is left over, less in hard levels. Where no badge warns, a slow one has enough, too.
int Workshop::Duration(const Grade& grade, int hardness) {
  const int pieces = grade.moves - grade.shifts;
  const int inRow = grade.shifts - grade.stops;
  const double needed = 6 + 3.2 * pieces + 5 * grade.shifts + 3 * inRow + 0.15 * grade.deadEnds;
  constexpr double Room[] = {1.5, 1.4, 1.3};
  double seconds = needed * Room[std::clamp(hardness, 0, 2)];
  if (hardness == 0) seconds = std::max(seconds, 1.0 * grade.slowSeconds);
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
