/*
 * Creates the notch provider; the caller owns the result.
 */
#pragma once

#include <memory>

#include "framework/screen/INotchProvider.h"

namespace Quillon {

class NotchProviderFactory {
 public:
  static std::unique_ptr<INotchProvider> CreateNotchProvider();
};

}  // namespace Quillon
