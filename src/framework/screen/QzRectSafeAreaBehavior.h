#pragma once

#include <optional>

#include "framework/screen/AQzRectSafeAreaBehavior.h"

namespace Quillon {

// For any other panel: it moves, counted from where it stood at first.
class QzRectSafeAreaBehavior final : public AQzRectSafeAreaBehavior {
 public:
  using AQzRectSafeAreaBehavior::AQzRectSafeAreaBehavior;

 protected:
  void AdjustContent(Engine::Canvas& canvas, Engine::Rectangle& content, float topOffset,
                     float bottomOffset) override;

 private:
  std::optional<Engine::Vector2> _firstPosition;
};

}  // namespace Quillon
