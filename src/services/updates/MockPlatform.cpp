/*
 * Plays a store's part with timed routines that run on the owner: a check, then a download. One
 * flag spans the whole sequence from the check until the update is installed, and only a check
 * that finds nothing clears it sooner.
 */
#include "services/updates/MockPlatform.h"

#include "engine/flow/Waits.h"
#include "engine/values/Format.h"

namespace Quillon::Modules::InAppUpdates::inline Implementations {

void MockPlatform::GenerateFakeUpdate(std::string availability, int version) {
  _fakeUpdateResult = {std::move(availability), version};
  CheckForUpdate();
}

void MockPlatform::CheckForUpdate() {
  // While a check or an update is open, another check does nothing.
  if (!std::exchange(_isUpdateInProgress, true)) _owner->StartRoutine(Check());
}

Engine::Routine MockPlatform::Check() {
  co_await Engine::RealSeconds(0.5);
  // Copied after the wait, so a fake made during it still counts.
  _updateResult = _fakeUpdateResult;
  if (_updateResult.UpdateAvailability == "available") {
    _state = UpdateState::Available;
    OnCheckIfUpdateAvailable(true, _updateResult.Version);
  } else if (_updateResult.UpdateAvailability == "downloaded") {
    _state = UpdateState::Downloaded;
    OnUpdateDownloaded(_state);
  } else {
    _isUpdateInProgress = false;
    OnCheckIfUpdateAvailable(false, -1);
  }
}

Engine::Routine MockPlatform::Download() {
  constexpr int steps = 10;
  _downloadProgress = 0;
  _state = UpdateState::Downloading;
  co_await Engine::RealSeconds(1);
  for (int step = 1; step <= steps; ++step) {
    co_await Engine::RealSeconds(0.5);
    // The cast keeps the division fractional: step 3 gives 0.3, not 0.
    _downloadProgress = float(step) / steps;
  }
  _state = UpdateState::Downloaded;
  OnUpdateDownloaded(_state);
}

bool MockPlatform::TryCompletePendingUpdate() {
  // With no check or update open there is nothing to complete, hence false.
  if (!std::exchange(_isUpdateInProgress, false)) return false;
  _state = UpdateState::Installed;
  OnUpdateApplied();
  return true;
}

std::string MockPlatform::GetAppUpdateInfo() const {
  return Engine::Text::Format("Availability: {0}\nVersion to download: {1}", _updateResult.UpdateAvailability,
                              _updateResult.Version);
}

}  // namespace Quillon::Modules::InAppUpdates::inline Implementations
