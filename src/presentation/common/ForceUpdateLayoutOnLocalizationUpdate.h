#pragma once

#include "engine/objects/Component.h"

namespace Presentation {

// Lays its rectangle out anew when the texts on it have changed with the language.
class ForceUpdateLayoutOnLocalizationUpdate final : public Engine::Component {
 public:
  void OnCreate() override;
  void OnEnable() override;

 private:
  void UpdateLayout();
  Engine::Routine RebuildNextFrame();
};

}  // namespace Presentation
