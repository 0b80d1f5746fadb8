/*
 * Declares the owner of the aggregator list: events enter through AggregateEvent, while
 * configuration changes take a private asynchronous path that ends in Apply and may change the
 * list.
 */
#pragma once

#include <memory>

#include "ads/revenue/IPaidEventsAggregator.h"
#include "analytics/facebook/IFacebookManager.h"
#include "engine/objects/Ref.h"
#include "framework/IRemoteConfig.h"
#include "framework/firebase/IFirebaseAnalytics.h"

namespace Ads::PaidEvents {

// Keeps the aggregators that the remote record asks for. One that is switched off leaves its sums stored.
class PaidEventsAggregatorController final : public Engine::Mortal {
 public:
  using List = std::vector<std::shared_ptr<IPaidEventsAggregator>>;

  PaidEventsAggregatorController(Quillon::IRemoteConfig& remoteConfig,
                                 Quillon::IFirebaseAnalytics& firebaseAnalytics,
                                 Analytics::IFacebookManager& facebookManager);

  // This is the live list, which a new configuration may grow or shrink, so do not hold its
  // iterators across one.
  const List& Aggregators() const { return _aggregators; }  // Firebase's is always the first
  void AggregateEvent(std::int64_t valueMicros, QZAdType adType, const std::string& adapterClassName);

 private:
  static Engine::Task<void> ApplyConfigurationAsync(Engine::Ref<PaidEventsAggregatorController> controller);
  void Apply(const RemoteConfigData& data);
  // Defined in the source file, so it can be used only there.
  template <class Aggregator, class... Arguments>
  void Keep(bool isEnabled, Arguments&&... arguments);

  // The three services are borrowed and must outlive the controller, which also lends them to the
  // aggregators.
  Quillon::IRemoteConfig& _remoteConfig;
  Quillon::IFirebaseAnalytics& _firebaseAnalytics;
  Analytics::IFacebookManager& _facebookManager;
  List _aggregators;
};

}  // namespace Ads::PaidEvents
