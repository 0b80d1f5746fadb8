#pragma once

#include "engine/objects/SceneObject.h"

namespace Engine {
class Camera;
}

namespace Screens::Look {

// The game's name in toy blocks above the castle. Its parent is a canvas.
void BuildSplash(Engine::SceneObject& root);

// The splash takes its own away as soon as the terms are shown.
void AddLogoToTerms(Engine::SceneObject& terms, const Engine::Camera& sceneCamera);

}  // namespace Screens::Look
