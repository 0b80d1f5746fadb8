/*
 * Leads the player through a break within a level. ShowInterstitialMidGamePanel opens either the
 * countdown or the choice of VIP; both lead to ShowInterstitial, whose callback GiveReward books
 * the reward, and the claim button then calls EndBreak. A player who has VIP after the offer goes
 * straight to EndBreak, without video or reward. Initialize must come first, because the reward is
 * taken from there and not from the config passed on showing.
 */
#include "play/panels/InterstitialMidGamePanel.h"

#include "ads/InterstitialMediator.h"
#include "ads/VipHelper.h"
#include "engine/flow/Waits.h"
#include "metagame/DataManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "store/vip/Vip.h"

namespace Play {

using Metagame::DataManager;

void InterstitialMidGamePanel::OnCreate() {
  PanelWithBackground::OnCreate();
  skipButton->onClick.Add(this, [this] {
    // Otherwise the countdown would run on and ask for a second interstitial at zero.
    StopAllRoutines();
    ShowInterstitial();
  });
  watchAdButton->onClick.Add(this, &InterstitialMidGamePanel::ShowInterstitial);
  vipButton->onClick.Add(this, &InterstitialMidGamePanel::OfferVip);
  claimButton->onClick.Add(this, &InterstitialMidGamePanel::EndBreak);
}

void InterstitialMidGamePanel::Initialize(const Ads::InterstitialMidGameConfig& config) {
  _reward = config.reward;
  // Starting at the limit makes the very first break due for the choice, if that is enabled.
  _shownTimes = config.interstitialMidGameData.vipOrAdPopupCooldownTimes;
}

void InterstitialMidGamePanel::ShowInterstitialMidGamePanel(const Ads::InterstitialMidGameConfig& config) {
  DataManager::Get()->ManualRestartTransition();

  // A reward without contents is shown as 0; only the first content is shown.
  const int amount = _reward.RewardContents.empty() ? 0 : _reward.RewardContents.front().RewardAmount;
  timerRewardIcon->image = rewardIcon->image = config.rewardIcon;
  timerRewardAmount->text = rewardAmount->text = std::to_string(amount);

  const Ads::InterstitialMidGameData& rules = config.interstitialMidGameData;
  // With a limit of 2 the count goes from 2 to 3 and offers the choice, then starts again at 0:
  // two countdowns follow, at 1 and 2, before the next choice. The increment stands first so that
  // breaks count even while the choice is disabled.
  const bool offersVip = ++_shownTimes > rules.vipOrAdPopupCooldownTimes && rules.vipOrAdPopupEnabled;
  if (offersVip) _shownTimes = 0;
  ShowOnly(offersVip ? vipOrAdParent : timerParent);
  countdownText->SetText(std::to_string(rules.countdownInSeconds));
  // Nothing can be tapped until the panel has opened; the callback below unlocks the buttons and
  // only then starts the countdown.
  SetChoosable(false);
  ShowPanel(-1, true, {this, [this, offersVip, seconds = rules.countdownInSeconds] {
                         SetChoosable(true);
                         if (!offersVip) StartRoutine(CountDown(seconds));
                       }});
}

void InterstitialMidGamePanel::ShowOnly(const Engine::Ref<Engine::SceneObject>& part) {
  for (const auto& one : {timerParent, vipOrAdParent, rewardParent})
    one->SetActive(one == part);
}

void InterstitialMidGamePanel::SetChoosable(bool choosable) {
  // The claim button is left out, so it still works after ShowInterstitial has locked the others.
  skipButton->interactable = watchAdButton->interactable = vipButton->interactable = choosable;
}

Engine::Routine InterstitialMidGamePanel::CountDown(int seconds) {
  // From 3 the text goes to 2, 1 and 0, a second apart, and then the video starts. With 0 or less
  // it starts at once.
  while (seconds >= 1) {
    co_await Engine::RealSeconds(1);
    countdownText->SetText(std::to_string(--seconds));
  }
  ShowInterstitial();
}

void InterstitialMidGamePanel::OfferVip() {
  SetChoosable(false);
  const Engine::Callback<> onClosed(this, &InterstitialMidGamePanel::OnVipOfferClosed);
  // If no offer could be shown nobody would report its closing, and the buttons would stay locked;
  // so it is reported here.
  if (!Store::Vip::Instance()->TryShowFullVipPopup(InterstitialEventName, true, onClosed)) onClosed();
}

void InterstitialMidGamePanel::OnVipOfferClosed() {
  Ads::VipHelper::IsVipActive() ? EndBreak() : SetChoosable(true);
}

void InterstitialMidGamePanel::ShowInterstitial() {
  SetChoosable(false);
  Ads::InterstitialMediator::ShowInterstitial({this, &InterstitialMidGamePanel::GiveReward},
                                              InterstitialEventName, 1.f);
}

void InterstitialMidGamePanel::GiveReward() {
  // The coins are announced later, in EndBreak.
  DataManager::Get()->UpdateUserInventoryFromReward(_reward, false);
  ShowOnly(rewardParent);
  for (const auto& particles : claimParticles)
    particles->Play();
}

void InterstitialMidGamePanel::EndBreak() {
  for (const auto& particles : claimParticles)
    particles->Stop();
  // No flight will tell of them.
  DataManager::Get()->InvokeItemChangedEvent(Metagame::ConstantsLWK::COINS_KEY);
  DataManager::Get()->ManualContinueGame();
  HidePanel();
}

}  // namespace Play
