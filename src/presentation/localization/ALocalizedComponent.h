#pragma once

#include "engine/objects/Component.h"

namespace Brisoka::Localization::Components {

// Shows something that depends on the language, for as long as it is enabled.
class ALocalizedComponent : public Engine::Component {
 public:
  void OnEnable() override;
  void OnDisable() override;
  virtual void OnLocalizationUpdate() = 0;
};

}  // namespace Brisoka::Localization::Components
