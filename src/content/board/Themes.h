#pragma once

#include "puzzle/look/ColorEffectsDatabase.h"
#include "puzzle/look/VNTheme.h"

namespace Content::Board {

// Toy blocks on a tray, at dusk.
Puzzle::VNTheme Dusk();

// What the power-ups' effects are tinted with.
std::shared_ptr<const Puzzle::ColorEffectsDatabase> EffectColors();

}  // namespace Content::Board
