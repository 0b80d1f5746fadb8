#pragma once

#include "engine/base/Callback.h"

namespace Quillon {

// Knows how high the footer is now, in pixels.
class IBannerHeightSupplier {
 public:
  Engine::CallbackList<int> OnFooterHeightChanged;

  virtual ~IBannerHeightSupplier() = default;
  virtual int FooterHeight() const = 0;
};

}  // namespace Quillon
