/*
 * Declares the base of banner units: the client and the times come in through BannerCtorData, and
 * a timers handler works beside the unit, which it knows as an IAdTimesReporter. A derived class
 * supplies its custom key and its impression event, and calls Begin when it is complete.
 */
#pragma once

#include <optional>

#include "ads/units/AAdUnit.h"
#include "ads/units/AdTimersHandler.h"

namespace Ads {

template <class Contract>
struct BannerCtorData {
  std::shared_ptr<Contract> Client;
  CoreMediator Mediator;
  float RefreshTimeInSeconds = 0, TryAgainTimeInSeconds = 0;
};

// Keeps one banner loaded, hidden until it is asked for.
class ABannerUnit : public AAdUnit, public virtual IBannerUnit, public IAdTimesReporter {
 public:
  // A later failure does not unset it, since nothing clears the size.
  bool IsLoaded() const override { return _sizeInPixels.has_value(); }  // from the first load on
  bool CurrentlyVisible() const override { return _currentlyVisible; }
  Engine::Vector2 AdSizeInPixels() const override { return _sizeInPixels.value_or(Engine::Vector2()); }
  Engine::Vector2 AdSizeInDp() const override;
  // Final, so the answer is the same while a derived class is still being built.
  float RefreshTimeInSeconds() const final { return _refreshTime; }
  float TryAgainTimeInSeconds() const final { return _tryAgainTime; }
  const AdTimersHandler& Timers() const override { return _timers; }

  void SetPositionToTop() override;
  void SetPositionToBottom() override;
  bool SetVisibility(bool setToVisible) override;
  void RequestAd() override;
  void DestroyAdUnit() override;

 protected:
  ABannerUnit(const std::string& name, AdvertisementType type, const BannerCtorData<IBannerAdClient>& data);

  // Not for this class's own constructor: a load may call LastLoadCustomKey, which is pure virtual
  // until the derived class exists.
  void Begin();  // once the whole unit stands
  virtual const char* LastLoadCustomKey() const = 0;
  virtual void EmitImpression() const = 0;
  void HandleOnAdLoaded(std::int64_t loadingTime, const std::string& creativeId) override;
  void HandleOnAdFailedToLoad(const std::string& error, std::int64_t loadingTime, bool isNoFill) override;

  // Must stay declared before _timers: members are built in this order, and the handler receives
  // the unit, whose times have to be set by then.
  const float _refreshTime, _tryAgainTime;
  AdTimersHandler _timers;

 private:
  void RaiseShownWhenSeen() const;
  // The cast is unchecked, so _client must not be null and any client adopted later must be a
  // banner client too.
  IBannerAdClient& Banner() const { return static_cast<IBannerAdClient&>(*_client); }

  std::optional<Engine::Vector2> _sizeInPixels;
  bool _currentlyVisible = false;
};

}  // namespace Ads
