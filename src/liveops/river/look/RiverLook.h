/*
 * Declares two functions that each take a scene root, one for the adventure's controller and one
 * for its button.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace LiveOps::Look {

void BuildRiverAdventureController(Engine::SceneObject& root);
void BuildRiverAdventureButton(Engine::SceneObject& root);

}  // namespace LiveOps::Look
