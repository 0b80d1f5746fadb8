/*
 * Ties scene names to the functions that build them. The functions are handed over, not called, so
 * registering builds no scene.
 */
#include "content/Scenes.h"

#include "content/BoardScene.h"
#include "content/GalleryScene.h"
#include "content/HelloScene.h"
#include "content/LevelTestScene.h"
#include "content/PanelExample.h"
#include "engine/objects/Scenes.h"

namespace Content {

void RegisterScenes() {
  // This name has to match FirstScene.
  Engine::Scenes::Register("Board", BuildBoardScene);
  Engine::Scenes::Register("LevelTest", BuildLevelTestScene);
  Engine::Scenes::Register("Hello", BuildHelloScene);
  Engine::Scenes::Register("PanelExample", BuildPanelExampleScene);
  Engine::Scenes::Register("Gallery", BuildGalleryScene);
}

}  // namespace Content
