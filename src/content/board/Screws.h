#pragma once

#include <memory>

#include "puzzle/look/ScrewSpriteLibrary.h"

namespace Content::Board {

// Screws and screwdrivers in the colours of the game.
std::shared_ptr<const Puzzle::ScrewSpriteLibrary> Screws();

}  // namespace Content::Board
