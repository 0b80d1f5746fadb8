#pragma once

namespace Quillon {

// Knows the default height of the footer's banner better than the platform's plain rule.
class INativeUtilsSupplier {
 public:
  virtual ~INativeUtilsSupplier() = default;
  virtual float AdDefaultHeightInDp() const = 0;
};

}  // namespace Quillon
