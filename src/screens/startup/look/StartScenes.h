#pragma once

#include "engine/objects/Scenes.h"

namespace Screens::Look {

// The first scene: the splash, the terms, and what lives for the whole run.
void BuildTermsScene(Engine::SceneObject& (*make)(std::string name));
// The screens around a level, and the sound.
void BuildHomeScene(Engine::SceneObject& (*make)(std::string name));

}  // namespace Screens::Look
