#pragma once

#include <optional>

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Layout.h"

namespace Quillon {

// Gives a grid other cells on narrow screens.
class NarrowScreenGridLayoutAdapter final : public Engine::Component {
 public:
  static constexpr float NarrowAspectEdge = 0.5294118f;  // 9/17, width by height; still narrow
  struct Config {
    Engine::Vector2 CellSize, Spacing;
  };

  std::optional<Config> Normal, Narrow;  // none: the grid stays as it is
  Engine::Ref<Engine::GridLayout> grid;  // the object's own when not set

  static float Aspect();
  static bool IsScreenNarrow() { return Aspect() <= NarrowAspectEdge; }
  void ApplyConfig(const std::optional<Config>& config);
  void Update() override;

 private:
  float _lastAspect = 0;
};

}  // namespace Quillon
