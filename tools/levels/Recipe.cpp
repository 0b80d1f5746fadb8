/*
 * Works out from a level's number and variant what its board should be like. Pace and face follow
 * from the number alone; size, counts and mechanics also take throws from one Dice, seeded by
 * both. Those throws come in a fixed order, so one added or left out in between changes the levels
 * made from it. The tables at the top hold the curve, and the pace picks the row.
 */
#include "Recipe.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Dice.h"
#include "Figures.h"

namespace LevelTools {
namespace {

// Has to stay sorted by level: DrawMechanics takes the last known entry for the newest.
constexpr std::pair<int, Mechanic> Introductions[] = {
    {6, Mechanic::Axis},          {11, Mechanic::Stars},      {16, Mechanic::Carried},
    {21, Mechanic::Ice},          {28, Mechanic::Locks},      {36, Mechanic::MetalGates},
    {43, Mechanic::ColoredGates}, {51, Mechanic::Screws},     {58, Mechanic::Blockers},
    {66, Mechanic::Crates},       {76, Mechanic::ColorLoop},  {108, Mechanic::HiddenColors},
    {143, Mechanic::ExitIce},     {188, Mechanic::ExitLocks},
};

// What a pace asks for at the start and, on top of it, at the end of the progression.
struct Demand {
  double fill;   // share of the floor that pieces cover
  double wider;  // than the other boards around
  double firstShifts, moreShifts;
  double firstAhead, moreAhead;
};
// The pace is the index, so the rows have to keep the order of the enum.
constexpr Demand Demands[] = {
    {0.52, -0.8, 0.6, 1.6, 1.0, 0.0},   // Lesson
    {0.60, +0.0, 0.8, 2.2, 1.0, 0.4},   // Rest
    {0.78, +0.6, 1.0, 4.0, 1.0, 1.0},   // Crowd
    {0.70, +0.0, 1.0, 6.5, 1.0, 1.9},   // Normal
    {0.80, -1.3, 1.6, 7.5, 1.2, 2.2},   // Knot
    {0.74, +0.2, 2.2, 9.0, 1.4, 2.2},   // Hard
    {0.76, +0.7, 2.6, 12.8, 1.7, 2.6},  // ExtraHard
};

// GoesWith lets only one of these into a level, and hard levels with one are allowed more traps.
bool NeedsSearch(Mechanic mechanic) {
  return mechanic == Mechanic::MetalGates || mechanic == Mechanic::ColorLoop;
}

// Like cards: each comes once before any comes again.
Mechanic Deal(std::vector<Mechanic> known, int card) {
  const int count = static_cast<int>(known.size());
  // Cards of the same round share a seed and so the same shuffle: with 5 known, cards 10 to 14 all
  // use 502 and take places 0 to 4 of it. The list must not be empty.
  Dice dice(static_cast<std::uint64_t>(100 * count + card / count));
  dice.Shuffle(known);
  return known[static_cast<std::size_t>(card % count)];
}

bool GoesWith(const std::vector<Mechanic>& chosen, Mechanic next) {
  return std::ranges::none_of(chosen, [&](Mechanic one) {
    // A carried piece could come to stand on gates of another colour.
    const bool carriesOntoGates = (one == Mechanic::Carried && next == Mechanic::ColoredGates) ||
                                  (one == Mechanic::ColoredGates && next == Mechanic::Carried);
    const bool bothHoldExits = (one == Mechanic::ExitIce || one == Mechanic::ExitLocks) &&
                               (next == Mechanic::ExitIce || next == Mechanic::ExitLocks);
    return one == next || (NeedsSearch(one) && NeedsSearch(next)) || bothHoldExits || carriesOntoGates;
  });
}

}  // namespace

const char* NameOf(Mechanic mechanic) {
  switch (mechanic) {
    case Mechanic::Axis:
      return "pieces with arrows";
    case Mechanic::Stars:
      return "stars";
    case Mechanic::Carried:
      return "carried pieces";
    case Mechanic::Ice:
      return "ice";
    case Mechanic::Locks:
      return "locks and keys";
    case Mechanic::MetalGates:
      return "metal gates";
    case Mechanic::ColoredGates:
      return "coloured gates";
    case Mechanic::Screws:
      return "screws and screwdrivers";
    case Mechanic::Blockers:
      return "blockers";
    case Mechanic::Crates:
      return "crates";
    case Mechanic::ColorLoop:
      return "exits that change colour";
    case Mechanic::HiddenColors:
      return "hidden colours";
    case Mechanic::ExitIce:
      return "frozen exits";
    case Mechanic::ExitLocks:
      return "locked exits";
  }
  return "";
}

const Mechanic* Recipe::NewIn(int number) {
  // Bound by reference, so the returned pointer leads into the table and stays valid.
  for (const auto& [level, mechanic] : Introductions) {
    if (level == number) return &mechanic;
  }
  return nullptr;
}

// The first rule that fits wins: 30 is extra hard although it also divides by 5, and 31 is a rest
// before it could be a crowd. Level 5 is too early to be hard and ends up normal.
Pace Recipe::PaceOf(int number) {
  if (NewIn(number)) return Pace::Lesson;
  if (number % 15 == 0) return Pace::ExtraHard;
  if (number % 15 == 1) return Pace::Rest;
  if (number % 5 == 0 && number >= 10) return Pace::Hard;
  if (number < 30 || Figure::For(number)) return Pace::Normal;
  return number % 5 == 1 ? Pace::Crowd : number % 5 == 3 ? Pace::Knot : Pace::Normal;
}

// Once the levels get no harder, and hardly anything new comes, the boards themselves differ more.
Face Recipe::FaceOf(int number) {
  if (number <= Grown || NewIn(number)) return Face::Mixed;
  constexpr Face Faces[] = {Face::Mixed, Face::Mixed, Face::Mixed, Face::Boxes, Face::Warm,
                            Face::Mixed, Face::Small, Face::Mixed, Face::Bars,  Face::Hooks};
  const Face face = Faces[number % 10];
  // Warm and cool take turns: 164 is warm, 174 is cool.
  return face == Face::Warm && number % 20 > 10 ? Face::Cool : face;
}

Recipe Recipe::For(int number, int variant) {
  // Variants lie 1'000 apart, so no two levels share a seed as long as the numbers stay below
  // that.
  Dice dice(static_cast<std::uint64_t>(number + 1'000 * variant) * 7919 + 17);
  Recipe recipe;
  recipe.number = number;
  recipe.pace = PaceOf(number);
  recipe.face = FaceOf(number);
  // 0 up to level 8 and 1 from Grown on, rising faster at first: level 84 is half the way by
  // number but already at about 0.64.
  const double way = std::pow(std::clamp((number - 8) / (Grown - 8.0), 0.0, 1.0), 0.65);
  recipe.DrawSize(way, dice);
  int floor = (recipe.size.x - 2) * (recipe.size.y - 2);
  if (Figure::For(number)) {
    recipe.figure = Figure::For(number);
    recipe.size = recipe.figure->Size();
    floor = (recipe.size.x - 2) * (recipe.size.y - 2) - static_cast<int>(recipe.figure->Walls().size());
  }
  const Demand& demand = Demands[static_cast<std::size_t>(recipe.pace)];
  const int cells = recipe.face == Face::Hooks ? 4 : 3;  // of a piece, on average
  // A board of 8 by 10 has 48 cells of floor; at a normal fill of 0.70 and 3 cells a piece that
  // makes 11 pieces, with hooks 8.
  recipe.pieces = std::max(4, static_cast<int>(std::lround(floor * demand.fill / cells)));
  // At the end of the curve 70 cells of floor count as full size. With 48 the factor is about
  // 0.69, so a normal level asks for 5 shifts instead of 7.5.
  const double size = std::min(1.0, floor / (20 + 50 * way));  // a small board can't hold as much
  recipe.shifts = static_cast<int>(std::lround((demand.firstShifts + demand.moreShifts * way) * size));
  // Up to 0.49 is added before the fraction is cut off, so 2.9 becomes 3 in about eight of ten
  // throws and 2 otherwise.
  recipe.ahead = static_cast<int>(demand.firstAhead + demand.moreAhead * way + 0.01 * dice(50));
  recipe.ahead = std::min(recipe.ahead, std::max(1, recipe.shifts));
  if (recipe.Hardness() > 0 && way > 0.9) recipe.knots = 2;
  // 11 pieces give 2 + 4 colours, perhaps one more, and one fewer for a lesson or a rest. The
  // comparison relies on these two being the first in the enum.
  recipe.colors =
      std::clamp(2 + recipe.pieces * 2 / 5 + dice(2) - (recipe.pace <= Pace::Rest), 3, recipe.figure ? 5 : 8);
  if (recipe.face == Face::Warm || recipe.face == Face::Cool) recipe.colors = 4;
  // Only variant 0 throws here; the others go on to the mechanics with one throw less.
  recipe.keepsForm = variant == 0 && dice.Chance(40);
  recipe.DrawMechanics(number + variant, dice);
  if (recipe.Hardness() > 0 && std::ranges::any_of(recipe.mechanics, NeedsSearch)) {
    recipe.leastTraps = 25;
    recipe.mostTraps = 65;
  }
  return recipe;
}

// The board grows, with smaller ones in between.
void Recipe::DrawSize(double way, Dice& dice) {
  const double wider = Demands[static_cast<std::size_t>(pace)].wider + 0.01 * dice.Between(-50, 50);
  // Halfway, at 8.1 and no extra from the pace, the width comes out as 8 or 9. The height is the
  // same or up to two more, except that it is at least 7.
  const int width = std::clamp(static_cast<int>(std::lround(5.8 + 4.6 * way + wider)), 6, 10);
  size = {width, std::clamp(width + dice(3), 7, 12)};
}

void Recipe::DrawMechanics(int card, Dice& dice) {
  if (pace == Pace::Lesson) {
    // PaceOf calls a level a lesson only when NewIn finds something, so there is a mechanic to
    // take.
    mechanics = {*NewIn(number)};
    return;
  }
  std::vector<Mechanic> known;
  for (const auto& [level, mechanic] : Introductions) {
    if (level < number) known.push_back(mechanic);
  }
  if (known.empty()) return;
  // What came last is practised first; later everything comes back.
  const int since = number - std::ranges::find_if(Introductions, [&](auto& one) {
                               return one.second == known.back();
                             })->first;
  // After ice comes in 21, levels 22, 23 and 25 practise it, while 24 and those from 26 on are
  // dealt a card. Variants move on to the next card.
  mechanics.push_back(since <= 4 && since != 3 ? known.back() : Deal(known, card));
  int wanted = 1;
  if (pace != Pace::Rest) {
    // Each condition that holds adds one, so an extra hard level past 60 can ask for four. A rest
    // keeps its single mechanic.
    wanted += (number > 20 && dice.Chance(60)) + (number > 60 && dice.Chance(45)) +
              (pace == Pace::ExtraHard && number > 40);
  }
  // The tries are limited because what is known may hold nothing that goes with the rest; the
  // level then has fewer than wanted.
  for (int tries = 0; tries < 40 && static_cast<int>(mechanics.size()) < wanted; ++tries) {
    const Mechanic next = dice.Pick(known);
    if (GoesWith(mechanics, next)) mechanics.push_back(next);
  }
}

}  // namespace LevelTools
