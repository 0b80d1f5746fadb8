#pragma once

#include "ads/midgame/InterstitialMidGameConfig.h"
#include "engine/draw/ParticleEmitter.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "presentation/common/PanelWithBackground.h"

namespace Play {

// The break in a long level: a countdown or, now and then, the choice of VIP; then an interstitial and a
// small reward. The level stands still meanwhile.
class InterstitialMidGamePanel final : public LoomwickCommon::Panels::PanelWithBackground,
                                       public Ads::IInterstitialMidGamePanel {
 public:
  static constexpr const char* InterstitialEventName = "break_popup";

  Engine::Ref<Engine::SceneObject> timerParent, vipOrAdParent, rewardParent;
  Engine::Ref<Engine::Picture> timerRewardIcon, rewardIcon;
  Engine::Ref<Engine::Label> timerRewardAmount, rewardAmount, countdownText;
  Engine::Ref<Engine::Button> skipButton, watchAdButton, vipButton, claimButton;
  std::vector<Engine::Ref<Engine::ParticleEmitter>> claimParticles;

  void OnCreate() override;
  void Initialize(const Ads::InterstitialMidGameConfig& config) override;
  void ShowInterstitialMidGamePanel(const Ads::InterstitialMidGameConfig& config) override;

 private:
  void ShowOnly(const Engine::Ref<Engine::SceneObject>& part);
  void SetChoosable(bool choosable);
  Engine::Routine CountDown(int seconds);
  void OfferVip();
  void OnVipOfferClosed();
  void ShowInterstitial();
  void GiveReward();
  void EndBreak();

  Metagame::BaseReward _reward;
  int _shownTimes = 0;  // since the last choice
};

}  // namespace Play
