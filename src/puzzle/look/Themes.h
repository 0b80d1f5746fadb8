#pragma once

#include "puzzle/themes/ColorEffectsDatabase.h"
#include "puzzle/themes/VNTheme.h"

namespace Puzzle::Look {

// Toy blocks on a tray, at dusk.
VNTheme Dusk();

// What the power-ups' effects are tinted with.
std::shared_ptr<const ColorEffectsDatabase> EffectColors();

}  // namespace Puzzle::Look
