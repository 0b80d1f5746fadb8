/*
 * Declares the builders that Register.cpp registers as the puzzle's templates.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace LiveOps::Look {

void BuildJigsawController(Engine::SceneObject& root);
void BuildJigsawButton(Engine::SceneObject& root);

}  // namespace LiveOps::Look
