#pragma once

#include <string>

#include "core/events/GameEvents.h"
#include "engine/objects/Scenes.h"

namespace Screens {

// For scenes that do without the start-up: loads the gameplay scene beside its own, and says when it is
// there.
class GameplaySceneLoader final : public Engine::Component {
 public:
  std::string gameplaySceneName;
  Engine::Ref<LoomwickCommon::ScriptableEventSystem::GameEvents::SimpleEvent> gameplaySceneLoadedEvent;

  void OnStart() override { LoadGameplayScene(); }
  void LoadGameplayScene();

 private:
  void OnSceneLoaded(const std::string& scene, Engine::LoadMode mode);
};

}  // namespace Screens
