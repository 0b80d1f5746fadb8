/*
 * Stands in for the device by keeping scheduled notifications in a vector, in the order in which
 * they were added. Nothing is delivered, so there is no opener to report either.
 */
#pragma once

#include "services/notifications/ILocalNotificationsPlatform.h"

namespace Quillon::Modules::LocalNotifications::inline Platforms {

// For the editor: all is allowed, and nothing leaves the memory.
class MockLocalNotificationsPlatform final : public ILocalNotificationsPlatform {
 public:
  // The word enum is needed because this method's name hides the type of the same name within the
  // class.
  enum PermissionStatus PermissionStatus() const override { return PermissionStatus::Allowed; }
  void Initialize(bool isHandledManually) override { _isHandledManually = isHandledManually; }
  bool IsHandledManually() const override { return _isHandledManually; }
  std::optional<LocalNotificationData> GetLastReceivedNotification() const override { return std::nullopt; }
  Engine::Task<bool> RequestNotificationPermissionAsync() override {
    return Engine::Task<bool>::FromResult(true);
  }
  void ScheduleNotification(const LocalNotificationData& data) override { _notifications.push_back(data); }
  // Returns a copy of the whole list: the clock plays no part, and entries stay until
  // UnscheduleAll.
  std::vector<LocalNotificationData> GetFutureScheduledNotifications() const override {
    return _notifications;
  }
  void UnscheduleAll() override { _notifications.clear(); }
  void RemoveDeliveredNotifications() override {}
  void TriggerEvent() override {}

 private:
  std::vector<LocalNotificationData> _notifications;
  bool _isHandledManually = false;
};

}  // namespace Quillon::Modules::LocalNotifications::inline Platforms
