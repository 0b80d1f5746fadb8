/*
 * Declares the panel that shows the pass as a scrolling ladder, with the state that claims,
 * tooltips and refreshes share. The controller sets the animation flags and asks for an update;
 * the rows report claims and ask for scrolling or a tooltip. Work that has to wait runs as tasks,
 * and the refreshing ones take a cancellation token so that a running climb can be stopped.
 */
#pragma once

#include <vector>

#include "engine/flow/Task.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Group.h"
#include "engine/ui/ScrollView.h"
#include "liveops/views/ChallengeMainPanel.h"

namespace Metagame {
class IRewardView;
}
namespace Presentation {
class LwkTooltipWithPointer;
}

namespace LiveOps {

class MonthlyPassBonusPrizeView;
class MonthlyPassController;
class MonthlyPassLimitBar;
class MonthlyPassProgressBar;
struct MonthlyPassReward;
class MonthlyPassRewardPanel;
class MonthlyPassTierView;
class MonthlyPassTutorial;
class MonthlyPassVipButton;

// The numeric value is the index into PassTooltips, so adding or reordering values needs the same
// change in that table.
enum class MonthlyPassTooltipType {
  LimitBar,
  BaseReward,
  VipRewardReachedAndLocked,
  VipRewardNotReachedAndLocked,
  VipRewardNotReachedAndUnlocked,
};

// The ladder. It keeps showing where the player stood until it is opened, and then climbs what they have won.
// One source file a topic: building and refreshing, what the player taps.
class MonthlyPassViewMain final : public ChallengeMainPanel {
 public:
  // Sent to analytics as the kind of claim; reports that group by these words would split if one
  // were changed.
  static constexpr const char *NormalRewardClaimedType = "normal", *VipRewardClaimedType = "vip",
                              *FinalRewardClaimedType = "final";

  Engine::ObjectTemplate tierViewPrefab, bonusViewPrefab, tooltipPrefab;
  Engine::Ref<MonthlyPassTierView> firstElement;  // in the list already, since the tutorial points at it
  Engine::Ref<Engine::Rectangle> content, headerRectTransform, scrollRectTransform;
  Engine::Ref<Engine::ScrollView> scrollRect;
  Engine::Ref<Engine::Button> infoButton;
  Engine::Ref<Engine::Group> blocker;
  Engine::Ref<Engine::SceneObject> tooltipsPoolParent;
  Engine::Ref<MonthlyPassRewardPanel> rewardPanel;
  Engine::Ref<MonthlyPassProgressBar> progressBar;
  Engine::Ref<MonthlyPassVipButton> vipButton;
  Engine::Ref<MonthlyPassLimitBar> limitBar;
  Engine::Ref<MonthlyPassTutorial> tutorial;
  // Starting values: the code that builds the panel sets both anew to suit its artwork.
  int phoneContentHeight = 377, tabletContentHeight = 444;  // of the header

  // --- for the controller ---
  void SetWillAnimate(bool willAnimate) { _willAnimate = willAnimate; }
  void SetRemoveLocksAnimation(bool remove) { _removeLocksAnimation = remove; }
  void UpdateView();
  void CancelIfAnimating();  // and closes at once
  void DebugCloseOnReset() { CancelIfAnimating(); }

  // --- for the rows ---
  void OnClaimReward(int tierIndex, const MonthlyPassReward& reward, bool isVip,
                     const Metagame::IRewardView& rewardView);
  void OnClaimBonusReward(const MonthlyPassReward& bonusReward);
  void ScrollTo(int index, bool animate);
  void ShowTooltip(Engine::Rectangle& target, MonthlyPassTooltipType type);

  void OnBackButtonPressed() override;

 protected:
  void OnAfterInitialize() override;
  void OnBeforeShow() override;
  // Detached because the hook returns void and cannot wait; the task may go on after the hook has
  // returned.
  void OnAfterShow() override { RunTutorialAndRefresh().Detach(); }
  void OnBeforeClose() override;

 private:
  MonthlyPassController& Pass() const;
  void CreateEntries();
  void AppendRow(Engine::Component& row);
  void UpdateAmounts();
  Engine::Task<void> RunTutorialAndRefresh();
  void SetInTutorial(bool inTutorial);
  void ShowVip();

  void StartRefresh();
  Engine::Task<void> UpdateViewAsync(Engine::CancellationToken token);
  Engine::Task<void> Climb(bool animate, Engine::CancellationToken token);
  Engine::Task<void> Await(Engine::Tween motion, Engine::CancellationToken token);
  Engine::Tween RemoveLocks();
  Engine::Tween SetupTopContent(bool animate);

  // Takes the reward by value, since the coroutine may outlive the reference its caller was given.
  Engine::Task<void> OpenChest(MonthlyPassReward reward);
  void LetFlyAtClose(const Metagame::Rewards& rewards);
  Engine::Task<void> RunTooltip(Engine::Ref<Engine::Rectangle> target, MonthlyPassTooltipType type);

  std::vector<Engine::Ref<MonthlyPassTierView>> _entries;
  Engine::Ref<MonthlyPassBonusPrizeView> _bonusPrizeView;
  Engine::Ref<Presentation::LwkTooltipWithPointer> _tooltip;
  // Whose tooltip is being shown, or null. A waiting RunTooltip compares it with its own target to
  // learn whether it may still hide the shared tooltip.
  Engine::Ref<Engine::Rectangle> _tooltipTarget;
  int _currentInProgressTier = 0, _currentStars = 0;  // as they are shown
  // While _isInTutorial is set, ShowTooltip ignores requests.
  bool _willAnimate = false, _removeLocksAnimation = false, _isInTutorial = false;
  bool _isRefreshing = false, _refreshAgain = false;
  Engine::CancellationSource _cancellationTokenSource;  // of the running refresh
  Engine::Tween _motion;
};

}  // namespace LiveOps
