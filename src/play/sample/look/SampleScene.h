#pragma once

#include "engine/objects/Scenes.h"

namespace Foo::Core {

// Only developers see it, so it isn't translated.
void BuildSampleScene(Engine::SceneObject& (*make)(std::string name));

}  // namespace Foo::Core
