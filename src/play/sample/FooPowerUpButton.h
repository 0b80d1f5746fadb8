#pragma once

#include <string>

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace Foo::Core {

// Shows how many of a power-up the player has. The lock only changes what is shown.
class FooPowerUpButton final : public Engine::Button {
 public:
  std::string PowerUpTag;  // the item's key
  Engine::Ref<Engine::Label> txt;
  Engine::Ref<Engine::SceneObject> imgLocked;

  void Setup();
  void OnLevelOpened(int levelIndex);
  void SetRemainingAmount(int amount);
};

}  // namespace Foo::Core
