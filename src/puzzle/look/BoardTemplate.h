#pragma once

#include "engine/objects/ObjectTemplate.h"

namespace Puzzle::Look {

// The board with all that it builds levels from: a LevelController and the player's hand.
const Engine::ObjectTemplate& BoardTemplate();

}  // namespace Puzzle::Look
