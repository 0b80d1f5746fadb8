#include "content/Scenes.h"

#include "content/HelloScene.h"
#include "engine/objects/Scenes.h"

namespace Content {

void RegisterScenes() {
  Engine::Scenes::Register("Hello", BuildHelloScene);
}

}  // namespace Content
