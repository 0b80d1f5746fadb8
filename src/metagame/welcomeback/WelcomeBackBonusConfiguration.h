#pragma once

#include <string>
#include <vector>

#include "engine/draw/Image.h"
#include "engine/objects/ObjectTemplate.h"
#include "metagame/config/IRemoteConfigurable.h"
#include "metagame/rewards/BaseReward.h"

namespace Metagame {

// The remote record: who gets the gift, and when.
struct WelcomeBackBonusData {
  bool enabled = true;
  int activeDaysBeforeInactivity = 3;
  int inactivityThresholdInHours = 72;
  int claimBonusEveryXDays = 7;
  bool setUserEngagementAfterClaiming = false;
  std::string userEngagementAfterClaiming = "Reactivated";
  int keepUserEngagementForXLevels = 25;
};
BOOST_DESCRIBE_STRUCT(WelcomeBackBonusData, (),
                      (enabled, activeDaysBeforeInactivity, inactivityThresholdInHours, claimBonusEveryXDays,
                       setUserEngagementAfterClaiming, userEngagementAfterClaiming,
                       keepUserEngagementForXLevels))

struct WelcomeBackBonusReward {
  BaseReward reward;
  bool useDefaultPrefab = true;
  Engine::Image customIcon;  // without the default view; none: the reward's own
  std::string customAmountText;
};
BOOST_DESCRIBE_STRUCT(WelcomeBackBonusReward, (), (reward, useDefaultPrefab, customIcon, customAmountText))

// A designer record: the gift for a player who comes back.
struct WelcomeBackBonusConfiguration final : IRemoteConfigurable {
  static constexpr const char* RcKey = "LWK_welcome_back_bonus";

  Engine::ObjectTemplate panelPrefab;  // carries a WelcomeBackBonusPanel
  std::vector<WelcomeBackBonusReward> welcomeBackBonusRewards;
  WelcomeBackBonusData welcomeBackBonusData;

  void UpdateFromRemoteConfig() override;
};
BOOST_DESCRIBE_STRUCT(WelcomeBackBonusConfiguration, (),
                      (panelPrefab, welcomeBackBonusRewards, welcomeBackBonusData))

}  // namespace Metagame
