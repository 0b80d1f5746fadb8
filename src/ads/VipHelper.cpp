/*
 * Tells whether VIP is enabled and active, and lets a coroutine wait for its module.
 */
#include "ads/VipHelper.h"

#include "engine/flow/Waits.h"
#include "framework/AppDeclinationManager.h"
#include "framework/ServiceLocator.h"
#include "store/vip/IVip.h"

namespace Ads {

bool VipHelper::VipEnabledInDeclination() {
  const auto* app = Quillon::AppDeclinationManager::AppDeclination();
  return app && app->VipData.VipEnabled;
}

bool VipHelper::IsVipActive() {
  const auto vip = Quillon::ServiceLocator<Store::IVip>::Instance();
  return vip && vip->IsActive();
}

Engine::Task<void> VipHelper::WaitForVipModuleReady(Engine::CancellationToken cancellationToken) {
  if (!VipEnabledInDeclination()) co_return;
  co_await Engine::Until(
      [] {
        // Looked up anew at each check, since the module may register only during the wait. The
        // comparison relies on the order of ModuleStatus: whatever comes after Initializing ends
        // the wait.
        const auto vip = Quillon::ServiceLocator<Store::IVip>::Instance();
        return vip && vip->Status() > Quillon::ModuleStatus::Initializing;
      },
      cancellationToken);
}

}  // namespace Ads
