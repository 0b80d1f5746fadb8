/*
 * Writes the service's memory to the data cache under its own key.
 */
#include "services/notifications/Data.h"

#include "framework/storage/DataCache.h"

namespace Quillon::Modules::LocalNotifications {

void Data::Save() const {
  DataCache::SaveData(DataSaveId, *this, true);
}

}  // namespace Quillon::Modules::LocalNotifications
