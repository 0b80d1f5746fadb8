#pragma once

#include "engine/objects/Component.h"

namespace Quillon {

// Shows something that depends on the language, and follows it while disabled too.
class LocalizationComponent : public Engine::Component {
 public:
  void OnStart() override;
  void OnEnable() override;
  virtual void OnLocalizationUpdate() = 0;
};

}  // namespace Quillon
