#pragma once

#include "engine/objects/ObjectTemplate.h"

namespace LiveOps::Look {

// --- RenovationLook.cpp ---
void BuildRenovateController(Engine::SceneObject& root);
void BuildRenovateButton(Engine::SceneObject& root);

// --- RenovationPlaces.cpp ---
void BuildRenovateCafe(Engine::SceneObject& root);
void BuildRenovateGarden(Engine::SceneObject& root);

// --- RenovationStepButton.cpp ---
extern const Engine::ObjectTemplate RenovationStepButtonTemplate;

// --- RenovationTools.cpp ---
extern const Engine::ObjectTemplate RenovateDevMenuTemplate;
// The preview of a theme, over the whole screen.
void ShowRenovationSteps(const Engine::ObjectTemplate& place);

}  // namespace LiveOps::Look
