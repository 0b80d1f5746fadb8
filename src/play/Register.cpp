#include "play/Register.h"

#include "engine/objects/Scenes.h"
#include "engine/objects/Templates.h"
#include "play/RuvDataManager.h"
#include "play/look/BoardScene.h"
#include "play/look/LevelTestScene.h"
#include "play/sample/FooDataManager.h"
#include "play/sample/look/SampleScene.h"

namespace Play {

void Register() {
  Engine::Templates::Register("RuvDataManager",
                              [](Engine::SceneObject& root) { root.Add<RuvDataManager>(); });
  Engine::Scenes::Register("Gameplay", Look::BuildGameplayScene);
  Engine::Templates::Register("FooDataManager",
                              [](Engine::SceneObject& root) { root.Add<Foo::Core::FooDataManager>(); });
  Engine::Scenes::Register("FooGameplay", Foo::Core::BuildSampleScene);
  Engine::Scenes::Register("LevelTest", Look::BuildLevelTestScene);
}

}  // namespace Play
