/*
 * Passes the game's requests for rewarded videos to one behaviour object, which is chosen by the
 * monetization strategy at the first use and then kept. A strategy changed after that doesn't
 * replace it. Availability is asked of a static function and needs no behaviour, so it can be
 * queried without a choice being made.
 */
#include "ads/RewardedVideoManager.h"

#include "ads/rewarded/RewardedVideoADBehaviour.h"
#include "ads/rewarded/RewardedVideoIAPBehaviour.h"
#include "engine/base/Run.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/RewardedVideoConfig.h"
#include "metagame/time/AppTime.h"

namespace Ads {

static std::unique_ptr<ARewardedVideoBehaviour> ChooseRewardedBehaviour() {
  const Metagame::GameConfiguration& game = Metagame::GameConfiguration::Get();
  if (game.MonetizationStrategy == Metagame::MonetizationStrategy::AD)
    return std::make_unique<RewardedVideoADBehaviour>(game.RewardedVideoConfig.Get());
  // The error surfaces at the first call that needs the behaviour, not when the game starts.
  if (game.MonetizationStrategy != Metagame::MonetizationStrategy::IAP)
    throw Engine::InvalidOperationError("The game's monetization strategy knows no rewarded videos.");
  auto limited =
      std::dynamic_pointer_cast<Metagame::ReviveRewardedVideoConfig>(game.RewardedVideoConfig.Get());
  // The cast gives null for another type of configuration and for a missing one alike, so both end
  // here.
  if (!limited) throw Engine::Error("rewardedVideoConfig is not ReviveRewardedVideoConfig");
  return std::make_unique<RewardedVideoIAPBehaviour>(std::move(limited), Metagame::AppTime::Get());
}

Engine::CallbackList<>& RewardedVideoManager::OnWillTryToShowRewardedVideoEvent() {
  static Engine::RunLocal<Engine::CallbackList<>> listeners;
  return *listeners;
}

ARewardedVideoBehaviour& RewardedVideoManager::RewardedVideoBehaviour() {
  static Engine::RunLocal<std::unique_ptr<ARewardedVideoBehaviour>> behaviour;
  // If the choice throws, the pointer stays empty and the next call tries again.
  if (!*behaviour) *behaviour = ChooseRewardedBehaviour();
  return **behaviour;
}

bool RewardedVideoManager::IsRewardedAvailable() {
  return ARewardedVideoBehaviour::IsRewardedIsAvailable();
}

bool RewardedVideoManager::IsRewardedVideoAllowedByRules() {
  return RewardedVideoBehaviour().IsRewardedVideoAllowedByRules();
}

std::string RewardedVideoManager::Origin() {
  return RewardedVideoBehaviour().Origin();
}

void RewardedVideoManager::ShowRewardedVideo(Action onRewardUser, Action onAdCancelled,
                                             const std::string& origin, Action onPreShowRewarded,
                                             Engine::Callback<bool> onAdClosed, Action onNotAvailable,
                                             bool shouldShowMessage) {
  // Listeners hear of the request before the behaviour is even chosen, so also of one that ends up
  // showing nothing.
  OnWillTryToShowRewardedVideoEvent()();
  // The braces fill the request by position: the order has to follow its members.
  RewardedVideoBehaviour().ShowRewardedVideo({onRewardUser, onAdCancelled, origin, onPreShowRewarded,
                                              onAdClosed, onNotAvailable, shouldShowMessage});
}

}  // namespace Ads
