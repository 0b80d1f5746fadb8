/*
 * Makes the device interface's implementation, the Android one, and gives the caller ownership.
 */
#pragma once

#include <memory>

#include "framework/native/NativeUtils.h"

namespace Quillon {

class NativeUtilsFactory {
 public:
  static std::unique_ptr<INativeUtils> CreateImplementation() { return std::make_unique<NativeUtils>(); }
};

}  // namespace Quillon
