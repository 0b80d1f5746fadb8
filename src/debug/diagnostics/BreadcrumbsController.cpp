/*
 * Applies two breadcrumb switches, first from the preferences and then whenever the remote
 * configuration is read. A remote record is written to the preferences first and then applied by
 * the same function as at the start, so the stored and the active switches agree.
 */
#include "debug/diagnostics/BreadcrumbsController.h"

#include "engine/storage/Preferences.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/RemoteConfig.h"
#include "platform/crashes/CrashReports.h"

namespace Quillon {

void BreadcrumbsController::BeforeSceneLoad() {
  ApplyStored();
  RemoteConfig::Instance().Follow([] { ApplyRemoteConfigAsync(); });
}

Engine::Task<void> BreadcrumbsController::ApplyRemoteConfigAsync() {
  const auto data = co_await DeserializedRemoteConfigExtensions::DeserializeAsync<BreadcrumbsData>(
      RemoteConfig::Instance(), BreadcrumbsRc, "Breadcrumbs");
  // Without a record the stored switches stay in force.
  if (!data) co_return;
  Engine::Preferences::SetInt(BreadcrumbsEnabled, data->Enabled);
  Engine::Preferences::SetInt(BreadcrumbsOnTopOfLogs, data->AddOnTopOfDebugLog);
  ApplyStored();
}

void BreadcrumbsController::ApplyStored() {
  // One key names both the preference and the crash report's custom key, so a report tells which
  // switches were on.
  const auto apply = [](const char* key, void (*setSwitch)(bool)) {
    // Stored as an integer: the record's bool goes in as 0 or 1, and anything but 0 counts as on.
    const bool on = Engine::Preferences::GetInt(key) != 0;
    setSwitch(on);
    Platform::CrashReports::Current().SetCustomKey(key, Engine::Text::Of(on));
  };
  apply(BreadcrumbsEnabled, Debug::SetBreadcrumbsEnabled);
  apply(BreadcrumbsOnTopOfLogs, Debug::SetBreadcrumbsOnTopOfLogs);
}

}  // namespace Quillon
