#pragma once

#include "engine/values/DateTime.h"
#include "store/vip/AVipPromoShowRules.h"

namespace Store {

// Offers VIP again when some days have passed, by the device's clock.
class VipPromoShowRules final : public AVipPromoShowRules {
 public:
  void UpdateFromConfig(const VipConfig& vipConfig) override;
  void Save() override;

 private:
  void Load() override;
  bool CanShowWeeklyVipPromotionCustomRules() override;

  Engine::DateTime _lastTimeVipWasShown;
  int _reshowCooldown = 0;  // days
};
BOOST_DESCRIBE_STRUCT(VipPromoShowRules, (), ())

}  // namespace Store
