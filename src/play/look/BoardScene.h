#pragma once

#include "engine/objects/Scenes.h"

namespace Engine {
class Camera;
class Canvas;
}  // namespace Engine
namespace Play {
class GameplayBounds;
}

namespace Play::Look {

// The board and what lies over it; the start-up loads it beside the home scene.
void BuildGameplayScene(Engine::SceneObject& (*make)(std::string name));

// For every scene with a board: the room that it has between what stands above and below it, in reference
// units, and the evening behind it.
Play::GameplayBounds& AddGameplayBounds(Engine::Canvas& canvas, float above, float below);
Engine::Camera& AddDuskCamera(Engine::SceneObject& eye);

}  // namespace Play::Look
