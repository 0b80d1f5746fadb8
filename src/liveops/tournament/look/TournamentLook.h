/*
 * Declares the two builders that put the tournament on given objects.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace LiveOps::Tournament::Look {

void BuildController(Engine::SceneObject& root);
void BuildButton(Engine::SceneObject& root);

}  // namespace LiveOps::Tournament::Look
