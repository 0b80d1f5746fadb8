#pragma once

#include <functional>

#include "ads/units/AAdUnit.h"

namespace Ads {

template <class Contract>
using ClientCreation = std::function<std::shared_ptr<Contract>()>;

// What regular and fast full-screen units share: a new client for every load, and the course of one show.
class AFullscreenUnit : public AAdUnit, public virtual IFullscreenUnit {
 public:
  AFullscreenUnit(std::string name, AdvertisementType type, CoreMediator mediator,
                  ClientCreation<IFullscreenAdClient> clientCreator, Engine::Callback<> defaultOnShowAction,
                  Engine::Callback<> defaultOnCloseAction);

  bool IsLoaded() const override { return _client && Fullscreen().IsLoaded(); }
  void GiveUpShow() override;
  void DestroyAdUnit() override;

 protected:
  void Listen(IAdClient& client) override;
  void StopListening(IAdClient& client) override;
  void Retire(std::shared_ptr<IAdClient> client) override;
  void ShowLoadedAd();
  // With the callbacks of the show that ends: the caller may begin another one from inside them.
  virtual void HandleOnAdClosed(const CallbackActions& callbacks) = 0;
  void DecideReward(const CallbackActions& callbacks, bool reportsWatched);

  const ClientCreation<IFullscreenAdClient> _clientCreator;
  const Engine::Callback<> _defaultOnShowAction, _defaultOnCloseAction;
  CallbackActions _callbacks;

 private:
  IFullscreenAdClient& Fullscreen() const { return static_cast<IFullscreenAdClient&>(*_client); }
  void OnClientClosed();
  void DropLateClient();
  void OnUserEarnedReward() {
    _mustRewardUser = true;
    _callbacks.OnRewardEarned();
  }

  // Of a show that ended without a reward: until the next one it may still come.
  Engine::Callback<> _onLateReward;
  std::shared_ptr<IAdClient> _lateClient;
  bool _mustRewardUser = false;
};

}  // namespace Ads
