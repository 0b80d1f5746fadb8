/*
 * Ties one row of the ladder to the controller and the page. The row holds no claim data of its
 * own: ShowLook asks the controller and the VIP state at each drawing and passes the result to the
 * two cards, while claims and taps go up to the page. What it does keep is _reached, the look last
 * drawn, by which UpdateView tells a newly reached tier from an old one.
 */
#include "liveops/pass/MonthlyPassTierView.h"

#include "ads/VipHelper.h"
#include "analytics/Analytics.h"
#include "engine/motion/Moves.h"
#include "liveops/pass/MonthlyPassController.h"
#include "liveops/pass/MonthlyPassViewMain.h"
#include "store/vip/Vip.h"

namespace LiveOps {

using Ads::VipHelper;
using Engine::Tween;

void MonthlyPassTierView::Initialise(int tierIndex, const MonthlyPassTier& tier, MonthlyPassViewMain& view) {
  _view = view;
  _tierIndex = tierIndex;
  tierIndexTmp->text = std::to_string(tierIndex);
  baseCard->Initialise(tier.normalReward);
  vipCard->Initialise(tier.vipReward);
  // Needs _view and _tierIndex, since it asks the controller, through the page, how far the ladder
  // is reached.
  UpdateView(false);

  baseCard->onClaim.Add(
      this, [this] { _view->OnClaimReward(_tierIndex, baseCard->Reward(), false, baseCard->View()); });
  vipCard->onClaim.Add(
      this, [this] { _view->OnClaimReward(_tierIndex, vipCard->Reward(), true, vipCard->View()); });
  baseCard->rewardButton->onClick.Add(
      this, [this] { _view->ShowTooltip(*baseCard->rewardParent, MonthlyPassTooltipType::BaseReward); });
  vipCard->rewardButton->onClick.Add(this, &MonthlyPassTierView::OnVipRewardTapped);
}

MonthlyPassController& MonthlyPassTierView::Pass() const {
  return _view->Controller<MonthlyPassController>();
}

void MonthlyPassTierView::OnVipRewardTapped() {
  using enum MonthlyPassTooltipType;
  const bool isVip = VipHelper::IsVipActive();
  // A reached reward with VIP active passes both branches and does nothing; its claim button
  // serves that case.
  if (!_reached) {
    _view->ShowTooltip(*vipCard->rewardParent,
                       isVip ? VipRewardNotReachedAndUnlocked : VipRewardNotReachedAndLocked);
  } else if (!isVip) {
    Analytics::Analytics::SendUserClickedOnLockedContent();
    Store::Vip::Instance()->TryShowFullVipPopup(VipOpenOriginAnalytics, true);
  }
}

Tween MonthlyPassTierView::UpdateView(bool animate) {
  constexpr float FillSeconds = 0.8f;
  const bool reached = _tierIndex <= Pass().GetLastTierReached();
  // Only a newly reached row gets the slow fill. Rows already lit return an empty tween, so a
  // climb doesn't wait for them.
  if (!animate || !reached || _reached) {
    SetFill(reached ? 1 : 0);
    ShowLook(reached);
    return {};
  }
  // Starts from the unreached look; the reached one follows after 0.4 of the 0.8 seconds, when the
  // fill is halfway.
  ShowLook(false);
  return Engine::Sequence()
      .Append(Engine::Animate(this, 0.f, 1.f, FillSeconds, [this](float share) { SetFill(share); })
                  .Ease(Engine::Ease::Linear))
      .InsertCallback(FillSeconds / 2, this, [this] {
        ShowLook(true);
        Engine::PunchScale(diamondImage->Object(), {0.25f, 0.25f, 0}, 0.3f, 4);
        _view->ScrollTo(_tierIndex, true);
      });
}

void MonthlyPassTierView::ShowLook(bool reached) {
  const MonthlyPassTierData data = Pass().GetTierData(_tierIndex);
  _reached = reached;
  diamondImage->image = reached ? reachedSprite : unreachedSprite;
  baseCard->Show({.reached = reached, .collected = data.baseCollected});
  vipCard->Show({.reached = reached, .collected = data.vipCollected, .locked = !VipHelper::IsVipActive()});
}

Tween MonthlyPassTierView::RemoveLockAnimation() {
  constexpr float Seconds = 0.125f;
  Engine::SceneObject& lock = *vipCard->lockImage;
  // Back to its full size before it is hidden, so that a lock shown again later isn't left
  // enlarged.
  return Engine::Sequence()
      .Append(Engine::Scale(lock, 1.2f, Seconds))
      .Append(Engine::Scale(lock, 1, Seconds))
      .AppendCallback(this, [this] { vipCard->lockImage->SetActive(false); });
}

void MonthlyPassTierView::UpdateAmounts() {
  baseCard->UpdateAmount();
  vipCard->UpdateAmount();
}

}  // namespace LiveOps
