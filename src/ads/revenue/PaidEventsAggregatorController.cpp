/*
 * Passes paid events to a list of aggregators and adjusts that list when the remote configuration
 * is followed. The list starts with the Firebase aggregator, which no setting removes. Each
 * configuration is read asynchronously; Apply then adds or removes the three optional aggregators
 * and hands the record to all that remain. Until a first record has been applied, events reach
 * only the Firebase aggregator.
 */
#include "ads/revenue/PaidEventsAggregatorController.h"

#include <algorithm>

#include "ads/revenue/FacebookPaidEventsAggregator.h"
#include "ads/revenue/FirebasePaidEventsAggregator.h"
#include "ads/revenue/InterstitialBasedLtvSender.h"
#include "ads/revenue/LightweightInterstitialBasedPaidEventsAggregator.h"
#include "core/utilities/TypeNames.h"
#include "engine/storage/AssetForms.h"
#include "engine/storage/Files.h"
#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"

namespace Ads::PaidEvents {

PaidEventsAggregatorController::PaidEventsAggregatorController(Quillon::IRemoteConfig& remoteConfig,
                                                               Quillon::IFirebaseAnalytics& firebaseAnalytics,
                                                               Analytics::IFacebookManager& facebookManager)
    : _remoteConfig(remoteConfig),
      _firebaseAnalytics(firebaseAnalytics),
      _facebookManager(facebookManager),
      _aggregators{std::make_shared<FirebasePaidEventsAggregator>()} {
  // Done in the body, when all members exist, since the callback uses them. Nobody waits for the
  // task, hence the detaching.
  remoteConfig.Follow({this, [this] { ApplyConfigurationAsync(*this).Detach(); }});
}

void PaidEventsAggregatorController::AggregateEvent(std::int64_t valueMicros, QZAdType adType,
                                                    const std::string& adapterClassName) {
  for (const auto& aggregator : _aggregators)
    aggregator->AggregateEvent(valueMicros, adType, adapterClassName);
}

// Static, with the reference passed by value, so the coroutine keeps its own copy across the wait
// and does not lean on a this pointer.
Engine::Task<void> PaidEventsAggregatorController::ApplyConfigurationAsync(
    Engine::Ref<PaidEventsAggregatorController> controller) {
  const auto record =
      co_await Quillon::DeserializedRemoteConfigExtensions::DeserializeAsync<RemoteConfigData>(
          controller->_remoteConfig, RemoteConfigData::KeyName, "LTV");
  // The controller may be gone once the record has been read, so it is tested after the wait.
  // Without a record the default settings are applied.
  if (controller) controller->Apply(record.value_or(RemoteConfigData()));
}

template <class Aggregator, class... Arguments>
void PaidEventsAggregatorController::Keep(bool isEnabled, Arguments&&... arguments) {
  // Aggregators are told apart by their type. As one is added only when none of its type is found,
  // the list holds at most one of each.
  const auto entry = std::ranges::find_if(
      _aggregators, [](const auto& one) { return dynamic_cast<Aggregator*>(one.get()) != nullptr; });
  // Nothing to do when the wish matches the list: wanted and present, or unwanted and absent. An
  // aggregator that stays keeps the numbers it holds in memory.
  if (isEnabled == (entry != _aggregators.end())) return;

  const std::string name = QuillonCore::Utilities::ShortTypeName<Aggregator>();
  if (isEnabled) {
    Quillon::Debug::Log("[LTV] PaidEventsAggregatorController registering " + name +
                        " because settings allow it");
    // The constructor runs only on registration, and this is where both interstitial aggregators
    // read their stored numbers.
    _aggregators.push_back(std::make_shared<Aggregator>(std::forward<Arguments>(arguments)...));
  } else {
    Quillon::Debug::Log("[LTV] PaidEventsAggregatorController removing " + name +
                        " because settings do not allow it");
    _aggregators.erase(entry);
  }
}

void PaidEventsAggregatorController::Apply(const RemoteConfigData& data) {
  using enum PaidEventAggregatorType;
  const auto isEnabled = [&](PaidEventAggregatorType type) {
    // Counting makes a type that is listed twice the same as one listed once.
    return std::ranges::count(data.EnabledAggregators, type) > 0;
  };
  Keep<FacebookPaidEventsAggregator>(isEnabled(FacebookIap), _facebookManager, _firebaseAnalytics);
  Keep<LightweightInterstitialBasedPaidEventsAggregator>(isEnabled(Inter25), _firebaseAnalytics,
                                                         data.Inter25ToFacebook ? &_facebookManager : nullptr,
                                                         Engine::Files::PersistentFolder());
  Keep<InterstitialBasedLtvSender>(isEnabled(InterLtv), _firebaseAnalytics);
  // Comes after the list is settled, so that a new aggregator has its thresholds before the next
  // event. Those of the interstitial aggregators start at 0, which would let the first
  // interstitial trigger a report.
  for (const auto& aggregator : _aggregators)
    aggregator->UpdateConfiguration(data);
}

}  // namespace Ads::PaidEvents
