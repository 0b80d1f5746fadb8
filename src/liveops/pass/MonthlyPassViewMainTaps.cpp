/*
 * Answers taps on claim buttons and on whatever asks for a tooltip. A claim is reported, booked
 * with the controller and then presented, by the chest animation or by the reward panel. What was
 * won goes into the controller's cache while the ladder is on screen; otherwise the top hud is
 * updated directly. Tooltips share one object, and _tooltipTarget settles which running call may
 * put it away.
 */
#include "analytics/Analytics.h"
#include "liveops/pass/MonthlyPassController.h"
#include "liveops/pass/MonthlyPassRewardPanel.h"
#include "liveops/pass/MonthlyPassViewMain.h"
#include "presentation/common/LwkTooltipWithPointer.h"
#include "screens/LoomwickView.h"

namespace LiveOps {

using namespace Engine;

namespace {

constexpr int BonusTierForAnalytics = 30;  // however long the ladder is

// An entry without a third value gets the width 294; the longest text asks for 413.
struct PassTooltip {
  const char *key, *fallback;
  float width = 294;
};

constexpr const char* MoreStarsFallback = "Collect more stars to unlock this stage";

// In the order of MonthlyPassTooltipType.
constexpr PassTooltip PassTooltips[] = {
    {"lwk_mp_tooltip_limitbar", MoreStarsFallback},
    {"lwk_mp_tooltip_basereward", MoreStarsFallback},
    {"lwk_mp_tooltip_vip_reachedlocked", "Activate the <#A037C5>VIP</color> to unlock this reward"},
    {"lwk_mp_tooltip_vip_notreachedlocked",
     "Unlock the stage and activate the <#A037C5>VIP</color> to unlock this reward", 413},
    {"lwk_mp_tooltip_vip_notreachedunlocked", MoreStarsFallback},
};

}  // namespace

void MonthlyPassViewMain::OnClaimReward(int tierIndex, const MonthlyPassReward& reward, bool isVip,
                                        const Metagame::IRewardView& rewardView) {
  Analytics::Analytics::SendMonthlyPassClaimEvent(Pass().GetEventPeriodForAnalytics(), tierIndex,
                                                  isVip ? VipRewardClaimedType : NormalRewardClaimedType);
  // Booked before anything is shown, so the claim does not depend on an animation reaching its
  // end.
  Pass().ClaimReward(tierIndex, reward.reward, isVip);
  // A chest leaves here: OpenChest hands its contents on after the animation, and the reward panel
  // is not used.
  if (reward.isChest) return OpenChest(reward).Detach();
  LetFlyAtClose(reward.Items());
  rewardPanel->Present(rewardView);
}

void MonthlyPassViewMain::OnClaimBonusReward(const MonthlyPassReward& bonusReward) {
  Analytics::Analytics::SendMonthlyPassClaimEvent(Pass().GetEventPeriodForAnalytics(), BonusTierForAnalytics,
                                                  FinalRewardClaimedType);
  Pass().ClaimBonusReward(bonusReward.reward);
  OpenChest(bonusReward).Detach();
}

Task<void> MonthlyPassViewMain::OpenChest(MonthlyPassReward reward) {
  const Metagame::Rewards shown =
      co_await Screens::LoomwickView::Get()->ShowChestAnimation(reward.origin, reward.Items(), false);
  // The view may have been destroyed during the wait, and LetFlyAtClose uses its members.
  if (!IsDestroyed()) LetFlyAtClose(shown);
}

// The ladder may have closed behind a chest, or while the claim button sprang back: then nothing will fly.
void MonthlyPassViewMain::LetFlyAtClose(const Metagame::Rewards& rewards) {
  if (IsOnScreen()) return Pass().CacheReceivedRewards(rewards);
  Screens::LoomwickView::Get()->UpdateTopHudCoinsAndLives();
}

void MonthlyPassViewMain::ShowTooltip(Rectangle& target, MonthlyPassTooltipType type) {
  if (_isInTutorial || _tooltipTarget.Get() == &target) return;
  // Set before the new call starts, so that an earlier RunTooltip wakes to a different target and
  // leaves the tooltip alone.
  _tooltipTarget = target;
  RunTooltip(target, type).Detach();
}

Task<void> MonthlyPassViewMain::RunTooltip(Ref<Rectangle> target, MonthlyPassTooltipType type) {
  using enum Presentation::LwkTooltipPosition;
  using enum Presentation::LwkTooltipContentAnchor;
  // Measured from the middle of the list, so the tooltip opens towards it. With away at (-3, 2)
  // the target is up on the left, and the tooltip goes below it and expands to the right.
  const Vector2 away = target->Object().Position().XY() - scrollRectTransform->WorldBounds().Center();
  const bool centred = type == MonthlyPassTooltipType::LimitBar || std::abs(away.x) < 0.5f;
  const auto anchor = centred ? Center : away.x > 0 ? ExpandToTheLeft : ExpandToTheRight;
  const PassTooltip& words = PassTooltips[static_cast<int>(type)];
  co_await _tooltip->Show(away.y > 0 ? Below : Above, anchor, words.key, words.fallback, target, 0,
                          words.width);
  if (IsDestroyed() || _tooltipTarget.Get() != target.Get()) co_return;  // it has moved on to another target
  // Cleared so that the next tap on the same target is not taken for a repeat.
  _tooltipTarget = nullptr;
  _tooltip->Object().SetActive(false);
  _tooltip->Object().SetParent(tooltipsPoolParent, false);
}

}  // namespace LiveOps
