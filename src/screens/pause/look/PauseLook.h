/*
 * Builders that furnish a given root as pause or restart panel.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace Screens::Look {

void BuildPausePanel(Engine::SceneObject& root);
void BuildRestartPanel(Engine::SceneObject& root);

}  // namespace Screens::Look
