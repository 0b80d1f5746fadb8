#pragma once

#include "engine/base/Callback.h"
#include "engine/objects/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace Quillon {

// Passes each press on its object on.
class PointerDownHandler final : public Engine::Component, public Engine::IPointerDown {
 public:
  Engine::Callback<> PointerDowned;

  void OnPointerDown(const Engine::PointerEvent&) override { PointerDowned(); }
};

}  // namespace Quillon
