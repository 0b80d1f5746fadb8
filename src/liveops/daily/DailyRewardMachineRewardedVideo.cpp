/*
 * Shows one day's rewards as a row that is claimed strictly in order. A claim is paid and counted
 * first, then its rewards rise over a dimmed panel, and the cells are redrawn when that ends.
 * While a cell has asked to wait, redraws are skipped and the controller's date update is held
 * back.
 */
#include "liveops/daily/DailyRewardMachineRewardedVideo.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/ui/Group.h"
#include "liveops/daily/DailyRewardController.h"
#include "liveops/daily/DailyRewardWithRewardedVideo.h"

namespace LiveOps {

using namespace Engine;

void DailyRewardMachineRewardedVideo::Initialize(DailyRewardController& controller) {
  ADailyRewardMachine::Initialize(controller);
  for (const auto& cell : dailyRewardContents)
    cell->SetShouldWaitForUpdates = {this, [this](bool wait) { _waitForUpdates = wait; }};
  // Keeps the layer's designed alpha as the target of the later fade, and starts it transparent.
  _claimedRewardsAnimationParentAlpha = std::exchange(claimedRewardsAnimationParent->color.a, 0);
  claimedRewardsAnimationParent->Object().SetActive(false);
}

void DailyRewardMachineRewardedVideo::UpdateView() {
  if (_waitForUpdates) return;  // the cell whose video is running must stay the next one
  ShowCells(ClaimedOn(Controller->Now()));
}

int DailyRewardMachineRewardedVideo::ClaimedOn(DateTime day) const {
  if (Controller->Data().IsClaimedOn(day)) return CellCount();
  // The stored count belongs to the day of the last claim; for another day it counts as 0.
  return Controller->Data().IsLatestOf(day) ? _multipleDailyRewards.GetRewardsClaimedToday() : 0;
}

void DailyRewardMachineRewardedVideo::OnClaimGift(int rewardId, std::int64_t ticks) {
  // Released before the check, so that a refused claim doesn't block updates for good.
  _waitForUpdates = false;
  if (rewardId != ClaimedOn(DateTime(ticks))) return;
  // The day is complete only with the last cell: of four, the one with id 3.
  Pay(rewardId, ticks, rewardId == CellCount() - 1);
  _multipleDailyRewards.SetRewardsClaimedToday(rewardId + 1);
  AnimateRewardsInsidePopup(*dailyRewardContents[static_cast<std::size_t>(rewardId)]);
}

void DailyRewardMachineRewardedVideo::AnimateRewardsInsidePopup(ADailyReward& cell) {
  auto* videoCell = dynamic_cast<DailyRewardWithRewardedVideo*>(&cell);
  // Other cells have no views to lift, so they are redrawn at once.
  if (!videoCell) return UpdateView();
  Picture& layer = *claimedRewardsAnimationParent;
  layer.Object().SetActive(true);
  const SceneObject& from = *videoCell->rewardsParent;
  auto& rewards = AddWidget<Group>(layer, "Rewards", from.Need<Rectangle>().GetPlace());
  rewards.Object().SetPosition(from.Position());
  videoCell->GiveRewardViews(rewards.Object());

  const Tween rise =
      Sequence().Target(this).Unscaled().Append(Fade(layer, _claimedRewardsAnimationParentAlpha, 0.1f));
  float index = 0;
  for (SceneObject* reward : rewards.Object().Children())
    rise.Insert(0.25f + 0.1f * index++, MoveLocalY(*reward, reward->LocalPosition().y + 150, 0.2f));
  // With three rewards the rises start at 0.25, 0.35 and 0.45 seconds, and the fade at 0.85, after
  // the last has ended at 0.65.
  rise.Insert(0.25f + 0.2f * index, Fade(rewards, 0, 0.25f));
  rise.OnComplete(this, [this, rewards = Ref<SceneObject>(rewards.Object())] {
    claimedRewardsAnimationParent->color.a = 0;
    claimedRewardsAnimationParent->Object().SetActive(false);
    Destroy(rewards.Get());
    UpdateView();
  });
}

}  // namespace LiveOps
