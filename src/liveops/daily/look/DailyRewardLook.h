/*
 * Declares the builders for the daily gift's templates; each one dresses the root it is given.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace LiveOps::Look {

void BuildDailyRewardController(Engine::SceneObject& root);
void BuildDailyRewardButton(Engine::SceneObject& root);
void BuildDailyCalendar(Engine::SceneObject& root);
void BuildDailyVideoRow(Engine::SceneObject& root);

}  // namespace LiveOps::Look
