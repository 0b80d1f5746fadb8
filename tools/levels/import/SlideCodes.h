#pragma once

#include <string>

#include "puzzle/levels/Cell.h"
#include "puzzle/levels/Vocabulary.h"

// The codes of a second format in our words, for who writes its converter. What is in no table is an
// OutOfRangeError.
namespace RUV::Competitor::Slide {

Puzzle::ElementColor ConvertSlideColorToElementColor(const std::string& exitColorType);
Puzzle::ElementColor ConvertSlideCarryingColorToElementColor(int colorType);
Puzzle::ExitTypes MigrateSlideExitType(int exitDirection);
Puzzle::Cell MigrateSlidePiecePosition(int x, int y, int gridHeight);
Puzzle::PieceShape MigrateSlidePieceShape(int pieceVariantType, int width, int height);
Puzzle::PieceRotation MigrateSlidePieceRotation(Puzzle::PieceShape pieceShape, int pieceDirection);
Puzzle::Cell GetSlidePieceOffset(Puzzle::PieceShape pieceShape, Puzzle::PieceRotation pieceRotation);

}  // namespace RUV::Competitor::Slide
