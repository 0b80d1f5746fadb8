#pragma once

#include <memory>
#include <string>

#include "ads/wrappers/RewardedAd.h"

namespace Metagame {
struct RewardedVideoConfig;
}

namespace Ads {

struct RewardedVideoRequest {
  Engine::Callback<> onRewardUser, onAdCancelled;
  std::string origin;
  Engine::Callback<> onPreShowRewarded;
  Engine::Callback<bool> onAdClosed;
  Engine::Callback<> onNotAvailable;
  bool shouldShowMessage = true;
};

// The game's sound, messages and rules around a rewarded video.
class ARewardedVideoBehaviour : public Engine::Mortal {
 public:
  virtual void ShowRewardedVideo(const RewardedVideoRequest& request) = 0;
  virtual bool IsRewardedVideoAllowedByRules() const;  // switched on, and the player far enough

  const std::string& Origin() const { return _origin; }
  static bool IsRewardedIsAvailable();
  static bool AdsRewardedIsNull();

 protected:
  using Action = Engine::Callback<>;

  explicit ARewardedVideoBehaviour(std::shared_ptr<const Metagame::RewardedVideoConfig> config)
      : _config(std::move(config)) {}

  // The action, then the sound comes back.
  static Action WithSoundRestored(Action action);
  // With the sound off meanwhile. False: there is none, and the sound is back.
  bool TryShow(const RewardedVideoRequest& request, RewardedAd::CallbackActions actions);
  static void ShowNoVideoMessage(Action onConfirm);

 private:
  std::shared_ptr<const Metagame::RewardedVideoConfig> _config;
  std::string _origin;
};

}  // namespace Ads
