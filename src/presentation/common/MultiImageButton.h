#pragma once

#include "engine/ui/Button.h"
#include "presentation/common/MultiImageTargetGraphics.h"

namespace Presentation {

// A button whose states tint several graphics: those of the MultiImageTargetGraphics on its object.
class MultiImageButton final : public Engine::Button {
 protected:
  void ShowState(Engine::ControlState state, bool instant) override;

 private:
  Engine::Ref<MultiImageTargetGraphics> _graphics;
};

}  // namespace Presentation
