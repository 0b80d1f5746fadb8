#pragma once

#include "engine/objects/ObjectTemplate.h"

namespace Content::Board {

Engine::ObjectTemplate WallTemplate();   // a SuperObstacle
Engine::ObjectTemplate CrateTemplate();  // a Crate
Engine::ObjectTemplate GateTemplate();   // an InGameObstacle

}  // namespace Content::Board
