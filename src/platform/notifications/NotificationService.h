#pragma once

#include <optional>
#include <string>

#include "engine/base/Describe.h"
#include "engine/values/DateTime.h"

namespace Platform {

struct NotificationChannel {
  std::string id, name, description;
  int importance = 0;
};

struct SystemNotification {
  int id = 0;  // given by the system
  std::string title, text, smallIcon, largeIcon;
  Engine::DateTime fireTime;  // UTC
};
BOOST_DESCRIBE_STRUCT(SystemNotification, (), (id, title, text, smallIcon, largeIcon, fireTime))

// The system shows these while the game is closed. Failures throw.
class NotificationService {
 public:
  static NotificationService& Current();

  virtual ~NotificationService() = default;
  virtual void RegisterChannel(const NotificationChannel& channel) = 0;
  virtual int Send(SystemNotification notification, const std::string& channelId) = 0;  // answers its id
  virtual void CancelAllScheduled() = 0;
  virtual void CancelAllShown() = 0;
  // The one whose tap has opened the game.
  virtual std::optional<SystemNotification> Opener() const = 0;
};

}  // namespace Platform
