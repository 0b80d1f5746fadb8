#include "Recipe.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Dice.h"
#include "Figures.h"

namespace LevelTools {
namespace {

constexpr std::pair<int, Mechanic> Introductions[] = {
    {6, Mechanic::Axis},          {11, Mechanic::Stars},     {16, Mechanic::Carried},
    {21, Mechanic::Ice},          {28, Mechanic::Locks},     {36, Mechanic::MetalGates},
    {43, Mechanic::ColoredGates}, {51, Mechanic::Screws},    {58, Mechanic::Blockers},
    {66, Mechanic::Crates},       {76, Mechanic::ColorLoop}, {83, Mechanic::HiddenColors},
    {91, Mechanic::ExitIce},      {98, Mechanic::ExitLocks},
};

bool NeedsSearch(Mechanic mechanic) {
  return mechanic == Mechanic::MetalGates || mechanic == Mechanic::ColorLoop;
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
  for (const auto& [level, mechanic] : Introductions) {
    if (level == number) return &mechanic;
  }
  return nullptr;
}

Recipe Recipe::For(int number, int variant) {
  Dice dice(static_cast<std::uint64_t>(number + 1'000 * variant) * 7919 + 17);
  Recipe recipe;
  recipe.number = number;
  const bool isNew = NewIn(number) != nullptr;
  const bool isExtraHard = number % 15 == 0;
  const bool isHard = !isExtraHard && number % 5 == 0 && number >= 10;
  const bool isRest = isNew || number % 15 == 1;
  recipe.hardness = isExtraHard ? 2 : isHard ? 1 : 0;

  // The board grows, with smaller ones in between.
  const double way = std::min(1.0, number / 125.0);
  int width = 6 + static_cast<int>(4.2 * way) - (isRest ? 1 : 0) - (dice.Chance(25) ? 1 : 0);
  width = std::clamp(width + (recipe.hardness == 2), 6, 10);
  const int height = std::clamp(width + dice.Between(1, 2), 7, 12);
  recipe.size = {width, height};

  const double share = isNew ? 0.7 : isRest ? 0.8 : 0.95 + 0.02 * (number % 5) + 0.12 * recipe.hardness;
  int floor = (width - 2) * (height - 2);
  if (variant < 3 && Figure::For(number)) {
    recipe.figure = Figure::For(number);
    recipe.size = recipe.figure->Size();
    floor = (recipe.size.x - 2) * (recipe.size.y - 2) - static_cast<int>(recipe.figure->Walls().size());
  }
  recipe.pieces = std::clamp(static_cast<int>(std::lround((5.6 + 12.3 * way) * share)), 4, floor * 27 / 100);
  if (recipe.figure) recipe.pieces = recipe.pieces * 17 / 20;
  const double room = isNew                  ? 0.3
                      : isRest               ? 0.5
                      : recipe.hardness == 2 ? 2
                      : recipe.hardness == 1 ? 1.5
                                             : 0.9;
  recipe.shifts = static_cast<int>(std::lround((0.9 + 3.6 * way + 0.8 * number / Count) * room));
  recipe.colors = std::clamp(2 + recipe.pieces * 2 / 5 + dice(2) - isRest, 3, recipe.figure ? 5 : 8);

  if (isNew) {
    recipe.mechanics = {*NewIn(number)};
    return recipe;
  }
  std::vector<Mechanic> known;
  for (const auto& [level, mechanic] : Introductions) {
    if (level < number) known.push_back(mechanic);
  }
  if (known.empty()) return recipe;
  // What came last is practised first; later everything comes back.
  const int since = number - std::ranges::find_if(Introductions, [&](auto& one) {
                               return one.second == known.back();
                             })->first;
  if (since <= 4) recipe.mechanics.push_back(known.back());
  const int wanted = isRest ? 1
                            : 1 + (number > 20 && dice.Chance(60)) + (number > 60 && dice.Chance(45)) +
                                  (recipe.hardness == 2 && number > 40);
  for (int tries = 0; tries < 40 && static_cast<int>(recipe.mechanics.size()) < wanted; ++tries) {
    const Mechanic next = dice.Pick(known);
    if (GoesWith(recipe.mechanics, next)) recipe.mechanics.push_back(next);
  }
  return recipe;
}

}  // namespace LevelTools
