/*
 * Declares the builder of the overlay that shows the ad timers.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace Ads::Look {

void BuildTimersOverlay(Engine::SceneObject& root);

}  // namespace Ads::Look
