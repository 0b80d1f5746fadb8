#pragma once

#include <vector>

#include "services/notifications/LocalNotificationData.h"

namespace Quillon::Modules::LocalNotifications {

// Keeps notifications from becoming a nuisance: few a day, with hours between them.
class NotificationSchedulingFilter {
 public:
  using List = std::vector<LocalNotificationData>;

  static constexpr std::size_t MaxNotificationsToSchedule = 64;
  static constexpr int MinimumHourGap = 2;
  static constexpr int PreferredTimeOverrideWindow = 6;  // hours to either side

  explicit NotificationSchedulingFilter(std::size_t maxNotificationsPerDay)
      : _maxNotificationsPerDay(maxNotificationsPerDay) {}

  List Filter(const List& notifications) const;  // by rising time

 private:
  std::size_t _maxNotificationsPerDay;
};

}  // namespace Quillon::Modules::LocalNotifications
