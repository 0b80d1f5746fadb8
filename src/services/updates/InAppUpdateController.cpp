/*
 * Decides when the player is reminded of a newer store version. The remote configuration starts a
 * platform once, and its events lead on from there: a found version is saved with the date of its
 * detection, the strategy compares the days since then with its table, and a due reminder is
 * passed back to the platform. The version, the date and the strategy's counters live in
 * Preferences, so the count goes on after a restart.
 */
#include "services/updates/InAppUpdateController.h"

#include "core/threading/PlayerPrefsSaver.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Preferences.h"
#include "engine/values/DateTime.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/EventManager.h"
#include "services/updates/InAppUpdateImplFactory.h"

namespace Quillon::Modules::InAppUpdates {

using Engine::Culture;
using Engine::DateTime;
using Engine::Preferences;
using QuillonCore::PlayerPrefs::PlayerPrefsSaver;

void InAppUpdateController::Initialize(IRemoteConfig& remoteConfig) {
  _remoteConfig = &remoteConfig;
  remoteConfig.Follow({this, [this] { ApplyRemoteConfigAsync().Detach(); }});
}

Engine::Task<void> InAppUpdateController::ApplyRemoteConfigAsync() {
  const auto read = co_await DeserializedRemoteConfigExtensions::DeserializeAsync<InAppUpdateConfigData>(
      *_remoteConfig, RemoteConfigKey, "IAU");
  const InAppUpdateConfigData config = read.value_or(InAppUpdateConfigData());
  // A later configuration finds _platform set and changes only the status; new DaysToShow values
  // are not taken up then. Start() comes before Ready is set, so whoever sees Ready can use
  // StorePlatform().
  if (config.ShouldInitialize && !_platform) Start(config.DaysToShow);
  SetStatus(config.ShouldInitialize ? ModuleStatus::Ready : ModuleStatus::Disabled);
}

void InAppUpdateController::Start(std::vector<int> daysToShow) {
  _inAppUpdateStrategy = InAppUpdateStrategy(std::move(daysToShow));
  _inAppUpdateStrategy.SetupData();
  _platform = InAppUpdateImplFactory::CreateImplementation(*this);
  // The listeners are added before CheckForUpdate(), since an answer that came earlier would reach
  // nobody.
  _platform->OnUpdateApplied.Add(this, &InAppUpdateController::DeleteData);
  _platform->OnCheckIfUpdateAvailable.Add(this, &InAppUpdateController::OnCheckIfUpdateAvailable);
  _platform->OnUpdateDownloaded.Add(this, &InAppUpdateController::OnUpdateDownloaded);
  _platform->CheckForUpdate();
}

IPlatform& InAppUpdateController::StorePlatform() const {
  if (!_platform) throw Engine::InvalidOperationError("InAppUpdates is not initialized.");
  return *_platform;
}

void InAppUpdateController::OnCheckIfUpdateAvailable(bool isAvailable, int newVersion) {
  if (!isAvailable) return DeleteData();
  // With no stored version the default equals newVersion, so nothing is deleted. With 41 stored
  // and 42 found, the old date and counters go, and SaveData() starts the count of days over.
  if (Preferences::GetInt(LastCheckedVersionKey, newVersion) < newVersion) DeleteData();
  SaveData(newVersion);
  RemindIfDue();
}

void InAppUpdateController::RemindIfDue() {
  if (_inAppUpdateStrategy.TryShowPopup(DaysSinceDetected().value_or(0))) _platform->HandleAvailableUpdate();
}

void InAppUpdateController::HurryReminders(bool on) {
  _hurriedReminders.Stop();
  // Back to the real clock first, so switching off also undoes the hurried one.
  _timeProvider = std::make_unique<SystemDateTimeProvider>();
  if (!on) return;
  _timeProvider = std::make_unique<GraduallyIncreasingTimeProvider>();
  _hurriedReminders = StartRoutine(KeepReminding());
}

Engine::Routine InAppUpdateController::KeepReminding() {
  using enum UpdateState;
  while (true) {
    co_await Engine::RealSeconds(1);
    const UpdateState state = _platform->State();
    // In other states, such as Downloading or Downloaded, no reminder comes, as the update is
    // already under way.
    if (state == Available || state == Cancelled || state == Failed) RemindIfDue();
  }
}

void InAppUpdateController::OnUpdateDownloaded(UpdateState state) {
  if (state != UpdateState::Downloaded) return;
  const Distraction install(this, &InAppUpdateController::TryCompletePendingUpdate,
                            "TryCompletePendingUpdate");
  EventManager::Instance().DequeueDistraction(install);
  EventManager::Instance().EnqueueDistraction(install, DistractionPriority);
}

std::optional<int> InAppUpdateController::DaysSinceDetected() const {
  const auto detected =
      DateTime::TryParse(Preferences::GetString(LastUpdateDetectedDateKey), Culture::Invariant());
  const DateTime now = _timeProvider->Now();
  if (!detected || detected->ToUniversalTime() > now) return std::nullopt;  // by a clock that was wrong
  return (now - detected->ToUniversalTime()).Days();
}

void InAppUpdateController::SaveData(int version) {
  Preferences::SetInt(LastCheckedVersionKey, version);
  // A date that still counts is kept, so repeated checks of the same version don't push the
  // reminders back.
  if (!DaysSinceDetected())
    Preferences::SetString(LastUpdateDetectedDateKey, _timeProvider->Now().ToString("o"));
  _inAppUpdateStrategy.SetupData();
  PlayerPrefsSaver::Save();
}

void InAppUpdateController::DeleteData() {
  Preferences::Delete(LastUpdateDetectedDateKey);
  Preferences::Delete(LastCheckedVersionKey);
  _inAppUpdateStrategy.DeleteData();
  PlayerPrefsSaver::Save();
}

}  // namespace Quillon::Modules::InAppUpdates
