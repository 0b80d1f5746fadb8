#pragma once

#include "ads/config/AdsConfig.h"
#include "framework/storage/IInventory.h"
#include "store/vip/IVip.h"

namespace Ads {

class PermissionsHandler {
 public:
  // Each may be absent. Rewarded videos are the player's own choice: only their own item takes them away.
  static AdsPermissions GetAdsPermissions(const Quillon::IInventory* inventory, const Store::IVip* vip,
                                          const AdsConfig* adsConfig);
};

}  // namespace Ads
