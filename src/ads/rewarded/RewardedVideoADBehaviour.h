#pragma once

#include "ads/rewarded/ARewardedVideoBehaviour.h"

namespace Ads {

// In a game that lives on advertisements: as many videos as the player likes, each step reported.
class RewardedVideoADBehaviour final : public ARewardedVideoBehaviour {
 public:
  explicit RewardedVideoADBehaviour(std::shared_ptr<const Metagame::RewardedVideoConfig> config)
      : ARewardedVideoBehaviour(std::move(config)) {}

  void ShowRewardedVideo(const RewardedVideoRequest& request) override;

 private:
  static void ReportNoVideo(const RewardedVideoRequest& request, const Action& cancel);
};

}  // namespace Ads
