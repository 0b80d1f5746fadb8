#pragma once

#include <optional>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/flow/Task.h"
#include "services/notifications/LocalNotificationData.h"

namespace Quillon::Modules::LocalNotifications {

enum class PermissionStatus { NotRequested = 0, Allowed = 1, Denied = 2 };
BOOST_DESCRIBE_ENUM(PermissionStatus, NotRequested, Allowed, Denied)

inline namespace Platforms {

// The device's side of local notifications. Every operation may throw.
class ILocalNotificationsPlatform {
 public:
  virtual ~ILocalNotificationsPlatform() = default;

  virtual enum PermissionStatus PermissionStatus() const = 0;
  virtual void Initialize(bool isHandledManually) = 0;
  virtual bool IsHandledManually() const = 0;
  // The one that opened the game.
  virtual std::optional<LocalNotificationData> GetLastReceivedNotification() const = 0;
  // Whether it was granted; cancelled when the player dismisses the question.
  virtual Engine::Task<bool> RequestNotificationPermissionAsync() = 0;
  virtual void ScheduleNotification(const LocalNotificationData& data) = 0;
  virtual std::vector<LocalNotificationData> GetFutureScheduledNotifications() const = 0;
  virtual void UnscheduleAll() = 0;
  virtual void RemoveDeliveredNotifications() = 0;
  // An occasion for the question, in a game that chooses them itself.
  virtual void TriggerEvent() = 0;
};

}  // namespace Platforms
}  // namespace Quillon::Modules::LocalNotifications
