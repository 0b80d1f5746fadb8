#pragma once

#include "framework/screen/AQzRectSafeAreaBehavior.h"

namespace Quillon {

// For a panel that fills its parent: it becomes smaller.
class QzFullscreenRectSafeAreaBehavior final : public AQzRectSafeAreaBehavior {
 public:
  using AQzRectSafeAreaBehavior::AQzRectSafeAreaBehavior;

 protected:
  void AdjustContent(Engine::Canvas& canvas, Engine::Rectangle& content, float topOffset,
                     float bottomOffset) override;
};

}  // namespace Quillon
