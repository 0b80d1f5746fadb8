/*
 * Declares the builders that RegisterRevive registers under the template names.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace Screens::Look {

void BuildRevivePanel(Engine::SceneObject& root);
void BuildRevivePanelRewarded(Engine::SceneObject& root);

}  // namespace Screens::Look
