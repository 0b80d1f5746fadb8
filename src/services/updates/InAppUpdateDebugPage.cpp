/*
 * Builds a debug page that follows an update from check to download to installation. Its first
 * buttons depend on the platform's state when the page opens; later ones are added by the
 * platform's events. The page reaches the platform through the controller, and reads the last
 * version from the Preferences key that the controller writes.
 */
#include "services/updates/InAppUpdateDebugPage.h"

#include "engine/base/EnumName.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Format.h"
#include "services/updates/InAppUpdateController.h"
#include "services/updates/MockPlatform.h"

namespace Quillon::Modules::InAppUpdates {

namespace {

IPlatform& StoreSide() {
  return InAppUpdateController::Instance()->StorePlatform();
}

int LastCheckedVersion() {
  return Engine::Preferences::GetInt(InAppUpdateController::LastCheckedVersionKey);
}

}  // namespace

void InAppUpdateDebugPage::OnStart() {
  const auto module = InAppUpdateController::Instance();
  // StorePlatform() throws while no platform exists, so the page stops here unless the module is
  // Ready.
  if (!module || module->Status() != ModuleStatus::Ready) {
    AddText("InAppUpdates is not initialized.", "");
    return;
  }
  AddText("Last Checked Version", [] { return std::to_string(LastCheckedVersion()); });
  AddText("Days Since New Ver. Detected", [] {
    const auto days = InAppUpdateController::Instance()->DaysSinceDetected();
    return days ? std::to_string(*days) : "Never";
  });
  StoreSide().State() == UpdateState::Available ? AddDownloadButton() : AddCheckButton();
  // A download that ended before the page opened is seen only in the state; a later one is heard
  // through the event.
  if (StoreSide().State() == UpdateState::Downloaded) {
    AddCompleteButton();
  } else {
    StoreSide().OnUpdateDownloaded.Add(this, [this](UpdateState state) {
      if (state == UpdateState::Downloaded) AddCompleteButton();
    });
  }
  AddText("Current update state", [] { return Engine::EnumName(StoreSide().State()); });
  AddLongText("Info about update", [] { return StoreSide().GetAppUpdateInfo(); });
  AddToggle("A Day Every 5 Seconds", module->AreRemindersHurried(),
            [](bool on) { InAppUpdateController::Instance()->HurryReminders(on); });
}

void InAppUpdateDebugPage::AddCheckButton() {
  StoreSide().OnCheckIfUpdateAvailable.Add(this, [this](bool isAvailable, int) {
    // A repeated check must not add a second button.
    if (isAvailable && !_downloadButton) AddDownloadButton();
  });
  if (auto* mock = dynamic_cast<MockPlatform*>(&StoreSide())) {
    // One above the last version makes the controller take the fake for newer: after 5 comes 6,
    // and the days start over.
    AddButton("Create fake update",
              [mock] { mock->GenerateFakeUpdate("available", LastCheckedVersion() + 1); });
  } else {
    AddButton("Check for update", [] { StoreSide().CheckForUpdate(); });
  }
}

void InAppUpdateDebugPage::AddDownloadButton() {
  _downloadButton = AddButton<&InAppUpdateDebugPage::Download>("Download Update");
}

void InAppUpdateDebugPage::AddCompleteButton() {
  AddButton("Complete Update", [] { StoreSide().TryCompletePendingUpdate(); });
}

void InAppUpdateDebugPage::Download() {
  // Disabled first, so a second tap can't start another download.
  _downloadButton->Button->interactable = false;
  StoreSide().HandleAvailableUpdate();
  if (_downloadProgress) return;
  _downloadProgress = AddText("Download Progress", [] {
    // The platform gives a fraction: 0.3 shows as 30.0 %.
    return Engine::Text::Format("{0:0.0} %", 100 * StoreSide().DownloadProgress());
  });
}

}  // namespace Quillon::Modules::InAppUpdates
