/*
 * Enters the example scenes by name and the panel's template in the engine's registries. Scenes
 * are handed over as functions that build them on request.
 */
#include "examples/Register.h"

#include "engine/objects/Scenes.h"
#include "engine/objects/Templates.h"
#include "examples/GalleryScene.h"
#include "examples/HelloScene.h"
#include "examples/PanelExample.h"

namespace Examples {

void Register() {
  Engine::Scenes::Register("Hello", BuildHelloScene);
  Engine::Scenes::Register("PanelExample", BuildPanelExampleScene);
  Engine::Scenes::Register("Gallery", BuildGalleryScene);
  Engine::Templates::Register(PanelExampleTemplate);
  AddGalleryViews();
}

}  // namespace Examples
