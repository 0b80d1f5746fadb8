/*
 * Declares the monthly pass's two builders, each working on a given root object.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace LiveOps::Look {

void BuildMonthlyPassController(Engine::SceneObject& root);
void BuildMonthlyPassButton(Engine::SceneObject& root);

}  // namespace LiveOps::Look
