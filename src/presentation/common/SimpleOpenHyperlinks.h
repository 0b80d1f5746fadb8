#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Label.h"
#include "engine/ui/PointerHandlers.h"

namespace Presentation {

// Opens the links of its label; only web addresses.
class SimpleOpenHyperlinks final : public Engine::Component, public Engine::IPointerClick {
 public:
  void OnCreate() override;
  void OnPointerClick(const Engine::PointerEvent& event) override;

 private:
  Engine::Ref<Engine::Label> _text;
};

}  // namespace Presentation
