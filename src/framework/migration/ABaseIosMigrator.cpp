/*
 * Moves values of an earlier app into this one, key by key. A Migrate call reads the old value,
 * hands it to the matching OnMigrate hook and then finishes the key. Reading goes through one
 * preferences source shared by all migrators, and without a source the keys count as missing. The
 * Dump methods show the same values as text.
 */
#include "framework/migration/ABaseIosMigrator.h"

#include "core/utilities/ColorUtilities.h"
#include "engine/base/Run.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "framework/migration/IosMigrationUtility.h"
#include "framework/storage/DataCache.h"

namespace Quillon {

using Engine::Text::Format;
using QuillonCore::Utilities::ColorUtilities;

namespace {

using Preferences = std::shared_ptr<IiOSNativeSystemPreferences>;
// Shared ownership lets a reader hold on to the source while another one is being set.
Engine::RunLocal<Preferences> preferencesSystem;

// An earlier app existed on another platform only.
Preferences CreatePrefsSystemForThisPlatform() {
  // Null means there is nothing to migrate from; the readers below all allow for it.
  return nullptr;
}

std::string Dump(const std::string& name, bool hasKey, const std::string& value) {
  // For example, "Coins", true and "5" give "Coins -> HasData True, Value: 5".
  return Format("{0} -> HasData {1}, Value: {2}", name, hasKey ? "True" : "False", value);
}

}  // namespace

Preferences ABaseIosMigrator::PreferencesSystem() {
  return *preferencesSystem;
}

void ABaseIosMigrator::SetPreferencesSystem(Preferences preferences) {
  *preferencesSystem = std::move(preferences);
}

// Each construction replaces the shared source, so a source of one's own has to be set after the
// last migrator is built.
ABaseIosMigrator::ABaseIosMigrator() {
  SetPreferencesSystem(CreatePrefsSystemForThisPlatform());
}

// Only the presence of data under the key counts, not what it says.
bool ABaseIosMigrator::HasMigrated() const {
  return DataCache::HasData(MigrationKey());
}

// --- one key ---

void ABaseIosMigrator::MigrateDoubleKey(const std::string& key, bool deleteKey) {
  // The hook runs before the key is removed, so the old value is still there if the hook throws.
  // It gets an empty optional when the key has no value, and must cope with that.
  OnMigrateDoubleKey(key, GetDoubleKey(key));
  Finish(key, deleteKey);
}

void ABaseIosMigrator::MigrateIntKey(const std::string& key, bool deleteKey) {
  OnMigrateIntKey(key, GetIntKey(key));
  Finish(key, deleteKey);
}

void ABaseIosMigrator::MigrateBoolKey(const std::string& key, bool deleteKey) {
  OnMigrateBoolKey(key, GetBoolKey(key));
  Finish(key, deleteKey);
}

void ABaseIosMigrator::MigrateStringKey(const std::string& key, bool deleteKey) {
  // Strings have no empty optional here: the hook gets "" when the key is missing.
  OnMigrateStringKey(key, GetStringKey(key));
  Finish(key, deleteKey);
}

// The common end of the four Migrate methods; the old entry is erased only on request.
void ABaseIosMigrator::Finish(const std::string& key, bool deleteKey) {
  if (deleteKey) RemoveKey(key);
  Debug::Log(key + " has been migrated successfully");
}

// --- reading ---

bool ABaseIosMigrator::HasKey(const std::string& key) {
  // The local copy keeps the source alive for the length of the call.
  const auto preferences = PreferencesSystem();
  return preferences && preferences->HasKey(key);
}

void ABaseIosMigrator::RemoveKey(const std::string& key) {
  const auto preferences = PreferencesSystem();
  // Leaves before the log line, so no erasure is reported without a source.
  if (!preferences) return;
  preferences->RemoveKey(key);
  Debug::Log(key + " has been erased successfully");
}

std::optional<double> ABaseIosMigrator::GetDoubleKey(const std::string& key) {
  const auto preferences = PreferencesSystem();
  return preferences ? preferences->GetPreferenceDouble(key) : std::nullopt;
}

std::optional<std::int32_t> ABaseIosMigrator::GetIntKey(const std::string& key) {
  const auto preferences = PreferencesSystem();
  return preferences ? preferences->GetPreferenceInt(key) : std::nullopt;
}

std::optional<bool> ABaseIosMigrator::GetBoolKey(const std::string& key) {
  const auto preferences = PreferencesSystem();
  return preferences ? preferences->GetPreferenceBool(key) : std::nullopt;
}

// A missing key and a stored empty text look alike; HasKey tells them apart.
std::string ABaseIosMigrator::GetStringKey(const std::string& key) {
  const auto preferences = PreferencesSystem();
  return preferences ? preferences->GetPreferenceString(key).value_or("") : "";
}

// --- lines for the debug page ---

std::string ABaseIosMigrator::DumpIntKey(const std::string& name, const std::string& key) {
  // The value and the presence of the key are asked separately, so a key that exists but yields no
  // whole number shows True with null.
  const auto value = GetIntKey(key);
  return Format("{0}-> HasData {1}, Value: {2}", name, HasKey(key) ? "True" : "False",
                value ? ColorUtilities::ToYellow(std::to_string(*value)) : "null");
}

std::string ABaseIosMigrator::DumpBoolKey(const std::string& name, const std::string& key) {
  const auto value = GetBoolKey(key);
  return Dump(name, HasKey(key), value ? ColorUtilities::ToYellow(*value ? "True" : "False") : "null");
}

// The text is shown as it is, without colour, and a missing one leaves the value blank.
std::string ABaseIosMigrator::DumpStringKey(const std::string& name, const std::string& key) {
  return Dump(name, HasKey(key), GetStringKey(key));
}

std::string ABaseIosMigrator::DumpDoubleTimeDateKey(const std::string& name, const std::string& key) {
  const auto seconds = GetDoubleKey(key);
  // Fractions of a second are cut off before the date is made: 86400.9 counts as 86400.
  return Dump(name, HasKey(key),
              seconds
                  ? ColorUtilities::ToYellow(
                        IosMigrationUtility::ParseFrom1970(static_cast<std::int64_t>(*seconds)).ToString())
                  : "");
}

std::string ABaseIosMigrator::DumpStringTimeDateKey(const std::string& name, const std::string& key) {
  const std::string day = GetStringKey(key);
  // An empty day is left blank rather than given to the date parser.
  return Dump(
      name, HasKey(key),
      day.empty() ? "" : ColorUtilities::ToYellow(IosMigrationUtility::ParseFromYyyyMmDd(day).ToString()));
}

}  // namespace Quillon
