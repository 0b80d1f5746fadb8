/*
 * Follows the remote config and publishes the variant it assigns. Initialize loads the last known
 * variant and subscribes; each notification starts UpdateVariant, which sets the user property
 * and, if the variant differs from the stored one, saves it and sends an event.
 */
#include "analytics/trackers/RemoteConfigVariation.h"

#include "analytics/trackers/Data.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "engine/storage/Preferences.h"
#include "framework/Debug.h"
#include "framework/IRemoteConfig.h"
#include "platform/crashes/CrashReports.h"
#include "platform/firebase/AnalyticsService.h"

namespace Analytics {

void RemoteConfigVariation::Initialize(Quillon::IRemoteConfig& remoteConfig, SendEvent sendEventAction) {
  _remoteConfig = &remoteConfig;
  _sendEventAction = std::move(sendEventAction);
  // Loaded before following, so that the first update is compared with the variant of the previous
  // run.
  _lastVariant = Engine::Preferences::GetString(DataKey);
  remoteConfig.Follow({this, [this] { UpdateVariant().Detach(); }});
}

Engine::Task<void> RemoteConfigVariation::UpdateVariant() {
  std::string variant = co_await _remoteConfig->GetStringAsync(RemoteConfigKey);
  if (variant.empty()) variant = EventValueDefault;
  Platform::AnalyticsService::Current().SetUserProperty(VariationUserProperty, BuildEventName(variant));
  // The exchange stores the new variant and yields the old one; if they are equal, the event is
  // skipped.
  if (std::exchange(_lastVariant, variant) == variant) co_return;
  Engine::Preferences::SetString(DataKey, variant);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
  // The task runs detached with nobody awaiting it, so a failure to send is logged here.
  try {
    _sendEventAction(AutoTrackers::GroupAutoTracker, BuildEventName(variant),
                     ProviderTypes::Firebase | ProviderTypes::Appsflyer, {});
  } catch (const std::exception& error) {
    Quillon::Debug::LogException(error);
    Platform::CrashReports::Current().LogException(error);
  }
}

}  // namespace Analytics
