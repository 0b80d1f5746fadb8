/*
 * Entry points that build the strip and register the cross-promotion templates.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace Quillon::CrossPromotion::Look {

void BuildStrip(Engine::SceneObject& root);
void RegisterTemplates();

}  // namespace Quillon::CrossPromotion::Look
