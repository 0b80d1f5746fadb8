/*
 * Enters the board template and two record types in the engine's registries; Utilities::Palette
 * asks the records for a VnqPiecesPalette by name.
 */
#include "puzzle/Register.h"

#include "engine/objects/Templates.h"
#include "engine/storage/Records.h"
#include "puzzle/look/BoardTemplate.h"
#include "puzzle/themes/ColorEffectsDatabase.h"
#include "puzzle/themes/PaletteNames.h"
#include "puzzle/themes/VnqPiecesPalette.h"

namespace Puzzle {

void Register() {
  Engine::Templates::Register(Look::BoardTemplate());
  Engine::Records::Register<ColorEffectsDatabase>();
  Engine::Records::Register<VnqPiecesPalette>();
}

}  // namespace Puzzle
