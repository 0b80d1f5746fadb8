#pragma once

#include "engine/base/Math.h"

namespace Engine {

class SceneObject;

// The colour of what an object shows, in the world or in the interface; of a group only the alpha counts.
Color ColorOf(const SceneObject& object);
void SetColorOf(const SceneObject& object, Color color);

}  // namespace Engine
