/*
 * Turns a wished list of notifications into the one to schedule. It groups them by date, keeps the
 * highest priorities of each day, spreads out those whose time is flexible, then joins the days by
 * time and applies the overall limit.
 */
#include "services/notifications/NotificationSchedulingFilter.h"

#include <algorithm>
#include <functional>
#include <optional>

#include "engine/base/OrderedMap.h"
#include "framework/Debug.h"

namespace Quillon::Modules::LocalNotifications {

namespace {

using Engine::DateTime;
using Rules = NotificationSchedulingFilter;

// Tries the wished time, then whole hours from the earliest offset upwards, so the first free hour
// wins and not the nearest. With 19:00 taken and 20:00 wished, the gap of one hour is too small,
// and the first try, 14:00, is returned. A gap of exactly two hours counts as free.
std::optional<DateTime> FindAvailableTime(DateTime wished, const Rules::List& accepted) {
  const auto isFree = [&](DateTime time) {
    return std::ranges::none_of(accepted, [&](const LocalNotificationData& other) {
      return (other.ScheduledTime - time).Abs() < Engine::TimeSpan::FromHours(Rules::MinimumHourGap);
    });
  };
  if (isFree(wished)) return wished;
  for (int hours = -Rules::PreferredTimeOverrideWindow; hours <= Rules::PreferredTimeOverrideWindow;
       ++hours) {
    if (isFree(wished.AddHours(hours))) return wished.AddHours(hours);
  }
  return std::nullopt;
}

// Expects the day by falling priority, so that the more important ones claim their times first.
// Only PreferredTime entries are moved, or dropped if no hour is free; the others keep their time
// unchecked.
Rules::List AdjustSchedulingTime(Rules::List day) {
  Rules::List accepted;
  for (LocalNotificationData& notification : day) {
    if (notification.ScheduleType == NotificationScheduleType::PreferredTime) {
      const auto time = FindAvailableTime(notification.ScheduledTime, accepted);
      if (!time) continue;
      notification.ScheduledTime = *time;
    }
    accepted.push_back(std::move(notification));
  }
  return accepted;
}

}  // namespace

Rules::List NotificationSchedulingFilter::Filter(const List& notifications) const {
  Engine::OrderedMap<std::int64_t, List> days;
  for (const LocalNotificationData& notification : notifications)
    days[notification.ScheduledTime.Date().Ticks()].push_back(notification);

  List result;
  for (auto& [date, day] : days) {
    // Equal priorities keep their input order, which decides who survives the cut below.
    std::ranges::stable_sort(day, std::greater(), &LocalNotificationData::Priority);
    day.resize(std::min(day.size(), _maxNotificationsPerDay));
    std::ranges::copy(AdjustSchedulingTime(std::move(day)), std::back_inserter(result));
  }
  // Shifted times can be out of order, and the cut below must drop the latest ones: of 70, the
  // last 6 go.
  std::ranges::stable_sort(result, {}, &LocalNotificationData::ScheduledTime);

  if (result.size() > MaxNotificationsToSchedule) {
    Debug::LogWarningFormat("Will only schedule {0} notifications out of {1}",
                            {MaxNotificationsToSchedule, result.size()});
    result.resize(MaxNotificationsToSchedule);
  }
  return result;
}

}  // namespace Quillon::Modules::LocalNotifications
