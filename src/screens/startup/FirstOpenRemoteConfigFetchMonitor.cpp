/*
 * Holds the start-up on a first launch with network until the remote config is fetched. Initialize
 * raises waitsForFetch and starts the wait in the background; CanProceedToGameplay only reads the
 * flag, so it can be polled. The flag falls with the first of these: a status already past
 * fetching, the fetched event, the timeout or an exception.
 */
#include "screens/startup/FirstOpenRemoteConfigFetchMonitor.h"

#include "ads/tracking/AttManager.h"
#include "engine/base/Device.h"
#include "engine/base/EnumName.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Format.h"
#include "framework/RemoteConfig.h"

namespace Screens {

using Engine::Log;
using Engine::Text::Format;
using Quillon::RemoteConfigStatus;

namespace {

Engine::RunLocal<bool> waitsForFetch;

// An error has to lower the flag too, or the start-up would wait forever.
void GiveUpWaiting(std::exception_ptr error) {
  Log::Error("CanProceedToGameplay: Exception happened with message " + Engine::TextOf(error));
  *waitsForFetch = false;
}

// The clock starts only once the tracking question is answered, so the time a player takes for it
// doesn't count. The timeout of 10000 ms becomes 10 seconds.
Engine::Task<void> SetupTimeoutAsync() {
  co_await Engine::Until([] { return Ads::AttManager::Instance().IsAttAnswered(); });
  Log::Info("CanProceedToGameplay SetupTimeoutAsync");
  co_await Engine::RealSeconds(FirstOpenRemoteConfigFetchMonitor::Timeout / 1000.0);
  Log::Info("CanProceedToGameplay SetupTimeoutAsync TimeoutElapsed");
  *waitsForFetch = false;
}

Engine::Task<void> WaitForRemoteConfigFetched() {
  auto& remote = Quillon::RemoteConfig::Instance();
  Log::Info(Format("CanProceedToGameplay WaitForRemoteConfigFetched RemoteConfig Status: {0}",
                   Engine::EnumName(remote.Status())));
  co_await remote.IsReadyAsync();
  Log::Info(
      Format("CanProceedToGameplay WaitForRemoteConfigFetched RemoteConfig Status after defaults: {0}, "
             "ATT is answered: {1}",
             Engine::EnumName(remote.Status()), Ads::AttManager::Instance().IsAttAnswered()));
  // Relies on the order of RemoteConfigStatus: any value after Fetching ends the wait here,
  // without a timeout.
  if (remote.Status() > RemoteConfigStatus::Fetching) {
    *waitsForFetch = false;
    co_return;
  }
  remote.OnConfigFetched.Add([] {
    Log::Info("CanProceedToGameplay Remote config fetched");
    *waitsForFetch = false;
  });
  // Runs alongside the event above; whichever comes second just sets the flag to false again.
  co_await SetupTimeoutAsync();
}

}  // namespace

void FirstOpenRemoteConfigFetchMonitor::Initialize() {
  Log::Info("CanProceedToGameplay Initialize");
  const bool isFirstLaunch = !Engine::Preferences::Has(FirstLaunchKey);
  Log::Info(Format("CanProceedToGameplay Initialize is first launch: {0}", isFirstLaunch));
  if (!isFirstLaunch) return;
  // Only the presence of the key counts, not the 0. It is written before the network check, so a
  // first launch offline also counts as the first, and the next one doesn't wait.
  Engine::Preferences::SetInt(FirstLaunchKey, 0);
  if (!Engine::Device::HasNetwork()) return;
  *waitsForFetch = true;
  // The flag is raised before the task starts, because the task may lower it again without
  // waiting.
  WaitForRemoteConfigFetched().Detach(GiveUpWaiting);
}

bool FirstOpenRemoteConfigFetchMonitor::CanProceedToGameplay() {
  return !*waitsForFetch;
}

}  // namespace Screens
