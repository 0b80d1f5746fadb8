/*
 * Picks an exit's template by its length, then by its side.
 */
#include "puzzle/themes/ExitLibrary.h"

#include <array>

namespace Puzzle {

Engine::ObjectTemplate ExitLibrary::GetExitPrefab(int length, ExitTypes exitType) const {
  const std::array variants{&Exit_1Cell, &Exit_2Cell, &Exit_3Cell, &Exit_4Cell};
  if (length < 1 || length > static_cast<int>(variants.size())) {
    return {};
  }
  // Length 3 reads index 2, Exit_3Cell; the variant's own length field is not consulted. The check
  // above keeps the index in range.
  const ExitVariant& variant = *variants[static_cast<std::size_t>(length - 1)];
  switch (exitType) {
    case ExitTypes::Left:
      return variant.prefab_Left;
    case ExitTypes::Right:
      return variant.prefab_Right;
    case ExitTypes::Top:
      return variant.prefab_Top;
    case ExitTypes::Bottom:
      return variant.prefab_Bottom;
  }
  return {};
}

}  // namespace Puzzle
