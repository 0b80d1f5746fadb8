/*
 * Declares the two builders that RegisterWheel hands over as templates.
 */
#pragma once
#include "engine/objects/SceneObject.h"

namespace LiveOps::Look {

void BuildFortuneWheelController(Engine::SceneObject& root);
void BuildFortuneWheelButton(Engine::SceneObject& root);

}  // namespace LiveOps::Look
