/*
 * Carries notifications to Android's service and runs the permission question. Initialize either
 * registers the channel at once or loads the stored round count and the last date of asking, so it
 * must come first. A request hands out a task; TryShowNotificationRequest then waits for enough
 * rounds and a new day before it asks, and OnPermissionResponse settles the task and, on a grant,
 * registers the channel.
 */
#include "services/notifications/AndroidLocalNotificationsPlatform.h"

#include <algorithm>

#include "engine/storage/Preferences.h"
#include "framework/AppDeclinationManager.h"
#include "framework/Debug.h"
#include "framework/EventManager.h"
#include "framework/native/QzLocalNotificationsHelper.h"
#include "framework/storage/DataCache.h"
#include "platform/notifications/NotificationService.h"

namespace Quillon::Modules::LocalNotifications::inline Platforms {

using Engine::DateTime;
using Platform::NotificationService;
using Utils = AndroidLocalNotificationUtils;

void AndroidLocalNotificationsPlatform::Initialize(bool isHandledManually) {
  _isHandledManually = isHandledManually;
  Engine::Preferences::Delete(Utils::PermissionStatusPrefsKey);
  if (Utils::IsBelowAndroid13() || PermissionStatus() == PermissionStatus::Allowed) return CreateChannel();

  _roundsToWait = AppDeclinationManager::AppDeclination()->RoundsPlayedBeforePermissionRequest;
  _triggerEventsReceived = DataCache::GetInt(EndRoundEventsKey);
  _lastRequestDateTime = DateTime(DataCache::GetLong(LastRequestDateTimeKey));
}

// From Android 8 on, a notification needs a registered channel to be shown at all.
void AndroidLocalNotificationsPlatform::CreateChannel() {
  constexpr int defaultImportance = 3;
  NotificationService::Current().RegisterChannel(
      {ChannelId, "Default Channel", ChannelDescription, defaultImportance});
}

// --- the permission ---

Engine::Task<bool> AndroidLocalNotificationsPlatform::RequestNotificationPermissionAsync() {
  if (Utils::IsBelowAndroid13()) return {};
  // The fresh source must stand before the callback is queued, because OnPermissionResponse
  // settles whichever source is held at that moment.
  _requestPermissionTcs = {};
  if (!_isHandledManually) {
    EventManager::Instance().EnqueueDistraction(
        {this, &AndroidLocalNotificationsPlatform::TryShowNotificationRequest, "TryShowNotificationRequest"},
        0);
  }
  return _requestPermissionTcs.Get();
}

void AndroidLocalNotificationsPlatform::TriggerEvent() {
  if (_isHandledManually) {
    TryShowNotificationRequest();
  } else {
    Debug::LogError("Notifications popup set to be handled automatically, but event triggered manually.");
  }
}

bool AndroidLocalNotificationsPlatform::TryShowNotificationRequest() {
  // With three rounds to wait, the first two calls save 1 and 2 and refuse, and the third goes on.
  // Its count is not saved, so after a restart the stored 2 lets the very first call through.
  if (++_triggerEventsReceived < _roundsToWait) {
    DataCache::SaveInt(EndRoundEventsKey, _triggerEventsReceived);
    return false;
  }
  // Days are compared, not hours: after a question at 23:50 the next may come at 00:10.
  if (DateTime::Today() <= _lastRequestDateTime.Date()) return false;

  // The callback leaves the queue only when the question is really put, so the refusals above keep
  // it there.
  EventManager::Instance().DequeueDistraction(
      {this, &AndroidLocalNotificationsPlatform::TryShowNotificationRequest});
  Utils::RequestPermission({this, &AndroidLocalNotificationsPlatform::OnPermissionResponse});
  // The day is used up as soon as the question is put, whatever the answer.
  _lastRequestDateTime = DateTime::Now();
  DataCache::SaveLong(LastRequestDateTimeKey, _lastRequestDateTime.Ticks());
  return true;
}

void AndroidLocalNotificationsPlatform::OnPermissionResponse(Utils::ResponseType response) {
  if (response == Utils::ResponseType::Accepted) CreateChannel();
  // Dismissing is not refusing: the task is cancelled instead of yielding false, so no denial is
  // reported.
  if (response == Utils::ResponseType::SwipedAway) {
    _requestPermissionTcs.Cancel();
  } else {
    _requestPermissionTcs.Succeed(response == Utils::ResponseType::Accepted);
  }
}

// --- the schedule ---

void AndroidLocalNotificationsPlatform::ScheduleNotification(const LocalNotificationData& data) {
  const AppDeclination& app = *AppDeclinationManager::AppDeclination();
  NotificationService::Current().Send(
      {.title = data.Title,
       .text = data.Body,
       .smallIcon = Utils::GetIconId(data.SmallIcon, DefaultIconId, app.NotificationsIcons),
       .largeIcon = Utils::GetIconId(data.LargeIcon, DefaultLargeIconId, app.LargeNotificationsIcons),
       .fireTime = data.ScheduledTime.ToUniversalTime()},
      ChannelId);
}

std::vector<LocalNotificationData> AndroidLocalNotificationsPlatform::GetFutureScheduledNotifications()
    const {
  // The saved fire times are milliseconds since 1970 in UTC. Past ones are dropped and the rest
  // sorted, soonest first; icons, priority and schedule type keep their defaults.
  std::vector<LocalNotificationData> future;
  for (const auto& intent : QzLocalNotificationsHelper::GetSavedNotificationIntents()) {
    const DateTime time = DateTime::UnixEpoch().AddMilliseconds(double(intent.FireTime)).ToLocalTime();
    if (time > DateTime::Now()) future.push_back({intent.Id, intent.Title, intent.Body, time});
  }
  std::ranges::stable_sort(future, {}, &LocalNotificationData::ScheduledTime);
  return future;
}

std::optional<LocalNotificationData> AndroidLocalNotificationsPlatform::GetLastReceivedNotification() const {
  const auto opener = NotificationService::Current().Opener();
  if (!opener) return std::nullopt;
  // The time is left at its default.
  return LocalNotificationData{opener->id, opener->title,     opener->text,
                               {},         opener->smallIcon, opener->largeIcon};
}

void AndroidLocalNotificationsPlatform::UnscheduleAll() {
  NotificationService::Current().CancelAllScheduled();
}

void AndroidLocalNotificationsPlatform::RemoveDeliveredNotifications() {
  NotificationService::Current().CancelAllShown();
}

}  // namespace Quillon::Modules::LocalNotifications::inline Platforms
