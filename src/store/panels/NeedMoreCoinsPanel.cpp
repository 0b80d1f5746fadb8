/*
 * Offers coins for rewarded videos while the allowance lasts. Each earned video is counted, pays
 * its coins into the inventory and leaves a reward in a cache. Closing the panel hides it and then
 * has the cached rewards animated on the menu or results screen. The buttons are off from the
 * click until the reward's animation has ended or the ad manager's other callback runs.
 */
#include "store/panels/NeedMoreCoinsPanel.h"

#include <utility>

#include "ads/RewardedVideoManager.h"
#include "engine/base/Device.h"
#include "engine/motion/Moves.h"
#include "metagame/DataManager.h"
#include "metagame/ILoomwickView.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/time/AppTime.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Store {

using Metagame::AppTime;
using Presentation::RewardsScreenOrigin;

namespace {
constexpr float WonCoinsRise = 100, WonCoinsSeconds = 1;
}

void NeedMoreCoinsPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  closeButton->onClick.Add(this, &NeedMoreCoinsPanel::OnClosePanel);
  claimNowButton->onClick.Add(this, &NeedMoreCoinsPanel::ShowRewardedVideo);
  _allowance.Load();
}

void NeedMoreCoinsPanel::EnablePanel(StoreOpenOrigin origin) {
  // Without a network, or with the allowance used up, the panel doesn't open and nothing is
  // changed.
  if (!Engine::Device::HasNetwork()) return;
  if (_allowance.IsUsedUp(AppTime::Get().CurrentMoment())) return;

  const std::string amount = std::to_string(needMoreCoinsRewardAmount->intValue);
  coinsAmountTMP->SetText(amount);
  coinsRewardAmount->SetText("+" + amount);
  coinsRewardViewParent->SetActive(false);
  SetButtonsInteractable(true);
  ShowPanel();
  // Set after ShowPanel, which ends a closing still under way together with its callback;
  // AnimateCachedRewards must then still find the earlier origin.
  _origin = origin;
  _ban.Add();
}

void NeedMoreCoinsPanel::ShowRewardedVideo() {
  SetButtonsInteractable(false);
  // The period starts with the click on its first video, before the video is shown; later clicks
  // within it leave it as it is.
  _allowance.BeginPeriodIfNone(AppTime::Get().CurrentMoment());
  Ads::RewardedVideoManager::ShowRewardedVideo({this, [this] { StartRoutine(Reward()); }},
                                               {this, [this] { SetButtonsInteractable(true); }},
                                               OriginForAnalytics);
}

Engine::Routine NeedMoreCoinsPanel::Reward() {
  // Count and coins reach the disk together.
  _allowance.CountVideo();
  // Cached for the animation after closing. The inventory gets its coins right below, so they
  // don't depend on that animation.
  _cachedRewards.push_back(
      Metagame::BaseReward::Of(Metagame::ConstantsLWK::COINS_KEY, needMoreCoinsRewardAmount->intValue));
  Metagame::DataManager::Get()->UpdateUserInventoryFromReward(_cachedRewards.back(), false);

  Presentation::LwkAudioManager::Get()->ClaimDailyGift();
  // The last reward left the view raised, so it is put back before it shows again.
  coinsRewardViewParent->SetLocalPosition({});
  coinsRewardViewParent->SetActive(true);
  co_await Engine::MoveLocalY(*coinsRewardViewParent, WonCoinsRise, WonCoinsSeconds).Unscaled().Ended();
  coinsRewardViewParent->SetActive(false);

  SetButtonsInteractable(true);
  // With ten videos per period, the tenth takes the count from 9 to 10 and closes the panel. If
  // the period has run out meanwhile, the allowance isn't used up and the panel stays open.
  if (_allowance.IsUsedUp(AppTime::Get().CurrentMoment())) OnClosePanel();
}

void NeedMoreCoinsPanel::SetButtonsInteractable(bool interactable) {
  closeButton->SetInteractable(interactable);
  claimNowButton->SetInteractable(interactable);
}

void NeedMoreCoinsPanel::OnClosePanel() {
  _ban.Remove();
  // The animation is the hide callback, so the rewards don't play until the panel is gone.
  HidePanel({this, &NeedMoreCoinsPanel::AnimateCachedRewards});
}

void NeedMoreCoinsPanel::AnimateCachedRewards() {
  // The cache is emptied before the origin is tested. Rewards earned from another origin are
  // therefore not animated at all, rather than turning up at a later closing.
  const Metagame::Rewards rewards = std::exchange(_cachedRewards, {});
  const bool atHome = _origin == StoreOpenOrigin::Menu;
  if (rewards.empty() || (!atHome && _origin != StoreOpenOrigin::ResultsScreen)) return;
  Metagame::DataManager::Get()
      ->View()
      ->AnimateRewards(rewards, atHome ? RewardsScreenOrigin::Home : RewardsScreenOrigin::Results)
      .Detach();
}

}  // namespace Store
