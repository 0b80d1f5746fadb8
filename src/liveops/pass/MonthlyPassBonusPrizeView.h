#pragma once

#include "ads/VipHelper.h"
#include "liveops/pass/MonthlyPassController.h"
#include "liveops/pass/MonthlyPassRewardCard.h"

namespace LiveOps {

// The row that closes the ladder, for VIP players who have filled it.
class MonthlyPassBonusPrizeView final : public Engine::Component {
 public:
  Engine::Ref<MonthlyPassRewardCard> card;
  Engine::Ref<Engine::SceneObject> hint;  // makes way for the claim button

  void Initialize(MonthlyPassController& pass, Engine::Callback<const MonthlyPassReward&> onClaimReward) {
    _pass = pass;
    card->Initialise(pass.GetCastProperties().bonusPrize);
    card->onClaim.Add(this, [this, onClaimReward] {
      onClaimReward(card->Reward());
      UpdateView();
    });
    UpdateView();
  }

  void UpdateView() {
    card->Show({.reached = _pass->IsLadderFull(),
                .collected = _pass->Data().bonusPrizeData.collected,
                .locked = !Ads::VipHelper::IsVipActive()});
    hint->SetActive(!card->claimButton->Object().ActiveSelf());
  }

 private:
  Engine::Ref<MonthlyPassController> _pass;
};

}  // namespace LiveOps
