/*
 * Loads the gameplay scene on top of the present one and raises an event when it is there.
 */
#include "screens/startup/GameplaySceneLoader.h"

namespace Screens {

void GameplaySceneLoader::LoadGameplayScene() {
  // Subscribes before loading, so that the notice can't be missed.
  Engine::Scenes::SceneLoaded().AddOnce(this, &GameplaySceneLoader::OnSceneLoaded);
  Engine::Scenes::Load(gameplaySceneName, Engine::LoadMode::OnTop);
}

void GameplaySceneLoader::OnSceneLoaded(const std::string& scene, Engine::LoadMode) {
  if (scene == gameplaySceneName) gameplaySceneLoadedEvent->Invoke(this);
}

}  // namespace Screens
