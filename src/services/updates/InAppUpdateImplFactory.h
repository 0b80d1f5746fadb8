/*
 * Chooses the platform at run time, so the controller needs to know only IPlatform.
 */
#pragma once

#include <memory>

#include "framework/native/Native.h"
#include "services/updates/AndroidPlatform.h"
#include "services/updates/MockPlatform.h"
#include "services/updates/UnsupportedPlatform.h"

namespace Quillon::Modules::InAppUpdates {

class InAppUpdateImplFactory {
 public:
  static std::unique_ptr<IPlatform> CreateImplementation(Engine::Component& owner) {
    // The editor comes first, so it gets the mock even where IsAndroid() is true as well.
    if (Native::IsEditor()) return std::make_unique<MockPlatform>(owner);
    if (Native::IsAndroid()) return std::make_unique<AndroidPlatform>(owner);
    return std::make_unique<UnsupportedPlatform>();
  }
};

}  // namespace Quillon::Modules::InAppUpdates
