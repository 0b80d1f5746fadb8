/*
 * Shows the VIP entry only once the VIP module is ready and VIP is allowed but not active, and
 * hides it again when VIP is granted or turns out to be active.
 */
#include "store/shop/StoreVipPackage.h"

#include "ads/VipHelper.h"
#include "store/vip/Vip.h"

namespace Store {

Engine::Task<void> StoreVipPackage::Setup() {
  // Hidden first, so that each early return leaves it out of sight.
  Hide();
  if (!Ads::VipHelper::VipEnabledInDeclination()) co_return;
  co_await Ads::VipHelper::WaitForVipModuleReady(DestroyToken());

  Vip& vip = *Vip::Instance();
  if (!vip.AllowVip() || vip.IsActive()) co_return;
  vip.OnVipGranted.Add(this, [this](const std::string&, bool) { Hide(); });
  vip.OnVipStatusReady.Add(this, [this] {  // from a store that comes up late
    if (Vip::Instance()->IsActive()) Hide();
  });
  viewButton->onClick.Add(this, [] { Vip::Instance()->TryShowFullVipPopup(VipOrigin, true); });
  Object().SetActive(true);
}

}  // namespace Store
