/*
 * Finds a piece's template in three steps: the shape gives a config, the inverted flag one of its
 * variants, and the rotation one of four templates.
 */
#include "puzzle/themes/PieceLibrary.h"

#include "engine/base/Log.h"

namespace Puzzle {

// The pointer leads into this library, so it must not outlive it.
const PieceVariantConfig* PieceLibrary::Find(PieceShape shape) const {
  switch (shape) {
    case PieceShape::Bar_2:
      return &Bar_2;
    case PieceShape::Bar_3:
      return &Bar_3;
    case PieceShape::T_Small:
      return &T_Small;
    case PieceShape::Square_1:
      return &Square_1;
    case PieceShape::Square_2:
      return &Square_2;
    case PieceShape::Cross:
      return &Cross;
    case PieceShape::L_Small:
      return &L_Small;
    case PieceShape::L_Large:
      return &L_Large;
    case PieceShape::L_Large_Inverted:
      return &L_Large_Inverted;
    case PieceShape::U_Small:
      return &U_Small;
    case PieceShape::Z_Small:
      return &Z_Small;
    case PieceShape::Z_Small_Inverted:
      return &Z_Small_Inverted;
    default:
      return nullptr;
  }
}

Engine::ObjectTemplate PieceLibrary::GetPiecePrefab(PieceShape shape, PieceRotation rotation,
                                                    bool inverted) const {
  const PieceVariantConfig* config = Find(shape);
  // An inverted piece falls back on the normal variant when its config has no inverted one. The
  // flag never leads from L_Large to L_Large_Inverted, which is a shape of its own.
  const auto variant = !config                               ? nullptr
                       : inverted && config->invertedVariant ? config->invertedVariant
                                                             : config->variant;
  // Covers both an unknown shape and a known one whose variant was not set.
  if (!variant) {
    Engine::Log::Error("No prefab collection found for shape: " + NameOf(shape));
    return {};
  }
  switch (rotation) {
    case PieceRotation::Rotation_0:
      return variant->prefab_0;
    case PieceRotation::Rotation_90:
      return variant->prefab_90;
    case PieceRotation::Rotation_180:
      return variant->prefab_180;
    case PieceRotation::Rotation_270:
      return variant->prefab_270;
  }
  return {};
}

}  // namespace Puzzle
