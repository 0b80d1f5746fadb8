#include "framework/storage/FirstInstallationTimeMigrator.h"

#include "framework/storage/DataCache.h"

namespace Quillon {

std::optional<Engine::DateTime> FirstInstallationTimeMigrator::MigrateInstallationTime() {
  // The record belongs to the custom events: it is only looked at here, also when it is damaged.
  if (!DataCache::HasData(DataKey)) return std::nullopt;
  try {
    const auto record =
        Engine::JsonValue::Parse(DataCache::DecodeBase64(DataCache::Storage().GetString(DataKey)));
    const Engine::JsonValue* date = record.Find("InstalationDate");
    return date ? Engine::DateTime::TryParse(date->AsText(), Engine::Culture::Invariant()) : std::nullopt;
  } catch (const Engine::Error&) {
    return std::nullopt;
  }
}

}  // namespace Quillon
