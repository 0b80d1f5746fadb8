#pragma once

#include "engine/objects/Scenes.h"

namespace Play::Look {

// For those who build levels: any level by its number, mirrored and recoloured, power-ups, and a solver.
void BuildLevelTestScene(Engine::SceneObject& (*make)(std::string name));

}  // namespace Play::Look
