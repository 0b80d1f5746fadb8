#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Rectangle.h"

namespace Presentation {

// Lets an element be as wide as its content, up to a limit.
class ContentSizeFitterMaxWidth final : public Engine::Component {
 public:
  float maxWidth = 0;

  void OnEnable() override;
  void Update() override;

 private:
  Engine::Ref<Engine::Rectangle> _rectangle;
  Engine::Ref<Engine::Fitter> _fitter;
};

}  // namespace Presentation
