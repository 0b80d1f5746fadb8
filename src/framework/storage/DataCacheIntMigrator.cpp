/*
 * Turns three settings from text into numbers and then sets a marker, so later starts return at
 * once.
 */
#include "framework/storage/DataCacheIntMigrator.h"

#include "engine/storage/Preferences.h"
#include "engine/values/Text.h"
#include "framework/storage/DataCache.h"

namespace Quillon {

void DataCacheIntMigrator::MigrateData() {
  if (DataCache::HasData(DataCacheIntMigration)) return;
  for (const char* key : {"consent3_terms", "targeted_ads", "notifications_endround_events"}) {
    if (auto number = Engine::Text::TryParse<std::int32_t>(Engine::Preferences::GetString(key))) {
      Engine::Preferences::SetInt(key, *number);
    }
  }
  // Set after the loop: a run that ends earlier tries again.
  DataCache::SaveInt(DataCacheIntMigration, 1);
}

}  // namespace Quillon
