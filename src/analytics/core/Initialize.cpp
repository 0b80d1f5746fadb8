/*
 * Builds the analytics pipeline once per run: the manager with its three providers, then the
 * trackers and OstrelAnalytics, which take references to the manager or to each other. Events that
 * arrived before there was a manager wait in `Pipeline::CachedEvents` and are replayed as the last
 * step.
 */
#include "analytics/Analytics.h"
#include "analytics/attribution/AppsflyerProvider.h"
#include "analytics/core/Config.h"
#include "analytics/core/Pipeline.h"
#include "analytics/facebook/FacebookProvider.h"
#include "analytics/firebase/FirebaseProvider.h"
#include "analytics/trackers/AppFocusTracker.h"
#include "analytics/trackers/PlaytimeTracker.h"
#include "analytics/trackers/RemoteConfigVariation.h"
#include "analytics/vendor/OstrelAnalytics.h"
#include "engine/objects/ObjectTemplate.h"
#include "platform/crashes/CrashReports.h"

namespace Analytics {

namespace {

void SendCachedEvents(Pipeline& pipeline) {
  if (pipeline.CachedEvents.empty()) return;
  Platform::CrashReports::Current().Log("Anltcs sending cached events");
  // The exchange empties the stored list before the loop, which then walks its own copy, so the
  // parameters can be moved out.
  for (CacheableEventData& event : std::exchange(pipeline.CachedEvents, {})) {
    pipeline.manager->SendEvent(event.Group, event.EventId, event.SelectedProviders, event.IsSampled,
                                std::move(event.Parameters));
  }
}

}  // namespace

void Analytics::Initialize(Quillon::IRemoteConfig& remoteConfig,
                           Quillon::IFirebaseAnalytics& firebaseAnalytics, IFacebookManager& facebookManager,
                           IAppsFlyerManager& appsFlyerManager) {
  Pipeline& pipeline = Pipeline::Current();
  // The manager doubles as the mark that the start has happened: a second call leaves the first
  // providers and trackers in place.
  if (pipeline.manager) return;
  // The order matters: the manager offers an event to the providers in this sequence and with the
  // same parameter list, so Facebook and AppsFlyer see what Firebase has repaired.
  const Manager::Providers providers{
      std::make_shared<FirebaseProvider>(firebaseAnalytics),
      std::make_shared<FacebookProvider>(facebookManager),
      std::make_shared<AppsflyerProvider>(appsFlyerManager, firebaseAnalytics)};
  pipeline.manager = std::make_unique<Manager>(Config::DefaultUserId(), remoteConfig, providers);

  Engine::MakeKept<AutoTrackers::PlaytimeTracker>("Analytics Auto Tracker")
      .InjectDependencies(*pipeline.manager);
  Engine::MakeKept<AppFocusTracker>("Analytics App Focus Tracker").InjectDependencies(*pipeline.manager);
  auto& variation = Engine::MakeKept<RemoteConfigVariation>("Analytics Remote Config Variation");
  variation.Initialize(remoteConfig,
                       [](Text group, Text name, ProviderTypes selected, Parameters parameters) {
                         SendOrCacheEvent(group, name, selected, std::move(parameters));
                       });
  // Needs both the variation tracker and the manager's sampling threshold, hence its place after
  // them.
  pipeline.ostrelAnalytics =
      std::make_shared<OstrelAnalytics>(*QuillonCore::MediatorLocator::CoreMediator(), variation,
                                        remoteConfig, pipeline.manager->DeviceAnalyticSamplingThreshold());

  Platform::CrashReports::Current().Log("Anltcs init");
  SendCachedEvents(pipeline);
}

}  // namespace Analytics
