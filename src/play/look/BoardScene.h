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

// The built-in levels, one after the other, on a board of their own.
void BuildBoardScene(Engine::SceneObject& (*make)(std::string name));

// For every scene with a board: the room that it has between what stands above and below it, in reference
// units, and the evening behind it.
Play::GameplayBounds& AddGameplayBounds(Engine::Canvas& canvas, float above, float below);
Engine::Camera& AddDuskCamera(Engine::SceneObject& eye);

}  // namespace Play::Look
