/*
 * Shows one of the day's gifts as a row of rewards with a claim button. The state passed to
 * SetState decides the colours, the width, the icons and whether the button answers. A tap claims
 * at once when the gift is free; otherwise ShowRewarded plays a video first and claims when it
 * succeeds. If no video can be had, the row goes into the searching state and hands over a
 * callback that tries the video again.
 */
#include "liveops/daily/DailyRewardWithRewardedVideo.h"

#include <array>

#include "ads/RewardedVideoManager.h"
#include "engine/ui/Layout.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/time/AppTime.h"
#include "presentation/localization/LocalizationController.h"

namespace LiveOps {

using Metagame::InventoryManager;

namespace {

struct RewardRowLayout {
  float scale, spacing;
};
constexpr std::array<RewardRowLayout, 5> RowLayoutsByCount{
    {{1, 0}, {1, 0}, {0.75f, 5}, {0.6f, 2}, {0.45f, 5}}};
constexpr float RowRewardSize = 170;

}  // namespace

void DailyRewardWithRewardedVideo::Setup(int dayNumber, const Metagame::Rewards& rewards,
                                         DailyRewardState state) {
  using Self = DailyRewardWithRewardedVideo;
  Brisoka::Localization::Core::LocalizationController::OnLocalizationUpdateEvent().AddOnce(
      this, &Self::OnLanguageChange);
  claimButton->onClick.AddOnce(this, &Self::OnClickClaim);
  ADailyReward::Setup(dayNumber, rewards, state);
}

void DailyRewardWithRewardedVideo::SetState(DailyRewardState state) {
  // Stored first, because IsNext below reads it.
  _state = state;
  const bool searching = state == DailyRewardState::Searching, claimed = state == DailyRewardState::Claimed;
  claimButton->Object().SetActive(!claimed);
  claimButton->interactable = IsNext();
  claimedMarker->SetActive(claimed);
  disabledMarker->SetActive(state == DailyRewardState::Inactive);
  // The ad and loading icons exclude each other, and a free gift shows neither.
  adIcon->SetActive(!searching && !IsFree());
  loadingIcon->SetActive(searching && !IsFree());
  backgroundImage->color = IsNext() ? highlightColor : normalColor;
  Need<Engine::Rectangle>().SetWidth(IsNext() ? highlightWidth : normalWidth);
}

void DailyRewardWithRewardedVideo::SetRewards(const Metagame::Rewards& rewards) {
  // Views are built just once. Later calls refresh the stored pairs, so the list must be emptied
  // before other rewards can be shown.
  if (_dailyRewardItems.empty()) MakeRewardViews(rewards);
  for (const auto& [view, reward] : _dailyRewardItems) {
    view->SetupView(reward);
    view->SetTextMaterial(_state == DailyRewardState::Highlight ? highlightTextMaterial : normalTextMaterial);
  }
}

// By size, not by scale: the row's layout then closes the gaps.
void DailyRewardWithRewardedVideo::MakeRewardViews(const Metagame::Rewards& rewards) {
  // One to five rewards are required: with none, the index wraps round to a huge number and at()
  // throws, as it does for six.
  const RewardRowLayout row = RowLayoutsByCount.at(rewards.size() - 1);
  rewardsParent->Need<Engine::HorizontalLayout>().spacing = row.spacing;
  for (const Metagame::BaseReward& reward : rewards) {
    const bool unlimited = reward.RewardContents.at(0).ItemIdToReward->IsUnlimited;
    auto& view = Engine::Instantiate<Screens::RewardView>(
        unlimited ? InventoryManager::Current()->GetRewardViewPrefabFor(reward) : dailyRewardItemPrefab,
        rewardsParent);
    view.Need<Engine::Rectangle>().SetSize(Engine::Vector2{RowRewardSize, RowRewardSize} * row.scale);
    _dailyRewardItems.emplace_back(view, reward);
  }
}

void DailyRewardWithRewardedVideo::GiveRewardViews(Engine::SceneObject& parent) {
  Metagame::Rewards rewards;
  // The exchange empties the list before SetRewards runs, which makes it build fresh views. The
  // old ones now belong to the new parent and are no longer refreshed here.
  for (const auto& [view, reward] : std::exchange(_dailyRewardItems, {})) {
    view->Object().SetParent(&parent, false);
    rewards.push_back(reward);
  }
  SetRewards(rewards);
}

void DailyRewardWithRewardedVideo::OnLanguageChange() {
  for (const auto& [view, reward] : _dailyRewardItems)
    view->SetAmountOnLanguageChange(InventoryManager::Current()->GetAmountForRewardFormattedText(reward));
}

// The claim counts for the moment of the tap, even when the video ends after midnight.
void DailyRewardWithRewardedVideo::OnClickClaim() {
  const std::int64_t now = Metagame::AppTime::Get().CurrentDateTicks();
  IsFree() ? ClaimAction(now) : ShowRewarded(now);
}

void DailyRewardWithRewardedVideo::ShowRewarded(std::int64_t ticks) {
  if (!IsNext()) return;  // the day has turned during the search
  // Set before the video starts and lifted again when it is cancelled or not available.
  SetShouldWaitForUpdates(true);
  claimButton->interactable = false;
  const Engine::Callback<> onCancelled(this, [this] {
    claimButton->interactable = true;
    SetShouldWaitForUpdates(false);
  });
  Ads::RewardedVideoManager::ShowRewardedVideo(
      {this, [this, ticks] { ClaimAction(ticks); }}, onCancelled, RewardedVideoOrigin, {}, {},
      {this, &DailyRewardWithRewardedVideo::RewardedNotAvailable}, false);
}

void DailyRewardWithRewardedVideo::RewardedNotAvailable() {
  SetShouldWaitForUpdates(false);
  // Searching still counts as next, so the retry passes the check in ShowRewarded unless the state
  // has changed meanwhile.
  SetState(DailyRewardState::Searching);
  const std::int64_t now = Metagame::AppTime::Get().CurrentDateTicks();
  NoRewardedAvailableAction(Engine::Callback<>(this, [this, now] { ShowRewarded(now); }));
}

}  // namespace LiveOps
