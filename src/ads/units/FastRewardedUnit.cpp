/*
 * Adds the rewarded events and the reward decision to the course that AFastUnit gives a show.
 * AnnounceClose runs after the client has closed and settles whether the user is paid.
 */
#include "ads/units/FastRewardedUnit.h"

#include "framework/EventManager.h"

namespace Ads {

std::shared_ptr<IRewardedUnit> FastRewardedUnit::Create(ClientCreation<IFullscreenAdClient> clientCreator,
                                                        CoreMediator mediator,
                                                        Engine::Callback<> defaultOnShowAction,
                                                        Engine::Callback<> defaultOnCloseAction) {
  return std::make_shared<FastRewardedUnit>("FastRewardedUnit", AdvertisementType::FastRewarded, mediator,
                                            clientCreator, defaultOnShowAction, defaultOnCloseAction);
}

void FastRewardedUnit::BeforeShow() {
  Quillon::EventManager::Instance().EmitRewardedVideoReady();
}

void FastRewardedUnit::HandleOnAdOpening() {
  AFastUnit::HandleOnAdOpening();
  Quillon::EventManager::Instance().EmitImpressionFastRewardedVideo();
}

void FastRewardedUnit::AnnounceClose(const CallbackActions& callbacks) {
  callbacks.OnAdClosed(true);
  // Comes after OnAdClosed, so the caller hears of the close before OnRewardUser or OnAdCancelled.
  // False keeps the watched event out of analytics.
  DecideReward(callbacks, false);
  Report(Event::Close);
}

}  // namespace Ads
