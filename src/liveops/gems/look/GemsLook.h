/*
 * Declares two builders, each taking a root scene object by reference.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace LiveOps::Look {

void BuildGemChallengeController(Engine::SceneObject& root);
void BuildGemChallengeButton(Engine::SceneObject& root);

}  // namespace LiveOps::Look
