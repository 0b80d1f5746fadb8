#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Toggle.h"

namespace Presentation {

// Shows one graphic of a toggle while it is on and the other while it is off.
class UIToggleGraphic : public Engine::Component {
 public:
  Engine::Ref<Engine::Toggle> toggle;  // the one on the object when not set

  void OnStart() override;
  virtual void OnToggle(bool on);
};

}  // namespace Presentation
