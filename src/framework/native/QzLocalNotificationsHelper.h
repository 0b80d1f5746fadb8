#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Quillon {

// What only the notifications plug-in's own helper class can tell.
class QzLocalNotificationsHelper {
 public:
  struct SavedNotificationIntent {
    std::int64_t FireTime = 0;  // milliseconds since 1970, UTC
    std::int32_t Id = 0;
    std::string Title, Body;
  };

  static bool AreNotificationsEnabled();
  // The system advises to explain the permission before asking for it again.
  static bool ShouldShowRequestPermissionRationale();
  static std::vector<SavedNotificationIntent> GetSavedNotificationIntents();
};

}  // namespace Quillon
