#pragma once

#include <string>

#include "engine/values/DateTime.h"

namespace Quillon::Modules::LocalNotifications {

enum class NotificationScheduleType {
  PreferredTime = 0,  // only the date counts: the service chooses the time of day
  SpecificTime = 1,   // never moved
};

inline namespace Platforms {

// One notification, as it is handed to the device.
struct LocalNotificationData {
  int Id = 0;
  std::string Title, Body;
  Engine::DateTime ScheduledTime;  // local
  std::string SmallIcon, LargeIcon;
  int Priority = 0;  // within a day, the higher ones are kept
  NotificationScheduleType ScheduleType = NotificationScheduleType::PreferredTime;
  std::string LocalizationKey;  // when there is one, title and body follow the player's language
};

}  // namespace Platforms
}  // namespace Quillon::Modules::LocalNotifications
