/*
 * Plans the game's notifications and hands them to the device when the game loses focus, provided
 * they are allowed. Initialize picks the platform, asks for the permission and makes the service
 * ready. A rebuild then learns the player's usual hour, finds the last message shown, clears the
 * device and plans recurring and custom notifications together. _scheduledOn holds this to one
 * rebuild a day, unless a change of language or of the custom list resets it. SavedData, loaded on
 * first use, carries the hour counts, the last schedule and the message position between runs.
 */
#include "services/notifications/LocalNotifications.h"

#include <algorithm>

#include "analytics/Analytics.h"
#include "engine/base/Random.h"
#include "framework/Debug.h"
#include "framework/Guarded.h"
#include "framework/firebase/Firebase.h"
#include "framework/native/Native.h"
#include "framework/storage/DataCache.h"
#include "presentation/localization/LocalizationController.h"
#include "services/notifications/AndroidLocalNotificationsPlatform.h"
#include "services/notifications/MockLocalNotificationsPlatform.h"
#include "services/notifications/NotificationDataMigrator.h"

namespace Quillon::Modules::LocalNotifications {

using Brisoka::Localization::Core::LocalizationController;
using Engine::DateTime;
using Engine::Text::Format;

void LocalNotifications::Initialize(bool isHandledManually, const LocalizationString& titleLocalizationString,
                                    std::vector<LocalizedNotificationDefinition> notifications) {
  // The id and the text it yields are both checked before any field changes, so a bad title leaves
  // the service as it was.
  if (titleLocalizationString.LocalizationId.empty() || std::string(titleLocalizationString).empty())
    throw Engine::ArgumentError("Title can't be null or empty!");
  _titleLocalizationString = titleLocalizationString;
  _status = ModuleStatus::Initializing;
  _definitions = std::move(notifications);

  if (Native::IsEditor()) {
    _platform = std::make_unique<MockLocalNotificationsPlatform>();
  } else {
    _platform = std::make_unique<AndroidLocalNotificationsPlatform>();
  }
  Guarded("Notifications platform failed to initialize", [&] { _platform->Initialize(isHandledManually); });
  RequestPermissionAsync().Detach([](std::exception_ptr error) {
    Debug::LogHandledException({std::move(error), "Notification permission request failed"});
  });
  RemoveDeliveredNotifications();
  CheckIfAppWasOpenedByNotification();

  LocalizationController::OnLocalizationUpdateEvent().Add(
      this, [this] { _scheduledOn.reset(); });  // what the device has is in the old language
  _status = ModuleStatus::Ready;
  IReminderService::Current() = this;
  Firebase::Crashlytics().LogAsync("Ln init");
}

// Throws until Initialize has chosen a platform, so code that may run earlier goes through here
// rather than through _platform.
ILocalNotificationsPlatform& LocalNotifications::NeedPlatform() const {
  if (!_platform) throw Engine::InvalidOperationError("Local notifications are not initialized.");
  return *_platform;
}

Data& LocalNotifications::SavedData() {
  if (!_data) _data = NotificationDataMigrator::LoadData();
  return *_data;
}

void LocalNotifications::OnApplicationFocus(bool focus) {
  // Ready also implies that _platform is set, which the check below uses without a test.
  if (focus || _status != ModuleStatus::Ready) return;
  CheckIfAppWasOpenedByNotification();
  ScheduleNotifications();
}

// The device names the same one for as long as the game runs.
void LocalNotifications::CheckIfAppWasOpenedByNotification() {
  std::optional<LocalNotificationData> opener;
  Guarded("Couldn't get the last notification", [&] { opener = _platform->GetLastReceivedNotification(); });
  // The exchange stores this id and yields the previous one, so an opener that is reported again
  // is not counted twice.
  if (!opener || std::exchange(_countedOpenerId, opener->Id) == opener->Id) return;

  RemoveDeliveredNotifications();
  const int count = ++SavedData().CountOfOpenAppByNotification;
  Firebase::Crashlytics().LogAsync(Format("App has been opened by notification. Total count is {0}", count));
  SavedData().Save();
  ::Analytics::Analytics::AppOpenedByNotification(count);
}

// --- the permission ---

Engine::Task<void> LocalNotifications::RequestPermissionAsync() {
  Debug::Log("Request notification permission");
  // Below Android 13 the status is never NotRequested, so this returns before the empty task that
  // Android's platform gives there could be awaited.
  if (_platform->PermissionStatus() != PermissionStatus::NotRequested) co_return;
  const bool given = co_await _platform->RequestNotificationPermissionAsync();
  Debug::Log(Format("Requested notification permission finished, given: {0}", given));
  given ? ::Analytics::Analytics::NotificationPermissionAllowed()
        : ::Analytics::Analytics::NotificationPermissionDenied();
}

bool LocalNotifications::IsAllowed() {
  // Stays false when there is no platform yet or it throws.
  bool allowed = false;
  Guarded("Couldn't get the notification permission status",
          [&] { allowed = NeedPlatform().PermissionStatus() == PermissionStatus::Allowed; });
  return allowed;
}

void LocalNotifications::TriggerEvent() {
  if (_platform) _platform->TriggerEvent();
}

// --- the game's own ---

void LocalNotifications::ScheduleNotification(int requestId, const std::string& text, Engine::TimeSpan inTime,
                                              const std::string& smallIcon, const std::string& largeIcon,
                                              const std::string& title, int priority,
                                              NotificationScheduleType type) {
  const DateTime time = DateTime::UtcNow() + inTime;  // the same moment in whichever time zone it is planned
  ScheduleNotification(requestId, text, time, smallIcon, largeIcon, title, priority, type);
}

void LocalNotifications::ScheduleNotification(int requestId, const std::string& text,
                                              DateTime timeToScheduleIt, const std::string& smallIcon,
                                              const std::string& largeIcon, const std::string& title,
                                              int priority, NotificationScheduleType type) {
  // Only the list grows here. The device learns of it at the next rebuild, which the reset below
  // makes due even if one has run today.
  _customNotifications.push_back({requestId, title.empty() ? std::string(_titleLocalizationString) : title,
                                  text, timeToScheduleIt, smallIcon, largeIcon, priority, type});
  _scheduledOn.reset();
}

void LocalNotifications::AddReminder(int id, const std::string& localizationKey, Engine::TimeSpan delay) {
  ScheduleNotification(id, {}, delay, {}, {}, {}, 0, NotificationScheduleType::SpecificTime);
  // Relies on the call above having put the reminder last. Its body is still empty; Plan fills it
  // from the key at each rebuild.
  _customNotifications.back().LocalizationKey = localizationKey;
}

void LocalNotifications::ClearCustomScheduledNotifications() {
  // An empty list means that the plan does not change, so today's schedule may stand.
  if (!_customNotifications.empty()) _scheduledOn.reset();
  _customNotifications.clear();
}

void LocalNotifications::ClearCustomScheduledNotificationsWithIds(const std::vector<int>& idsToClear) {
  const auto cleared = std::erase_if(_customNotifications, [&](const LocalNotificationData& notification) {
    return std::ranges::count(idsToClear, notification.Id) > 0;
  });
  if (cleared > 0) _scheduledOn.reset();
}

// --- the schedule ---

void LocalNotifications::ScheduleNotifications() {
  if (!IsAllowed()) return;
  // Listeners can still add or clear notifications here. It comes before the date test so that
  // their change resets _scheduledOn and brings on a rebuild the same day.
  OnBeforeNotificationsBeScheduledEvent();
  if (_scheduledOn == DateTime::Today()) return;
  UpdatePreferredHour();
  // Must run before the clearing, which empties the very schedule it reads.
  UpdateTargetMessageId();
  ClearAndScheduleNotifications();
  _scheduledOn = DateTime::Today();
}

void LocalNotifications::UpdatePreferredHour() {
  constexpr int tooFewForAHabit = 5;
  auto& counter = SavedData().AppOpenedHourCounter;
  ++counter[DateTime::UtcNow().Hour()];
  const auto [hour, count] =
      *std::ranges::max_element(counter, {}, [](const auto& entry) { return entry.second; });
  // It takes more than five, so the sixth rebuild in one UTC hour makes it the preferred one: with
  // 18 counted six times and 9 four times, 18 is taken. Until then the value stays as it was.
  if (count > tooFewForAHabit) _preferredHour = hour % 24;
}

int LocalNotifications::GetPreferredHour() const {
  const int usual = HoursRange[std::size_t(Engine::Random::Range(0, int(HoursRange.size())))];
  if (_preferredHour < 0) return usual;
  // The habit is kept in UTC and turned into local time here: 18 becomes 20 for a player two hours
  // ahead. Without a habit, a random entry of HoursRange serves.
  return DateTime::UtcNow().Date().AddHours(_preferredHour).ToLocalTime().Hour();
}

void LocalNotifications::UpdateTargetMessageId() {
  Data& data = SavedData();
  if (_definitions.empty()) return;
  Guarded("Couldn't read the last schedule", [&] {
    // MessageOf counts from the old TargetMessageId, so that field may change only after the loop.
    // The loop ends at the first entry that is not yet due. With five messages, a target of 2 and
    // slots 0 and 1 past, messages 3 and 4 were shown and the target becomes 4.
    int lastShown = data.TargetMessageId;
    for (const Notification& planned : data.ScheduledNotifications) {
      if (DateTime::FromBinary(planned.FireTime) >= DateTime::Now()) break;
      lastShown = static_cast<int>(MessageOf(planned.MessageId));
    }
    data.TargetMessageId = lastShown;
  });
}

// They take turns, and go on after the last one that was shown.
std::size_t LocalNotifications::MessageOf(int slot) {
  // A target of -1 wraps round to 0 here, so the first message starts. A target at or beyond the
  // last message restarts at 0 too. With five messages and a target of 2, slot 3 gives (3 + 3) % 5
  // = 1. There must be at least one definition, or the remainder divides by zero.
  const auto next = static_cast<std::size_t>(SavedData().TargetMessageId) + 1;
  return ((next < _definitions.size() ? next : 0) + static_cast<std::size_t>(slot)) % _definitions.size();
}

void LocalNotifications::ClearAndScheduleNotifications() {
  ClearScheduledNotifications();
  List notifications = Plan();
  OnFinalNotificationListBeforeEnqueueing(notifications);
  HandToDevice(notifications);
  // The clearing saved an empty record; this stores the entries that HandToDevice has added since.
  SavedData().Save();
}

LocalNotifications::List LocalNotifications::GetNotificationListFromAppDeclination() {
  List recurring;
  if (_definitions.empty()) return recurring;
  const std::string title = _titleLocalizationString;
  const DateTime today = DateTime::Today().WithKind(Engine::DateTimeKind::Unspecified);
  for (int slot = 0; slot < CustomNotificationStartId; ++slot) {
    const LocalizedNotificationDefinition& definition = _definitions[MessageOf(slot)];
    // Slot 0 falls on tomorrow, slot 1 three days from now, slot 2 five. The slot doubles as the
    // id. These are bare dates; Plan adds the time of day, and their unspecified kind keeps it
    // from converting them.
    recurring.push_back({slot, title, LocalizationString{definition.Message}, today.AddDays(2 * slot + 1),
                         definition.IconId, definition.LargeIconId});
  }
  return recurring;
}

LocalNotifications::List LocalNotifications::Plan() {
  List notifications = _customNotifications;
  std::ranges::copy(GetNotificationListFromAppDeclination(), std::back_inserter(notifications));
  for (LocalNotificationData& notification : notifications) {
    // The texts are looked up again at each rebuild, so a reminder follows a change of language.
    if (!notification.LocalizationKey.empty()) {
      notification.Title = _titleLocalizationString;
      notification.Body = LocalizationString{notification.LocalizationKey};
    }
    // Must come before the hour is chosen: 23:30 UTC is 01:30 of the next day two hours further
    // east, and Date() below has to see that day.
    if (notification.ScheduledTime.Kind() == Engine::DateTimeKind::Utc)
      notification.ScheduledTime = notification.ScheduledTime.ToLocalTime();
    if (notification.ScheduleType != NotificationScheduleType::PreferredTime) continue;
    const DateTime hour = notification.ScheduledTime.Date().AddHours(GetPreferredHour());
    // Range leaves out its upper end, so the minutes run from 0 to 59 and the hour holds.
    notification.ScheduledTime = hour.AddMinutes(Engine::Random::Range(0, 60));
  }

  // What is past would show at once. It must not take a place of its day, and the filter may move one there.
  const auto isPast = [now = DateTime::Now()](const auto& one) { return one.ScheduledTime <= now; };
  std::erase_if(notifications, isPast);
  notifications = _notificationSchedulingFilter.Filter(notifications);
  std::erase_if(notifications, isPast);
  return notifications;
}

void LocalNotifications::HandToDevice(const List& notifications) {
  int count = 0;
  // The first failure ends the loop, and count tells how many got through before it.
  try {
    for (const LocalNotificationData& notification : notifications) {
      // Ids below CustomNotificationStartId are slots, which UpdateTargetMessageId later turns
      // back into messages. A custom notification therefore needs an id from that number up.
      if (notification.Id < CustomNotificationStartId)
        SavedData().ScheduledNotifications.push_back(
            {notification.Id, notification.ScheduledTime.ToBinary()});
      _platform->ScheduleNotification(notification);
      ++count;
    }
  } catch (const std::exception&) {
    Debug::LogHandledException(
        {std::current_exception(), Format("Failed to schedule, {0} out of {1} notifications were scheduled",
                                          count, notifications.size())});
  }
  Firebase::Crashlytics().LogAsync(Format("Scheduled notifications: {0}", count));
}

void LocalNotifications::ClearScheduledNotifications() {
  Guarded("Couldn't clear scheduled notifications", [&] { NeedPlatform().UnscheduleAll(); });
  SavedData().ScheduledNotifications.clear();
  SavedData().Save();
}

void LocalNotifications::RemoveDeliveredNotifications() {
  Guarded("Couldn't remove delivered notifications", [&] { NeedPlatform().RemoveDeliveredNotifications(); });
}

// --- for testers ---

void LocalNotifications::ClearData() {
  DataCache::RemoveData(Data::DataSaveId);
  // Fresh data, rather than none, keeps SavedData from loading again; the call below then saves
  // it.
  _data.emplace();
  ClearScheduledNotifications();
}

void LocalNotifications::SendTestNotification(int inSeconds) {
  Guarded("Couldn't send a test notification", [&] {
    // Goes straight to the device, past the plan, the filter and the record. A rebuild before it
    // is due clears it with the rest.
    NeedPlatform().ScheduleNotification(
        {0, _titleLocalizationString, "Test notification", DateTime::Now().AddSeconds(inSeconds)});
  });
}

LocalNotifications::List LocalNotifications::GetScheduledNotifications() {
  // Stays empty when the platform is missing or throws.
  List future;
  Guarded("Couldn't get scheduled notifications",
          [&] { future = NeedPlatform().GetFutureScheduledNotifications(); });
  return future;
}

std::string LocalNotifications::GetScheduledString() {
  std::string text;
  int position = 0;
  for (const LocalNotificationData& one : GetScheduledNotifications()) {
    // Positions start at 1 and follow the order of the platform's list.
    text += Format("{0}\nDate: {1}\nPosition: {2}\nPriority: {3}\nId: {4}\n\n", one.Body,
                   one.ScheduledTime.ToString("dd.MM.yyyy HH:mm"), ++position, one.Priority, one.Id);
  }
  return text;
}

std::string LocalNotifications::GetNextNotification() {
  const List future = GetScheduledNotifications();
  // The first entry is the soonest on Android, whose platform sorts its list by time.
  return future.empty() ? "" : future.front().ScheduledTime.ToString() + "\n" + future.front().Body;
}

}  // namespace Quillon::Modules::LocalNotifications
