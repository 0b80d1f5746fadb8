/*
 * Declares the Android side of the notification interface and the state behind its permission
 * question. The public calls reach Android's services, while the private ones lead from an
 * occasion through the question to its answer. These steps share the round count, the last date of
 * asking and the source of the pending task.
 */
#pragma once

#include "engine/base/Life.h"
#include "services/notifications/AndroidLocalNotificationUtils.h"

namespace Quillon::Modules::LocalNotifications::inline Platforms {

// Hands notifications to Android. It asks for the permission only after some levels, and once a day at most.
class AndroidLocalNotificationsPlatform final : public ILocalNotificationsPlatform, public Engine::Mortal {
 public:
  static constexpr const char* ChannelId = "game_channel0";
  static constexpr const char* ChannelDescription = "Game notification";
  static constexpr const char* LastRequestDateTimeKey = "notifications_last_requested";
  static constexpr const char* EndRoundEventsKey = "notifications_endround_events";
  static constexpr const char* DefaultIconId = "app_notification_icon_small";
  static constexpr const char* DefaultLargeIconId = "app_notification_icon_large";

  // Inside the class the method hides the enum of the same name, so the return type needs the word
  // enum.
  enum PermissionStatus PermissionStatus() const override {
    return AndroidLocalNotificationUtils::PermissionStatus();
  }
  void Initialize(bool isHandledManually) override;
  bool IsHandledManually() const override { return _isHandledManually; }
  std::optional<LocalNotificationData> GetLastReceivedNotification() const override;
  Engine::Task<bool> RequestNotificationPermissionAsync() override;  // no task below Android 13
  void ScheduleNotification(const LocalNotificationData& data) override;
  std::vector<LocalNotificationData> GetFutureScheduledNotifications() const override;
  void UnscheduleAll() override;
  void RemoveDeliveredNotifications() override;
  void TriggerEvent() override;

 private:
  static void CreateChannel();
  bool TryShowNotificationRequest();
  void OnPermissionResponse(AndroidLocalNotificationUtils::ResponseType response);

  // Occasions so far, and how many are needed. Initialize leaves both alone when there is no
  // question to ask.
  int _triggerEventsReceived = 0, _roundsToWait = 0;
  Engine::DateTime _lastRequestDateTime;
  bool _isHandledManually = false;
  // Settles the task from RequestNotificationPermissionAsync; each new request replaces it.
  Engine::TaskSource<bool> _requestPermissionTcs;
};

}  // namespace Quillon::Modules::LocalNotifications::inline Platforms
