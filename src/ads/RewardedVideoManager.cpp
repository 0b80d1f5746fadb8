#include "ads/RewardedVideoManager.h"

#include "engine/base/Run.h"

namespace Ads {

namespace {

bool& Available() {
  static Engine::RunLocal<bool> available;
  return *available;
}

}  // namespace

bool RewardedVideoManager::IsRewardedAvailable() {
  return Available();
}

void RewardedVideoManager::ShowRewardedVideo(Engine::Callback<> onRewardUser, Engine::Callback<>,
                                             const std::string&, Engine::Callback<> onPreShowRewarded,
                                             Engine::Callback<bool> onAdClosed,
                                             Engine::Callback<> onNotAvailable, bool) {
  if (!IsRewardedAvailable()) {
    onNotAvailable();
    return;
  }
  onPreShowRewarded();
  onRewardUser();
  onAdClosed(false);
}

void RewardedVideoManager::Pretend(bool available) {
  Available() = available;
}

}  // namespace Ads
