#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "framework/IModuleStatus.h"

namespace Store {

// Whether the player subscribes. Found with Quillon::ServiceLocator<IVip>; absent in a build without VIP.
// LATER(store): the lists of subscriptions; Vip registers itself when it is made.
class IVip : public virtual Quillon::IModuleStatus {
 public:
  Engine::CallbackList<const std::string&, bool> OnVipGranted;  // subscription, whether it was restored
  Engine::CallbackList<> OnVipStatusReady;                      // the market has answered, also with an error

  virtual bool IsActive() const = 0;
};

}  // namespace Store
