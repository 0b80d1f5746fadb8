/*
 * Declares the builder of the popup that reminds the player about tracking.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace Ads::Look {

void BuildReminderPopup(Engine::SceneObject& root);

}  // namespace Ads::Look
