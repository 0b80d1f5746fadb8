/*
 * Declares the builders that dress a root as a lives popup.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace Screens::Look {

void BuildLivesPanel(Engine::SceneObject& root);
void BuildLevelFailedLivesPanel(Engine::SceneObject& root);

}  // namespace Screens::Look
