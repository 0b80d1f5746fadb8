#pragma once

#include "engine/draw/Image.h"
#include "engine/objects/ObjectTemplate.h"
#include "metagame/config/IRemoteConfigurable.h"
#include "metagame/rewards/BaseReward.h"

namespace Ads {

struct InterstitialMidGameData {
  bool enabled = false;
  int countdownInSeconds = 3;
  int triggerAfterMinutes = 7;  // of play in one level
  int cooldownLevels = 3;
  bool vipOrAdPopupEnabled = false;
  int vipOrAdPopupCooldownTimes = 5;  // breaks between two offers
};
BOOST_DESCRIBE_STRUCT(InterstitialMidGameData, (),
                      (enabled, countdownInSeconds, triggerAfterMinutes, cooldownLevels, vipOrAdPopupEnabled,
                       vipOrAdPopupCooldownTimes))

// A designer record: the break in a long level. A game derives its own to say when one would disturb.
struct InterstitialMidGameConfig : Metagame::IRemoteConfigurable {
  static constexpr const char* RcKey = "LWK_interstitial_mid_game";

  Engine::ObjectTemplate panel;  // with an IInterstitialMidGamePanel
  InterstitialMidGameData interstitialMidGameData;
  Metagame::BaseReward reward;
  Engine::Image rewardIcon;

  bool Enabled() const { return interstitialMidGameData.enabled; }
  void UpdateFromRemoteConfig() final;
  virtual bool GameplayAllowsInterstitial() const { return true; }
};
BOOST_DESCRIBE_STRUCT(InterstitialMidGameConfig, (), (panel, interstitialMidGameData, reward, rewardIcon))

// Counts down, then asks for the interstitial. Made at the first break, at the top of the scene.
class IInterstitialMidGamePanel {
 public:
  virtual ~IInterstitialMidGamePanel() = default;
  virtual void Initialize(const InterstitialMidGameConfig& config) = 0;
  virtual void ShowInterstitialMidGamePanel(const InterstitialMidGameConfig& config) = 0;
};

}  // namespace Ads
