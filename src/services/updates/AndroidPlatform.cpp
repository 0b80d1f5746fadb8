/*
 * Takes an app update through the store's service, from the check to the installation.
 * CheckForUpdate runs Check, and Announce tells the listeners; HandleAvailableUpdate then starts
 * the download, and TryCompletePendingUpdate installs what was downloaded. The routines share
 * _state and _isUpdateInProgress, which stays set from the check until there is nothing to update,
 * the check fails or the installation begins or ends.
 */
#include "services/updates/AndroidPlatform.h"

#include "engine/base/EnumName.h"
#include "engine/base/Log.h"
#include "engine/flow/Waits.h"
#include "framework/Debug.h"

namespace Quillon::Modules::InAppUpdates::inline Implementations {

using Engine::EnumName;
using Platform::AppUpdateService;
using Platform::AppUpdateStatus;
using Platform::AppUpdateType;
using Platform::UpdateAvailability;

namespace {

std::optional<UpdateState> StateOf(AppUpdateStatus status) {
  if (status == AppUpdateStatus::Canceled) return UpdateState::Cancelled;
  // Matches by name, so a status without a namesake in UpdateState gives an empty result, and
  // AdjustState then keeps the old state.
  return Engine::EnumFromName<UpdateState>(EnumName(status));  // the others have the same names
}

}  // namespace

void AndroidPlatform::CheckForUpdate() {
  if (!_isUpdateInProgress) _owner->StartRoutine(Check());
}

Engine::Routine AndroidPlatform::Check() {
  Debug::Log("[IAU] Checking for update");
  // Set before the first wait, so a second call to CheckForUpdate can't start a parallel check.
  _isUpdateInProgress = true;
  const auto request = AppUpdateService::Current().GetAppUpdateInfo();
  co_await Engine::Until([&] { return request.Done(); });
  if (request.Succeeded()) {
    Announce(request.Result());
    co_return;
  }
  // This is no "there is none", which would end the reminders of a version that is still there.
  Debug::LogError(Engine::TextOf(request.Error()));
  // Cleared so that a later call can check again; the listeners hear nothing.
  _isUpdateInProgress = false;
}

void AndroidPlatform::Announce(const Platform::AppUpdateInfo& info) {
  _updateCheckResult = info;
  Debug::Log("[IAU] Update availability: " + EnumName(info.availability));
  // An update begun earlier is reported as downloaded at once. The flag stays set, which lets
  // TryCompletePendingUpdate install it.
  if (info.availability == UpdateAvailability::DeveloperTriggeredUpdateInProgress) {
    _state = UpdateState::Downloaded;
    OnUpdateDownloaded(_state);
  } else if (info.availability == UpdateAvailability::UpdateAvailable) {
    _state = UpdateState::Available;
    // The flag stays set here too, so no new check starts while the offer is open.
    OnCheckIfUpdateAvailable(true, info.availableVersionCode);
  } else {
    _isUpdateInProgress = false;
    OnCheckIfUpdateAvailable(false, -1);
  }
}

void AndroidPlatform::HandleAvailableUpdate() {
  // Without a completed check there is no priority to choose by.
  if (!_updateCheckResult) return;
  // With the threshold at 4, priority 4 takes the immediate way and priority 3 the flexible one.
  const bool isUrgent = _updateCheckResult->updatePriority >= ForceUpdateThreshold;
  _owner->StartRoutine(Update(isUrgent ? AppUpdateType::Immediate : AppUpdateType::Flexible));
}

Engine::Routine AndroidPlatform::Update(AppUpdateType type) {
  const auto request = AppUpdateService::Current().StartUpdate(type);
  while (true) {
    _downloadProgress = request->downloadProgress;
    AdjustState(request->status);
    // Tested after the progress and status are read, so the final values are recorded before the
    // loop ends.
    if (request->isDone) break;
    co_await Engine::NextFrame();
  }
  // A flexible update is only downloaded at this point; Complete installs it later. An immediate
  // one includes the installation, so success is announced as applied.
  if (type == AppUpdateType::Flexible) {
    OnUpdateDownloaded(_state);
  } else if (_state == UpdateState::Installed) {
    _isUpdateInProgress = false;
    OnUpdateApplied();
  }
}

void AndroidPlatform::AdjustState(AppUpdateStatus status) {
  const UpdateState state = StateOf(status).value_or(_state);
  // exchange stores the new state and returns the old one, so the log gets a line only when the
  // state changes, not every frame.
  if (std::exchange(_state, state) != state) Debug::Log("[IAU] Update state changed to: " + EnumName(state));
}

bool AndroidPlatform::TryCompletePendingUpdate() {
  // The flag also covers a check or a download still running, so the answer rests on it alone and
  // not on _state.
  if (!_isUpdateInProgress) return false;
  _owner->StartRoutine(Complete());
  return true;
}

Engine::Routine AndroidPlatform::Complete() {
  const auto request = AppUpdateService::Current().CompleteUpdate();
  // Cleared before the wait, so a second TryCompletePendingUpdate meanwhile returns false instead
  // of installing twice.
  _isUpdateInProgress = false;
  co_await Engine::Until([&] { return request.Done(); });
  AdjustState(request.Succeeded() ? AppUpdateStatus::Installed : AppUpdateStatus::Failed);
  if (request.Succeeded()) {
    OnUpdateApplied();
  } else {
    Debug::LogError("Update failed with error: " + Engine::TextOf(request.Error()));
  }
}

std::string AndroidPlatform::GetAppUpdateInfo() const {
  if (!_updateCheckResult) return "Availability: N/A \nLatest version: N/A";
  return Engine::Text::Format("Availability: {0} \nLatest version: {1}",
                              EnumName(_updateCheckResult->availability),
                              _updateCheckResult->availableVersionCode);
}

}  // namespace Quillon::Modules::InAppUpdates::inline Implementations
