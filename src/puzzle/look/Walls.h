#pragma once

#include "engine/objects/ObjectTemplate.h"

namespace Puzzle::Look {

Engine::ObjectTemplate WallTemplate();   // a SuperObstacle
Engine::ObjectTemplate CrateTemplate();  // a Crate
Engine::ObjectTemplate GateTemplate();   // an InGameObstacle

}  // namespace Puzzle::Look
