/*
 * A button that also carries a reference to a label.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace Presentation {

class ButtonWithText final : public Engine::Button {
 public:
  Engine::Ref<Engine::Label> txt;
};

}  // namespace Presentation
