/*
 * Decides which INativePopups implementation the game uses; the caller owns the returned object.
 */
#pragma once

#include <memory>

#include "framework/popups/AndroidNativePopups.h"

namespace Quillon {

class NativePopupsFactory {
 public:
  static std::unique_ptr<INativePopups> CreateImplementation() {
    return std::make_unique<Android::NativePopups>();
  }
};

}  // namespace Quillon
