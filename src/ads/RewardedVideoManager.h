#pragma once

#include <string>

#include "engine/base/Callback.h"

namespace Ads {

class ARewardedVideoBehaviour;

// Through here the game asks for a video that earns the player something.
class RewardedVideoManager {
 public:
  using Action = Engine::Callback<>;

  static Engine::CallbackList<>& OnWillTryToShowRewardedVideoEvent();  // at the start of every request
  // By the game's strategy, chosen at the first use.
  static ARewardedVideoBehaviour& RewardedVideoBehaviour();

  static bool IsRewardedAvailable();            // one is loaded
  static bool IsRewardedVideoAllowedByRules();  // one may be offered
  static std::string Origin();                  // of the last request that got as far as showing

  // One of the first two runs, once; after a message that there is no video, the second with its button.
  // `origin`: the placement's name for analytics. A game that lives on purchases ignores the last three.
  static void ShowRewardedVideo(Action onRewardUser, Action onAdCancelled, const std::string& origin,
                                Action onPreShowRewarded = {}, Engine::Callback<bool> onAdClosed = {},
                                Action onNotAvailable = {}, bool shouldShowMessage = true);
};

}  // namespace Ads
