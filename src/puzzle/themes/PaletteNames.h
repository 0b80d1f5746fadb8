#pragma once

// For source files only: the fields of the colour records, for reading them.
#include "engine/base/Describe.h"
#include "puzzle/levels/VocabularyNames.h"
#include "puzzle/themes/ColorEffectsDatabase.h"
#include "puzzle/themes/VnqPiecesPalette.h"

namespace Puzzle {

BOOST_DESCRIBE_STRUCT(GameColorCode, (),
                      (red, green, blue, yellow, pink, lightgreen, teal, navy, purple, orange, blockedPiece))
BOOST_DESCRIBE_STRUCT(VnqPiecesPalette, (), (gameColorCodes, _currentPaletteIndex))
BOOST_DESCRIBE_STRUCT(BlockColorsPairs, (), (colorId, primaryColor, secondaryColor, smokeColor))
BOOST_DESCRIBE_STRUCT(ColorEffectsDatabase, (), (pairs))

}  // namespace Puzzle
