/*
 * Lets the controller run where neither the mock nor the Android platform applies: a check raises
 * no event, so no version is saved, and the unchanging state brings no reminder.
 */
#pragma once

#include "services/updates/IPlatform.h"

namespace Quillon::Modules::InAppUpdates::inline Implementations {

class UnsupportedPlatform final : public IPlatform {
 public:
  float DownloadProgress() const override { return 0; }
  UpdateState State() const override { return UpdateState::NotAvailable; }
  std::string GetAppUpdateInfo() const override { return "Platform not supported."; }
  void CheckForUpdate() override {}
  void HandleAvailableUpdate() override {}
  bool TryCompletePendingUpdate() override { return false; }
};

}  // namespace Quillon::Modules::InAppUpdates::inline Implementations
