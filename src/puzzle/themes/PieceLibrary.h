#pragma once

#include <memory>

#include "engine/objects/ObjectTemplate.h"
#include "puzzle/levels/Vocabulary.h"

namespace Puzzle {

// The templates of one shape, one a turn.
struct PieceVariant {
  Engine::ObjectTemplate prefab_0, prefab_90, prefab_180, prefab_270;
};

struct PieceVariantConfig {
  std::shared_ptr<const PieceVariant> variant, invertedVariant;
};

// The templates of all pieces. Larger shapes occur only as crates, which are drawn from cells.
class PieceLibrary {
 public:
  PieceVariantConfig Bar_2, Bar_3, T_Small, Square_1, Square_2, Cross, L_Small, L_Large, L_Large_Inverted,
      U_Small, Z_Small, Z_Small_Inverted;

  // None, with a logged error, for a shape that has no templates.
  Engine::ObjectTemplate GetPiecePrefab(PieceShape shape, PieceRotation rotation, bool inverted) const;

  // nullptr for a shape that pieces don't have.
  const PieceVariantConfig* Find(PieceShape shape) const;
};

}  // namespace Puzzle
