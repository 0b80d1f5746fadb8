/*
 * Switches the gift button between its normal and searching icons, and shows the claim marks until
 * today's gift is claimed.
 */
#include "liveops/daily/DailyRewardsButton.h"

#include "liveops/daily/DailyRewardController.h"

namespace LiveOps {

bool DailyRewardsButton::IsClaimed() const {
  return Controller<DailyRewardController>().IsClaimedToday();
}

void DailyRewardsButton::SetSearching(bool searching) {
  normalIcons->SetActive(!searching);
  searchingIcons->SetActive(searching);
}

void DailyRewardsButton::UpdateView(int todayDayNumber) {
  // Days count from 0, so 6 is the seventh day.
  itemImage->image = todayDayNumber == 6 ? chestSprite : giftSprite;
  claimImage->Object().SetActive(!IsClaimed());
  attentionIcon->SetActive(!IsClaimed());
}

}  // namespace LiveOps
