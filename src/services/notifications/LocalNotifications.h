#pragma once

#include <array>
#include <memory>

#include "core/singletons/PersistentSingletonMonoBehaviour.h"
#include "framework/AppDeclination.h"
#include "framework/IModuleStatus.h"
#include "metagame/notifications/IReminderService.h"
#include "presentation/localization/LocalizationString.h"
#include "services/notifications/Data.h"
#include "services/notifications/ILocalNotificationsPlatform.h"
#include "services/notifications/NotificationSchedulingFilter.h"

namespace Quillon::Modules::LocalNotifications {

// Brings the player back: a message every other day, at the hour at which they usually play, and the game's
// own reminders. The device gets the whole schedule when the player leaves.
class LocalNotifications final
    : public QuillonCore::Utilities::Singletons::PersistentSingletonMonoBehaviour<LocalNotifications>,
      public IModuleStatus,
      public Metagame::IReminderService {
 public:
  using List = std::vector<LocalNotificationData>;

  static constexpr int DailyNotificationLimit = 2;
  // The ids below it are the slots of the recurring messages; slot s is due in 2s + 1 days.
  static constexpr int CustomNotificationStartId = 39;
  static constexpr std::array HoursRange{13, 19, 20};  // until an hour is learnt

  Engine::CallbackList<> OnBeforeNotificationsBeScheduledEvent;  // the last moment to add one
  Engine::CallbackList<List&> OnFinalNotificationListBeforeEnqueueing;

  // ArgumentError for a title without a text.
  void Initialize(bool isHandledManually, const LocalizationString& titleLocalizationString,
                  std::vector<LocalizedNotificationDefinition> notifications);
  ModuleStatus Status() const override { return _status; }
  void TriggerEvent();

  // --- the game's own; an empty title is the game's ---
  void ScheduleNotification(int requestId, const std::string& text, Engine::TimeSpan inTime,
                            const std::string& smallIcon, const std::string& largeIcon,
                            const std::string& title, int priority, NotificationScheduleType type);
  void ScheduleNotification(int requestId, const std::string& text, Engine::DateTime timeToScheduleIt,
                            const std::string& smallIcon, const std::string& largeIcon,
                            const std::string& title, int priority, NotificationScheduleType type);
  void ClearCustomScheduledNotifications();
  void ClearCustomScheduledNotificationsWithIds(const std::vector<int>& idsToClear);

  void AddReminder(int id, const std::string& localizationKey, Engine::TimeSpan delay) override;
  void RemoveReminders(int id) override { ClearCustomScheduledNotificationsWithIds({id}); }
  void RemoveAllReminders() override { ClearCustomScheduledNotifications(); }

  void OnApplicationFocus(bool focus) override;

  // --- also for testers ---
  void ScheduleNotifications();
  void ClearScheduledNotifications();
  void RemoveDeliveredNotifications();
  void ClearData();
  void SendTestNotification(int inSeconds);
  List GetScheduledNotifications();
  std::string GetScheduledString();
  std::string GetNextNotification();
  const ILocalNotificationsPlatform* DevicePlatform() const { return _platform.get(); }  // nullptr at first
  Data& SavedData();

 private:
  ILocalNotificationsPlatform& NeedPlatform() const;
  bool IsAllowed();
  Engine::Task<void> RequestPermissionAsync();
  void CheckIfAppWasOpenedByNotification();

  void UpdatePreferredHour();
  int GetPreferredHour() const;  // local
  void UpdateTargetMessageId();
  std::size_t MessageOf(int slot);  // among the definitions
  void ClearAndScheduleNotifications();
  List GetNotificationListFromAppDeclination();
  List Plan();
  void HandToDevice(const List& notifications);

  ModuleStatus _status = ModuleStatus::WaitingInitialization;
  std::unique_ptr<ILocalNotificationsPlatform> _platform;
  std::optional<Data> _data;
  LocalizationString _titleLocalizationString;
  std::vector<LocalizedNotificationDefinition> _definitions;
  List _customNotifications;
  NotificationSchedulingFilter _notificationSchedulingFilter{DailyNotificationLimit};
  int _preferredHour = -1;  // in UTC
  std::optional<int> _countedOpenerId;
  std::optional<Engine::DateTime> _scheduledOn;  // none when something has changed since
};

}  // namespace Quillon::Modules::LocalNotifications
