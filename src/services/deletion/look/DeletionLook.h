/*
 * Declares the builders that fill a given root object with the popup or the farewell.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace Quillon::Modules::DeleteAccount::Look {

void BuildPopup(Engine::SceneObject& root);
void BuildFarewell(Engine::SceneObject& root);

}  // namespace Quillon::Modules::DeleteAccount::Look
