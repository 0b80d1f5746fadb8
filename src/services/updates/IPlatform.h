#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "engine/base/Describe.h"

namespace Quillon::Modules::InAppUpdates {

enum class UpdateState {
  NotAvailable = 0,
  Available = 1,
  Downloading = 2,
  Downloaded = 3,
  Installing = 4,
  Installed = 5,
  Pending = 6,
  Cancelled = 7,
  Failed = 8,
};
BOOST_DESCRIBE_ENUM(UpdateState, NotAvailable, Available, Downloading, Downloaded, Installing, Installed,
                    Pending, Cancelled, Failed)

// The store's side of updates.
class IPlatform {
 public:
  virtual ~IPlatform() = default;

  Engine::CallbackList<bool, int>
      OnCheckIfUpdateAvailable;                          // with the version, or -1; not for a failed check
  Engine::CallbackList<UpdateState> OnUpdateDownloaded;  // however the download has ended
  Engine::CallbackList<> OnUpdateApplied;

  virtual float DownloadProgress() const = 0;  // 0 to 1
  virtual UpdateState State() const = 0;
  virtual std::string GetAppUpdateInfo() const = 0;  // for testers
  virtual void CheckForUpdate() = 0;
  virtual void HandleAvailableUpdate() = 0;
  virtual bool TryCompletePendingUpdate() = 0;  // whether there was one to install
};

}  // namespace Quillon::Modules::InAppUpdates
