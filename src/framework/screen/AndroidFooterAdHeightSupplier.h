#pragma once

#include "framework/native/INativeUtilsSupplier.h"

namespace Quillon {

// Asks the maker's Android class, which knows the banners of this device.
class AndroidFooterAdHeightSupplier final : public INativeUtilsSupplier {
 public:
  float AdDefaultHeightInDp() const override;
};

}  // namespace Quillon
