/*
 * Carries one show of a full-screen advertisement from its start to the decision about the reward.
 * ShowLoadedAd clears the reward flag, the client's reward event sets it, and OnClientClosed hands
 * the show's callbacks to the derived unit, which can pass them to DecideReward. A reward that
 * arrives after the close can still be paid: OnClientClosed keeps its callback, and Retire then
 * holds on to the client.
 */
#include "ads/units/AFullscreenUnit.h"

#include <utility>

#include "analytics/Analytics.h"
#include "framework/EventManager.h"

namespace Ads {

AFullscreenUnit::AFullscreenUnit(std::string name, AdvertisementType type, CoreMediator mediator,
                                 ClientCreation<IFullscreenAdClient> clientCreator,
                                 Engine::Callback<> defaultOnShowAction,
                                 Engine::Callback<> defaultOnCloseAction)
    : AAdUnit(std::move(name), type, mediator),
      _clientCreator(std::move(clientCreator)),
      _defaultOnShowAction(std::move(defaultOnShowAction)),
      _defaultOnCloseAction(std::move(defaultOnCloseAction)) {
  Log("CREATED");
}

void AFullscreenUnit::Listen(IAdClient& client) {
  AAdUnit::Listen(client);
  static_cast<IFullscreenAdClient&>(client).OnAdClosed.Add(this, &AFullscreenUnit::OnClientClosed);
  // A client without a reward event just skips this part. StopListening has to mirror every Add
  // made here, or the unit would go on hearing a client it has let go.
  if (auto* rewarded = dynamic_cast<IRewardedAdClient*>(&client))
    rewarded->OnUserEarnedReward.Add(this, &AFullscreenUnit::OnUserEarnedReward);
}

void AFullscreenUnit::StopListening(IAdClient& client) {
  AAdUnit::StopListening(client);
  static_cast<IFullscreenAdClient&>(client).OnAdClosed.Remove(this, &AFullscreenUnit::OnClientClosed);
  if (auto* rewarded = dynamic_cast<IRewardedAdClient*>(&client))
    rewarded->OnUserEarnedReward.Remove(this, &AFullscreenUnit::OnUserEarnedReward);
}

void AFullscreenUnit::DestroyAdUnit() {
  DropLateClient();
  AAdUnit::DestroyAdUnit();
}

void AFullscreenUnit::DropLateClient() {
  // The member is emptied before Destroy runs, so a nested call finds nothing to destroy twice.
  if (const auto late = std::exchange(_lateClient, nullptr)) late->Destroy();
}

void AFullscreenUnit::Retire(std::shared_ptr<IAdClient> client) {
  auto* rewarded = dynamic_cast<IRewardedAdClient*>(client.get());
  // Taken out even if this client cannot use it, so one unrewarded close lets at most one retired
  // client wait.
  const Engine::Callback<> pay = std::exchange(_onLateReward, nullptr);
  if (!rewarded || !pay) return client->Destroy();
  DropLateClient();
  rewarded->OnUserEarnedReward.Add(this, [this, pay] {
    DropLateClient();
    pay();
  });
  _lateClient = std::move(client);
}

void AFullscreenUnit::GiveUpShow() {
  Log("GIVEN UP");
  OnClientClosed();
}

void AFullscreenUnit::ShowLoadedAd() {
  Log("SHOW");
  DropLateClient();  // from now on a reward is the new show's
  _mustRewardUser = false;
  const auto client = _client;  // it may be replaced before it returns
  client->Show();
}

void AFullscreenUnit::OnClientClosed() {
  const auto kept = weak_from_this().lock();  // what the caller does next may replace this unit
  // Read before the next line empties _callbacks. After an earned reward it is null, and Retire
  // then destroys the client at once.
  _onLateReward = _mustRewardUser ? nullptr : _callbacks.OnRewardEarned;
  HandleOnAdClosed(std::exchange(_callbacks, {}));
}

void AFullscreenUnit::DecideReward(const CallbackActions& callbacks, bool reportsWatched) {
  // Read and cleared in one step: a second call for the same show would take the cancelled branch.
  if (!std::exchange(_mustRewardUser, false)) {
    Log("USER CANCELLED. Do NOT Reward User");
    callbacks.OnAdCancelled();
    Quillon::EventManager::Instance().EmitRewardCancelled();
    return;
  }
  Log("REWARD USER");
  callbacks.OnRewardUser();
  if (reportsWatched) Analytics::Analytics::SendRewardedAdWatched();
  Quillon::EventManager::Instance().EmitRewardUser();
}

}  // namespace Ads
