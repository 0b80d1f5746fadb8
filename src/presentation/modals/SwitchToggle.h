#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "presentation/common/ComponentReferenceMonoBehaviour.h"

namespace Modals {

// A button that flips a toggle.
class SwitchToggle final : public Loomwick::Utilities::ComponentReferenceMonoBehaviour<Engine::Button> {
 public:
  Engine::Ref<Engine::Toggle> toggle;

  void OnStart() override;

 private:
  void Flip();
};

}  // namespace Modals
