#pragma once

#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "framework/IModuleStatus.h"
#include "store/vip/VipConfig.h"

namespace Store {

// Whether the player subscribes. Found with Quillon::ServiceLocator<IVip>; absent in a build without VIP.
class IVip : public virtual Quillon::IModuleStatus {
 public:
  Engine::CallbackList<const std::string&, bool> OnVipGranted;  // subscription, whether it was restored
  Engine::CallbackList<> OnVipStatusReady;                      // the market has answered, also with an error

  virtual bool IsActive() const = 0;
  virtual std::vector<Subscription> GetAllSubscriptions() const { return {}; }
  virtual std::vector<Subscription> GetActiveSubscriptions() const { return {}; }
};

}  // namespace Store
