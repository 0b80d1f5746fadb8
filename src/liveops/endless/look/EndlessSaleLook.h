/*
 * Declares the builders that dress a given object as the endless sale's controller or its button.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace LiveOps::Look {

void BuildEndlessSaleController(Engine::SceneObject& root);
void BuildEndlessSaleButton(Engine::SceneObject& root);

}  // namespace LiveOps::Look
