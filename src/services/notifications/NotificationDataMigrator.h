#pragma once

#include "services/notifications/Data.h"

namespace Quillon::Modules::LocalNotifications {

class NotificationDataMigrator {
 public:
  static constexpr const char* OldDataSaveId = "local_notofications";  // as earlier versions spelt it

  // What is left of an earlier version's record, else the saved one, else a fresh one.
  static Data LoadData();
};

}  // namespace Quillon::Modules::LocalNotifications
