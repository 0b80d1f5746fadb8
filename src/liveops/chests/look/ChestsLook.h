/*
 * Declares the builders that RegisterChests lists by template name; each one furnishes the root
 * object it is given with a component and its widgets.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace LiveOps::Look {

void BuildLevelChest(Engine::SceneObject& root);
void BuildStarChest(Engine::SceneObject& root);
void BuildLevelChestHomeButton(Engine::SceneObject& root);
void BuildStarChestHomeButton(Engine::SceneObject& root);
void BuildLevelChestResultsButton(Engine::SceneObject& root);
void BuildStarChestResultsButton(Engine::SceneObject& root);
void BuildChestRewardPanel(Engine::SceneObject& root);

}  // namespace LiveOps::Look
