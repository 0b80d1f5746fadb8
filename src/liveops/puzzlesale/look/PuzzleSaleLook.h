/*
 * Declares the builders of the sale's controller and its show button.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace LiveOps::Look {

void BuildPuzzleSaleController(Engine::SceneObject& root);
void BuildPuzzleSaleButton(Engine::SceneObject& root);

}  // namespace LiveOps::Look
