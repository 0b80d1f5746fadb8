/*
 * Carries the counts, dates and sent event names of the earlier app into the current record.
 * Migrate goes through the old keys, and the OnMigrate methods turn a value into a change of the
 * record; the save and the mark that the migration is done come last. Counts are added to what is
 * there, not set, so running again over keys that still exist adds them twice. Dates and event
 * names can be taken over repeatedly without harm.
 */
#include "analytics/customevents/CustomEventsIosMigrator.h"

#include "engine/base/Run.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"
#include "framework/Debug.h"
#include "framework/migration/IosMigrationUtility.h"
#include "framework/storage/DataCache.h"

namespace Quillon::CustomEvents {

using Engine::Text::Format;

namespace {

// What the earlier app counted, and how much of our counter that is.
struct OldCounter {
  // The key is what is looked up in the old storage; name labels the line in the state text, and
  // word the line in the log.
  const char *name, *key;
  CustomEventTrigger trigger;
  const char* word;
  // The offset is applied before the factor: (value + offset) * factor.
  int factor = 1, offset = 0;
};
// HasData, Migrate, OnMigrateIntKey and GetStateString all run over this table, so a further
// whole-number counter needs only a row here.
constexpr OldCounter OldCounters[] = {
    {"NUM_OPENS_KEY", "QZApStNOK", CustomEventTrigger::StartSession, "StartSession"},
    {"NUM_DAYS_PLAYED_KEY", "QZApStNdpK", CustomEventTrigger::DailySession, "DailySession", 1,
     -1},  // a new record has a day
    {"MINUTES_PLAYED_KEY", "QZApStmpk", CustomEventTrigger::SecondsPlayed, "Minutes", 60},
    {"NUM_GAMES_STARTED_KEY", "QZApStNGSK", CustomEventTrigger::StartGame, "StartGame"},
    {"NUM_GAMES_ENDED_KEY", "QZApStNGFK", CustomEventTrigger::EndGame, "EndGame"},
};
constexpr const char* INSTALATION_DATE_KEY = "QZApStIDk";
constexpr const char* LAST_DAY_OPENED_KEY = "QZApStLDOk";
constexpr const char* DISPATCHED_CUSTOM_EVENTS = "QZCEsDE";

Engine::RunLocal<std::optional<CustomEventsIosMigrator>> iosMigrator;

std::vector<std::string> DispatchedEvents() {
  // No preferences system and no stored list both end as an empty list, so callers needn't tell
  // them apart.
  const auto preferences = ABaseIosMigrator::PreferencesSystem();
  return preferences ? preferences->GetDispatchedCustomEvents().value_or(std::vector<std::string>())
                     : std::vector<std::string>();
}

}  // namespace

void CustomEventsIosMigrator::Initialize(Engine::Ref<ICustomEventLibIosMig> customEvents) {
  if (!*iosMigrator) iosMigrator->emplace(customEvents);
}

CustomEventsIosMigrator* CustomEventsIosMigrator::Instance() {
  // The first star reaches the optional, the second the migrator inside it, whose address is
  // returned.
  return *iosMigrator ? &**iosMigrator : nullptr;
}

bool CustomEventsIosMigrator::HasData() const {
  // One key is enough, so an installation that left only part of its data is still migrated.
  return std::ranges::any_of(OldCounters, HasKey, &OldCounter::key) || HasKey(INSTALATION_DATE_KEY) ||
         HasKey(LAST_DAY_OPENED_KEY) || HasKey(DISPATCHED_CUSTOM_EVENTS);
}

void CustomEventsIosMigrator::Migrate(bool deleteKey, bool force) {
  // With force, neither check counts: even with no old keys the record is saved and the migration
  // marked as done.
  if (!force && (!HasData() || HasMigrated())) return;
  Debug::Log("Try Migrate Custom Events ");
  if (HasKey(DISPATCHED_CUSTOM_EVENTS)) MigrateDispatchedEvents();
  Debug::Log("Try Migrate Int Keys");
  for (const OldCounter& counter : OldCounters) {
    if (HasKey(counter.key)) MigrateIntKey(counter.key, deleteKey);
  }
  Debug::Log("Try Migrate Installation Data");
  if (HasKey(INSTALATION_DATE_KEY)) MigrateDoubleKey(INSTALATION_DATE_KEY, deleteKey);
  Debug::Log("Try Migrate LastDay");
  if (HasKey(LAST_DAY_OPENED_KEY)) MigrateStringKey(LAST_DAY_OPENED_KEY, deleteKey);
  // Dates and sent events are written straight into the record through Data(), so they depend on
  // this save. The mark follows it, so a run broken off before the save isn't taken for a finished
  // one.
  _customEvents->Save();
  DataCache::SaveInt(PrefsKey, 1);
}

void CustomEventsIosMigrator::MigrateDispatchedEvents() {
  const std::vector<std::string> names = DispatchedEvents();
  for (const std::string& name : names) {
    // A name that is already marked isn't added a second time.
    _customEvents->Data().MarkTriggered(name);
    Debug::Log(name);
  }
  if (!names.empty()) Debug::Log("Custom Events has been migrated successfully");
}

void CustomEventsIosMigrator::OnMigrateIntKey(const std::string& key, std::optional<std::int32_t> value) {
  Debug::Log(Format("Migrated int key: {0} with value: {1}", key, value));
  const auto counter =
      std::ranges::find_if(OldCounters, [&](const OldCounter& one) { return one.key == key; });
  // A key outside the table or a key without a value changes nothing.
  if (!_customEvents || !value || counter == std::end(OldCounters)) return;
  // Widened before the offset is added, so the smallest 32-bit value can't overflow. Five old days
  // give 5 - 1 = 4, which with the 1 of a new record makes 5 again; 12 minutes give 12 * 60 = 720
  // seconds.
  const std::int64_t amount = std::int64_t{*value} + counter->offset;
  // Passes false for checkEvents, as other counts and the dates may still be on their way.
  _customEvents->IncreaseEvent(counter->trigger, amount * counter->factor, false);
  Debug::Log(Format("{0} Incremented with {1}", counter->word, amount));
}

void CustomEventsIosMigrator::OnMigrateDoubleKey(const std::string& key, std::optional<double> value) {
  Debug::Log(Format("Migrated double key: {0} with value: {1}", key, value));
  if (key != INSTALATION_DATE_KEY || !value) return;
  // The cast drops any fraction of the stored number.
  _customEvents->Data().InstalationDate =
      IosMigrationUtility::ParseFrom1970(static_cast<std::int64_t>(*value));
}

void CustomEventsIosMigrator::OnMigrateStringKey(const std::string& key, const std::string& value) {
  Debug::Log("Migrated string key: " + key + " with value: " + value);
  // An empty text leaves the record's present date as it was.
  if (key != LAST_DAY_OPENED_KEY || value.empty()) return;
  _customEvents->Data().DailySessionTimeStamp = IosMigrationUtility::ParseFromYyyyMmDd(value);
}

void CustomEventsIosMigrator::ClearMigrationKey() {
  // Removes the mark alone. The counts already taken over stay in the record.
  DataCache::RemoveData(PrefsKey);
}

std::string CustomEventsIosMigrator::GetStateString() const {
  std::string text = Format("Has Data: {0}\nHas Migrated: {1}\n\nint\n", HasData(), HasMigrated());
  for (const OldCounter& counter : OldCounters)
    text += DumpIntKey(counter.name, counter.key) + "\n";
  text += "\ndouble\n" + DumpDoubleTimeDateKey("INSTALATION_DATE_KEY", INSTALATION_DATE_KEY);
  text += "\n\nstring\n" + DumpStringTimeDateKey("LAST_DAY_OPENED_KEY", LAST_DAY_OPENED_KEY);
  const std::vector<std::string> names = DispatchedEvents();
  return text + "\n\nOld System Triggered Events:\n" +
         (names.empty() ? "No events dispatched" : Engine::Text::Join("\n", names));
}

}  // namespace Quillon::CustomEvents
