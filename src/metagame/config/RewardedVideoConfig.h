#pragma once

#include "engine/base/Describe.h"
#include "metagame/config/IRemoteConfigurable.h"

namespace Metagame {

// A designer record: whether, and from which level on, videos are offered for rewards.
struct RewardedVideoConfig {
  virtual ~RewardedVideoConfig() = default;
  bool Enabled = true;
  int StartingLevel = 200;
};
BOOST_DESCRIBE_STRUCT(RewardedVideoConfig, (), (Enabled, StartingLevel))

// The form of a game that lives on purchases: only so many videos in a period.
struct ReviveRewardedVideoConfig : RewardedVideoConfig, IRemoteConfigurable {
  static constexpr const char* ReviveRewardedVideoRcKey = "LWK_revive_rewarded_video";

  int AmountPerPeriod = 5;
  int PeriodDurationInMinutes = 120;

  void UpdateFromRemoteConfig() override;
};
BOOST_DESCRIBE_STRUCT(ReviveRewardedVideoConfig, (RewardedVideoConfig),
                      (AmountPerPeriod, PeriodDurationInMinutes))

}  // namespace Metagame
