/*
 * Lets the weekly promotion return after the configured number of days, counted from a time in the
 * shared record that Save sets to now.
 */
#include "store/vip/VipPromoShowRules.h"

#include "engine/values/Period.h"
#include "metagame/progress/SavedRecords.h"

namespace Store {

struct VipShowRulesSaveData {
  std::int64_t LastTimeVipWasShown = 0;  // ticks
};
BOOST_DESCRIBE_STRUCT(VipShowRulesSaveData, (), (LastTimeVipWasShown))

void VipPromoShowRules::UpdateFromConfig(const VipConfig& vipConfig) {
  // The base keeps the whole config for its own checks; only the interval is copied here.
  AVipPromoShowRules::UpdateFromConfig(vipConfig);
  _reshowCooldown = vipConfig.VipReshowDaysInterval;
}

void VipPromoShowRules::Save() {
  _lastTimeVipWasShown = Engine::DateTime::Now();
  SaveMembers(Engine::Json::ToValue(VipShowRulesSaveData{_lastTimeVipWasShown.Ticks()}));
}

// A first start counts as a promotion, so that a new player is left in peace.
void VipPromoShowRules::Load() {
  const auto saved = Metagame::SavedRecords::Read<VipShowRulesSaveData>(VipShowRulesSaveKey);
  const std::int64_t ticks = saved ? saved->LastTimeVipWasShown : 0;
  // Ticks outside the range of a DateTime are treated like a missing record, before one is built
  // from them.
  if (ticks <= 0 || ticks > Engine::DateTime::MaxValue().Ticks()) return Save();
  _lastTimeVipWasShown = Engine::DateTime(ticks);
}

// With an interval of 4, a promotion shown yesterday refuses, and one shown five days ago lets the
// next through.
bool VipPromoShowRules::CanShowWeeklyVipPromotionCustomRules() {
  return Engine::Period::Days(_lastTimeVipWasShown, _reshowCooldown).IsOver(Engine::DateTime::Now());
}

}  // namespace Store
