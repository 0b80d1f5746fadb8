#pragma once

#include <string>
#include <vector>

#include "engine/base/Describe.h"

namespace Store {

struct Subscription {
  std::string SubscriptionId;  // the store's product
  bool NoAds = false;          // only these make the player a VIP
};
BOOST_DESCRIBE_STRUCT(Subscription, (), (SubscriptionId, NoAds))

// The remote record of the VIP module.
struct VipConfig {
  std::vector<Subscription> Subscriptions;
  int VipReshowDaysInterval = 4;
  bool AllowVip = true;
  bool VipWeeklyPromoEnabled = true;
  bool ShowVipWeeklyAutomaticallyOnStartup = true;
  std::string VipOneWeekProductId, VipOneMonthProductId, VipSixMonthsProductId, VipOneYearProductId;
};
BOOST_DESCRIBE_STRUCT(VipConfig, (),
                      (Subscriptions, VipReshowDaysInterval, AllowVip, VipWeeklyPromoEnabled,
                       ShowVipWeeklyAutomaticallyOnStartup, VipOneWeekProductId, VipOneMonthProductId,
                       VipSixMonthsProductId, VipOneYearProductId))

}  // namespace Store
