#pragma once

#include "ads/rewarded/ARewardedVideoBehaviour.h"
#include "engine/objects/Ref.h"
#include "engine/values/DateTime.h"

namespace Metagame {
class AppTime;
struct ReviveRewardedVideoConfig;
}  // namespace Metagame

namespace Ads {

// In a game that lives on purchases: only so many rewards in a period, which begins with its first request.
class RewardedVideoIAPBehaviour final : public ARewardedVideoBehaviour {
 public:
  static constexpr const char* SAVE_KEY = "REWARDED_SAVE_KEY_REVIVE";

  struct RewardedSaveInfo {
    Engine::DateTime LastDateRewardedWasSeen;  // the start of the period; the earliest date: none
    int NumberOfRewardedsForReviveShown = 0;
  };

  RewardedVideoIAPBehaviour(std::shared_ptr<const Metagame::ReviveRewardedVideoConfig> config,
                            Metagame::AppTime& appTime);

  void ShowRewardedVideo(const RewardedVideoRequest& request) override;
  bool IsRewardedVideoAllowedByRules() const override;

 private:
  bool CheckTryingToWatchVideoInDefinedHourSpan() const;
  void Reward(const Action& onRewardUser);
  void Save() const;

  std::shared_ptr<const Metagame::ReviveRewardedVideoConfig> _limits;
  Engine::Ref<Metagame::AppTime> _appTime;
  RewardedSaveInfo _period;
};
BOOST_DESCRIBE_STRUCT(RewardedVideoIAPBehaviour::RewardedSaveInfo, (),
                      (LastDateRewardedWasSeen, NumberOfRewardedsForReviveShown))

}  // namespace Ads
