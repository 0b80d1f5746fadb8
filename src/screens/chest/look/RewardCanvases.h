/*
 * Declares two canvas builders; each takes its root object by reference.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace Screens::Look {

void BuildChestCanvas(Engine::SceneObject& root);
void BuildWeeklyRewardCanvas(Engine::SceneObject& root);

}  // namespace Screens::Look
