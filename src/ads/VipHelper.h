#pragma once

#include "engine/flow/Task.h"

namespace Ads {

class VipHelper {
 public:
  static bool VipEnabledInDeclination();
  static bool IsVipActive();  // false without the module
  // At once in a build without VIP. CancelledError when the token is.
  static Engine::Task<void> WaitForVipModuleReady(Engine::CancellationToken cancellationToken);
};

}  // namespace Ads
