#pragma once

#include "engine/objects/Scenes.h"

namespace Examples {

// The smallest example of how things are made here: start with it if you are new.
void BuildHelloScene(Engine::SceneObject& (*make)(std::string name));

}  // namespace Examples
