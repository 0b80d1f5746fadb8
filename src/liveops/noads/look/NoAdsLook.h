/*
 * Entry points that add the offer's controller or one of its buttons to an object.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace LiveOps::Look {

void BuildNoAdsController(Engine::SceneObject& root);
void BuildNoAdsButton(Engine::SceneObject& root);
void BuildNoAdsImmediateButton(Engine::SceneObject& root);

}  // namespace LiveOps::Look
