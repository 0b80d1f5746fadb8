/*
 * Turns what Android says about notifications into the module's own terms. Below Android 13 the
 * system's switch decides; from there on the runtime permission counts, and it can be asked for.
 * Icon ids are checked against a list before use.
 */
#include "services/notifications/AndroidLocalNotificationUtils.h"

#include <algorithm>

#include "framework/native/NativeAndroid.h"
#include "framework/native/QzLocalNotificationsHelper.h"
#include "platform/notifications/PermissionService.h"

namespace Quillon::Modules::LocalNotifications::inline Platforms {

using Platform::PermissionService;

// The version is an API level: 32 gives true, 33 gives false.
bool AndroidLocalNotificationUtils::IsBelowAndroid13() {
  constexpr int android13 = 33;
  return NativeAndroid::GetDeviceOsVersion() < android13;
}

// Below Android 13 the result is never NotRequested. From there on a grant wins; otherwise
// Android's rationale flag, which it raises after a refusal, tells Denied from NotRequested.
PermissionStatus AndroidLocalNotificationUtils::PermissionStatus() {
  using enum Modules::LocalNotifications::PermissionStatus;
  if (IsBelowAndroid13()) return QzLocalNotificationsHelper::AreNotificationsEnabled() ? Allowed : Denied;
  if (PermissionService::Current().IsGranted(PermissionPostNotifications)) return Allowed;
  return QzLocalNotificationsHelper::ShouldShowRequestPermissionRationale() ? Denied : NotRequested;
}

void AndroidLocalNotificationUtils::RequestPermission(Engine::Callback<ResponseType> onResponse) {
  using Reply = PermissionService::Reply;
  // A reply that is neither a grant nor a denial counts as swiped away.
  PermissionService::Current().Request(PermissionPostNotifications, [onResponse](Reply reply) {
    onResponse(reply == Reply::Granted  ? ResponseType::Accepted
               : reply == Reply::Denied ? ResponseType::Denied
                                        : ResponseType::SwipedAway);
  });
}

std::string AndroidLocalNotificationUtils::GetIconId(const std::string& checkingIconId,
                                                     const std::string& defaultIconId,
                                                     const std::vector<NotificationTextures>& listToCheck) {
  // An empty id gets the default even if the list holds an empty one.
  const bool isKnown = std::ranges::count(listToCheck, checkingIconId, &NotificationTextures::Id) > 0;
  return isKnown && !checkingIconId.empty() ? checkingIconId : defaultIconId;
}

}  // namespace Quillon::Modules::LocalNotifications::inline Platforms
