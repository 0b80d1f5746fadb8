#pragma once

#include "engine/objects/SceneObject.h"

namespace Screens::Look {

// The canvas with the two controllers. It must wake before the screens that register with them.
void BuildFlights(Engine::SceneObject& root);

}  // namespace Screens::Look
