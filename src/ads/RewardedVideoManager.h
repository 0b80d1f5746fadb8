#pragma once

#include <string>

#include "engine/base/Callback.h"

namespace Ads {

// Through here the game asks for a video that earns the player something.
class RewardedVideoManager {
 public:
  // Whether one can be shown now. So far none ever is: there is nothing yet to load one from.
  static bool IsRewardedAvailable();

  // `origin`: the placement's name for analytics.
  static void ShowRewardedVideo(Engine::Callback<> onRewardUser, Engine::Callback<> onAdCancelled,
                                const std::string& origin, Engine::Callback<> onPreShowRewarded,
                                Engine::Callback<bool> onAdClosed, Engine::Callback<> onNotAvailable,
                                bool shouldShowMessage);

  // A video that is there at once and is always watched to its end.
  static void Pretend(bool available);
};

}  // namespace Ads
