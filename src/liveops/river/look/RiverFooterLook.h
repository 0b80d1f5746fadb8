/*
 * Declares the builders of the river's footer and loss page.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace LiveOps::Look {

void BuildRiverFooter(Engine::SceneObject& root);
void BuildRiverLossPage(Engine::SceneObject& root);

}  // namespace LiveOps::Look
