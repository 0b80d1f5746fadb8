/*
 * Declares the builders of two full-screen covers, which fill the caller's object.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace Ads::Look {

void BuildLoadingScreen(Engine::SceneObject& root);
void BuildInteractionBlocker(Engine::SceneObject& root);

}  // namespace Ads::Look
