/*
 * Declares the builders that turn a given root object into one of the store's panels; RegisterShop
 * registers them as templates.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace Store::Look {

void BuildPurchaseDone(Engine::SceneObject& root);
void BuildLoadingScreen(Engine::SceneObject& root);
void BuildConsumablesStore(Engine::SceneObject& root);
void BuildNeedMoreCoins(Engine::SceneObject& root);

}  // namespace Store::Look
