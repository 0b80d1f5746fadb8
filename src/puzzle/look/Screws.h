#pragma once

#include <memory>

#include "puzzle/themes/ScrewSpriteLibrary.h"

namespace Puzzle::Look {

// Screws and screwdrivers in the colours of the game.
std::shared_ptr<const ScrewSpriteLibrary> Screws();

}  // namespace Puzzle::Look
