/*
 * Declares the button that opens the daily gift and moves itself behind others once the gift is
 * claimed.
 */
#pragma once

#include "liveops/ChallengeShowButton.h"

namespace LiveOps {

class DailyRewardsButton final : public ChallengeShowButton {
 public:
  static constexpr int ClaimedPriority = 99;  // the end of its column

  Engine::Ref<Engine::Picture> itemImage, claimImage;
  Engine::Image giftSprite, chestSprite;
  Engine::Ref<Engine::SceneObject> normalIcons, searchingIcons;

  // Worked out on each call, so the order changes only when asked for again.
  int GetViewPriority() const override { return IsClaimed() ? ClaimedPriority : ButtonPriority; }
  void SetSearching(bool searching);
  void UpdateView(int todayDayNumber);  // from 0

 private:
  bool IsClaimed() const;
};

}  // namespace LiveOps
