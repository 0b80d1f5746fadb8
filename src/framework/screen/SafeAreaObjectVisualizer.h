#pragma once

#include "engine/objects/Component.h"

namespace Engine {
class Painter;
}

namespace Quillon {

// Outlines the safe part of the screen, to check layouts.
class SafeAreaObjectVisualizer final : public Engine::Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Paint(Engine::Painter& painter);
};

}  // namespace Quillon
