#pragma once

#include <memory>

#include "engine/base/Describe.h"
#include "engine/flow/Task.h"

namespace Platform {

enum class UpdateAvailability {
  Unknown,
  UpdateNotAvailable,
  UpdateAvailable,
  DeveloperTriggeredUpdateInProgress
};
BOOST_DESCRIBE_ENUM(UpdateAvailability, Unknown, UpdateNotAvailable, UpdateAvailable,
                    DeveloperTriggeredUpdateInProgress)

enum class AppUpdateStatus {
  Unknown,
  Pending,
  Downloading,
  Downloaded,
  Installing,
  Installed,
  Failed,
  Canceled
};
BOOST_DESCRIBE_ENUM(AppUpdateStatus, Unknown, Pending, Downloading, Downloaded, Installing, Installed, Failed,
                    Canceled)

enum class AppUpdateType {
  Flexible,   // downloads while the game goes on, and waits to be installed
  Immediate,  // downloads and installs
};

struct AppUpdateInfo {
  UpdateAvailability availability = UpdateAvailability::Unknown;
  int availableVersionCode = 0;
  int updatePriority = 0;  // 0 to 5, as the publisher has set it
};

// An update on its way; the store keeps it up to date.
struct AppUpdateRequest {
  bool isDone = false;
  float downloadProgress = 0;
  AppUpdateStatus status = AppUpdateStatus::Unknown;
};

// The store's app, asked for newer versions of the game.
class AppUpdateService {
 public:
  static AppUpdateService& Current();

  virtual ~AppUpdateService() = default;
  virtual Engine::Task<AppUpdateInfo> GetAppUpdateInfo() = 0;
  // The store asks the player first.
  virtual std::shared_ptr<const AppUpdateRequest> StartUpdate(AppUpdateType type) = 0;
  // Installs what was downloaded. On a phone success restarts the game.
  virtual Engine::Task<void> CompleteUpdate() = 0;
};

}  // namespace Platform
