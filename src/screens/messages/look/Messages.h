/*
 * Builders that furnish a given root as message popup or toast.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace Screens::Look {

void BuildMessagePopup(Engine::SceneObject& root);
void BuildToast(Engine::SceneObject& root);

}  // namespace Screens::Look
