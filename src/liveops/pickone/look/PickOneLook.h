/*
 * Declares the builders of the pick-one sale's controller and its button.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace LiveOps::Look {

void BuildPickOneController(Engine::SceneObject& root);
void BuildPickOneButton(Engine::SceneObject& root);

}  // namespace LiveOps::Look
