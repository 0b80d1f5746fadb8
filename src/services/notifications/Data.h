#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/base/OrderedMap.h"

namespace Quillon::Modules::LocalNotifications {

struct Notification {
  int MessageId = 0;          // its slot
  std::int64_t FireTime = 0;  // a packed date
};
BOOST_DESCRIBE_STRUCT(Notification, (), (MessageId, FireTime))

// What the service remembers between runs.
struct Data {
  static constexpr const char* DataSaveId = "local_notifications_data";

  Engine::OrderedMap<int, int> AppOpenedHourCounter;  // rebuilds, by their hour in UTC
  std::vector<Notification> ScheduledNotifications;   // the recurring ones of the last rebuild
  int TargetMessageId = -1;                           // the messages go on after this one
  int CountOfOpenAppByNotification = 0;

  void Save() const;
};
BOOST_DESCRIBE_STRUCT(Data, (),
                      (AppOpenedHourCounter, ScheduledNotifications, TargetMessageId,
                       CountOfOpenAppByNotification))

}  // namespace Quillon::Modules::LocalNotifications
