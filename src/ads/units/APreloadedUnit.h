/*
 * Declares the part that preloaded full-screen units have in common. A derived unit describes
 * itself with a Kind, passes its client creators in FullscreenCtorData and supplies
 * CreateFastUnit. The timers handler calls back into RequestAd, while load results go to the
 * metrics tracker, from which ReportShow takes its numbers.
 */
#pragma once

#include "ads/units/AFullscreenUnit.h"
#include "ads/units/AdMetricsTracker.h"
#include "ads/units/AdTimersHandler.h"

namespace Ads {

// Contract is the client type of the derived unit. The constructor below turns both creators into
// ones that return IFullscreenAdClient.
template <class Contract>
struct FullscreenCtorData {
  ClientCreation<Contract> ClientCreator, FastClientCreator;  // the second may be empty
  CoreMediator Mediator;
  // Seconds between a failure and the next request; at 0 or less no retry timer is made.
  float TryAgainTimeInSeconds = 0;
  Engine::Callback<> DefaultOnShowAction, DefaultOnCloseAction;
  bool ShouldSendMetricsEvent = false;
};

// Keeps one full-screen advertisement ready: it loads at once, after every show and, a while later, after
// every failure. When none is ready it falls back on a fast one, if it has an id for that.
class APreloadedUnit : public AFullscreenUnit, public IAdTimesReporter, public IFastAdHandler {
 public:
  std::string CurrentMediationAdapterClassName() const override { return _currentAdapter; }
  // Zero makes AdTimersHandler leave out the refresh timer.
  float RefreshTimeInSeconds() const final { return 0; }
  float TryAgainTimeInSeconds() const final { return _tryAgainTime; }
  const AdTimersHandler& Timers() const override { return _timers; }
  const TimeTracker& LoadTimes() const { return _metricsTracker.TimeTracker(); }

  bool CanShowFastAd() const override { return bool(_fastClientCreator); }
  // This and the adapter name below are filled in only when a fast advertisement is requested
  // while TestDevice is enabled; until then they are empty.
  std::string FastAdUnitId() const override { return _fastAdUnitId; }
  std::string LastFastAdAdapterName() const override { return _lastFastAdAdapterName; }

  bool Show(CallbackActions callbacks) override;
  bool ShowFastAd(CallbackActions callbacks) override;
  void RequestAd() override;
  void DestroyAdUnit() override;

 protected:
  struct Kind {
    const char* name;
    AdvertisementType type;
    const char* word;  // "interstitial", in keys and logs
    // Must not be empty, because the AdMetricsTracker constructor throws for an empty key.
    const char* metricsKey;
    AdMetricsTracker::Report sendMetrics;
  };

  template <class Contract>
  APreloadedUnit(const Kind& kind, const FullscreenCtorData<Contract>& data)
      : AFullscreenUnit(kind.name, kind.type, data.Mediator, data.ClientCreator, data.DefaultOnShowAction,
                        data.DefaultOnCloseAction),
        _fastClientCreator(data.FastClientCreator),
        _word(kind.word),
        _tryAgainTime(data.TryAgainTimeInSeconds),
        _shouldSendAnalyticEvent(data.ShouldSendMetricsEvent),
        _timers(kind.name, nullptr, *this),
        _metricsTracker(kind.metricsKey, kind.sendMetrics, _tryAgainTime, _shouldSendAnalyticEvent) {}

  // ShowFastAd calls this only after CanShowFastAd, so _fastClientCreator is set by then.
  virtual std::shared_ptr<IFullscreenUnit> CreateFastUnit() const = 0;
  void HandleOnAdLoaded(std::int64_t loadingTime, const std::string& creativeId) override;
  void HandleOnAdFailedToLoad(const std::string& error, std::int64_t loadingTime, bool isNoFill) override;
  void ReportShow() const;

  // An empty std::function stays empty when converted to another std::function type, so
  // CanShowFastAd can rely on this one even though the constructor converts it.
  const ClientCreation<IFullscreenAdClient> _fastClientCreator;

 private:
  void WatchForTesters(const std::shared_ptr<IFullscreenUnit>& fast, CallbackActions& callbacks);

  const std::string _word;
  // Must stay declared before _timers and _metricsTracker: members are initialized in this order,
  // and the handler's constructor already asks TryAgainTimeInSeconds for this value.
  const float _tryAgainTime;
  const bool _shouldSendAnalyticEvent;
  AdTimersHandler _timers;
  AdMetricsTracker _metricsTracker;
  std::string _currentAdapter = "None", _fastAdUnitId, _lastFastAdAdapterName;
};

}  // namespace Ads
