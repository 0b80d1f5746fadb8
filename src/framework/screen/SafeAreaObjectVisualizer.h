#pragma once

#include "engine/base/Math.h"
#include "engine/objects/Component.h"

namespace Engine {
class Painter;
}

namespace Quillon {

// Outlines the safe part of the screen, to check layouts.
class SafeAreaObjectVisualizer final : public Engine::Component {
 public:
  void OnStart() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Paint(Engine::Painter& painter);
  Engine::Rect _rect;  // pixels from the lower left
};

}  // namespace Quillon
