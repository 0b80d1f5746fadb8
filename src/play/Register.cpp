#include "play/Register.h"

#include "engine/objects/Scenes.h"
#include "play/look/BoardScene.h"
#include "play/look/LevelTestScene.h"

namespace Play {

void Register() {
  Engine::Scenes::Register("Board", Look::BuildBoardScene);
  Engine::Scenes::Register("LevelTest", Look::BuildLevelTestScene);
}

}  // namespace Play
