#pragma once

#include "engine/objects/SceneObject.h"

namespace Metagame::Look {

// The game's name in toy blocks above the castle. Its parent is a canvas.
void BuildSplash(Engine::SceneObject& root);

}  // namespace Metagame::Look
