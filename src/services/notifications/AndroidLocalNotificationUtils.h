#pragma once

#include "framework/AppDeclination.h"
#include "services/notifications/ILocalNotificationsPlatform.h"

namespace Quillon::Modules::LocalNotifications::inline Platforms {

// What Android says about the permission, and which icons it can be given.
class AndroidLocalNotificationUtils {
 public:
  enum class ResponseType { SwipedAway = 0, Accepted = 1, Denied = 2 };

  static constexpr const char* PermissionStatusPrefsKey = "NotificationPermissionStatus";  // no longer used
  static constexpr const char* PermissionPostNotifications = "android.permission.POST_NOTIFICATIONS";

  static bool IsBelowAndroid13();  // there nobody is asked
  static enum PermissionStatus PermissionStatus();
  static void RequestPermission(Engine::Callback<ResponseType> onResponse);
  static std::string GetIconId(const std::string& checkingIconId, const std::string& defaultIconId,
                               const std::vector<NotificationTextures>& listToCheck);
};

}  // namespace Quillon::Modules::LocalNotifications::inline Platforms
