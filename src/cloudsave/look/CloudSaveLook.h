/*
 * Declares the function that builds the loaded-record popup under a root.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace Loomwick::CloudSave::Look {

void BuildLoadedCloudDataScreen(Engine::SceneObject& root);

}  // namespace Loomwick::CloudSave::Look
