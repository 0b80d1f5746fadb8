/*
 * Translates the record of the first rule engine into the present `Data` and rules. `GetVersion`
 * tells whether old data is there, the loaders read the two files into the QZ structures, and the
 * conversions map trigger numbers and shorten rule names to what `CustomEventLib` uses now.
 * Nothing is written on the way: the caller has to keep the result before `ClearObsoletData`
 * removes the source.
 */
#include "analytics/customevents/Converter.h"

#include "analytics/customevents/CustomEventLib.h"
#include "engine/storage/Files.h"
#include "engine/storage/Json.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"

namespace Quillon::CustomEvents {

using Engine::Files;
using Engine::Preferences;

namespace {

constexpr const char* InstallationPref = "PrefsTimeDayInstallationCustomEvents";
constexpr const char* DailySessionPref = "PrefsDailySessionTimeStamp";

// One range check on one metric, as the old file holds it. `BOOST_DESCRIBE_STRUCT` exposes the
// field names of these structures to reflection, so they should stay as the old files spell them.
struct QZRule {
  int metric = 0;  // numbered as now
  float minValue = -1, maxValue = -1;
};
BOOST_DESCRIBE_STRUCT(QZRule, (), (metric, minValue, maxValue))

struct ListOfQZRule {
  std::vector<QZRule> values;
};
BOOST_DESCRIBE_STRUCT(ListOfQZRule, (), (values))

struct QZComposedRule {
  std::string name;
  std::vector<ListOfQZRule> conditions;
  QZRule limit;
};
BOOST_DESCRIBE_STRUCT(QZComposedRule, (), (name, conditions, limit))

struct DictionaryOfQZComposedRulesBoolean {
  // A dictionary stored as two parallel lists: `values[i]` tells whether the rule `keys[i]` has
  // fired.
  std::vector<QZComposedRule> keys;
  std::vector<bool> values;
};
BOOST_DESCRIBE_STRUCT(DictionaryOfQZComposedRulesBoolean, (), (keys, values))

struct DictionaryOfQZCustomEventTriggerTypeLong {
  // The keys are old trigger numbers, which serve as indexes into `LegacyTriggers`; the values are
  // the counts.
  std::vector<std::size_t> keys;
  std::vector<std::int64_t> values;
};
BOOST_DESCRIBE_STRUCT(DictionaryOfQZCustomEventTriggerTypeLong, (), (keys, values))

// By their old numbers: started games were not counted then.
constexpr CustomEventTrigger LegacyTriggers[] = {
    CustomEventTrigger::EndGame, CustomEventTrigger::Interstitial, CustomEventTrigger::StartSession,
    CustomEventTrigger::DailySession, CustomEventTrigger::SecondsPlayed};

// Empty when the file is missing or can't be read.
template <class Dictionary>
Dictionary LoadLegacyFile(const std::string& path, const char* failure) {
  try {
    if (!Files::Exists(path)) return {};
    auto dictionary = Engine::Json::Read<Dictionary>(Files::ReadAll(path));
    // Callers walk both lists with one index, so a file with, say, three keys and two values is
    // refused as a whole rather than read in part.
    if (dictionary.keys.size() == dictionary.values.size()) return dictionary;
    throw Engine::FormatError(
        Engine::Text::Format("there are {0} keys and {1} values after deserialization. Make sure that both "
                             "key and value types are serializable.",
                             dictionary.keys.size(), dictionary.values.size()));
  } catch (const Engine::Error& error) {
    Debug::Log(failure);
    Debug::Log(error.what());
    return {};
  }
}

auto LoadConditions() {
  return LoadLegacyFile<DictionaryOfQZComposedRulesBoolean>(Converter::PathSerializationConditions(),
                                                            "Could not load Conditions File");
}

auto LoadEvents() {
  return LoadLegacyFile<DictionaryOfQZCustomEventTriggerTypeLong>(Converter::PathSerializationEvents(),
                                                                  "Could not load Event File");
}

Rule Converted(const QZRule& rule) {
  // The metric's number is cast without a range check, which relies on the numbering being
  // unchanged.
  return {static_cast<Metric>(rule.metric), rule.minValue, rule.maxValue};
}

ComposedRule Converted(const QZComposedRule& old) {
  // The name goes through the same shortening as names from the remote config; otherwise a long
  // one would not match its present counterpart.
  ComposedRule rule{CustomEventLib::ValidateConditionName(old.name), {}, Converted(old.limit)};
  for (const ListOfQZRule& alternative : old.conditions) {
    ListOfRule list;
    for (const QZRule& one : alternative.values)
      list.push_back(Converted(one));
    rule.Conditions.push_back(std::move(list));
  }
  return rule;
}

}  // namespace

std::string Converter::PathSerializationConditions() {
  return Files::Join(Files::PersistentFolder(), "conditions.et");
}

std::string Converter::PathSerializationEvents() {
  return Files::Join(Files::PersistentFolder(), "events.et");
}

bool Converter::HasObsoleteData() {
  // This one preference stands for all the old data. `ClearObsoletData` deletes it too, after
  // which the answer is no.
  return Preferences::Has(InstallationPref);
}

std::optional<int> Converter::GetVersion() {
  // A version stored by the present engine wins over old leftovers. With no stored version but the
  // old installation date present, the result is 0; with neither it is none.
  if (const auto stored = CustomEventLib::GetStoredVersion()) return stored;
  return HasObsoleteData() ? std::optional(ObsoletFormatVersion) : std::nullopt;
}

bool Converter::HasToBeConverted() {
  // The first test guards the dereference: with nothing stored there is nothing to convert.
  return GetVersion() && *GetVersion() < CustomEventLib::CurrentVersion;
}

std::optional<Data> Converter::ConvertToTheLatestVersion() {
  // Version 0 is the one format with a conversion; a stored version of any other number gives
  // none.
  return GetVersion() == ObsoletFormatVersion ? ConvertFromObsoletDataToLatest() : std::nullopt;
}

std::optional<Data> Converter::ConvertFromObsoletDataToLatest() {
  try {
    Data data{PartialData()};
    const auto conditions = LoadConditions();
    for (std::size_t i = 0; i < conditions.keys.size(); ++i) {
      const std::string& name = conditions.keys[i].name;
      // Only rules that have fired leave a trace in the new record. Their shortened names are what
      // `IsTriggered` is later asked about, so the same rule in the remote config won't fire
      // again.
      if (conditions.values[i] && !name.empty())
        data.MarkTriggered(CustomEventLib::ValidateConditionName(name));
    }
    const auto events = LoadEvents();
    for (std::size_t i = 0; i < events.keys.size(); ++i) {
      // Key 3 is stored under `DailySession`, while a key of 5 or more has no counterpart and is
      // skipped. `StartGame` gets no count from here.
      if (events.keys[i] < std::size(LegacyTriggers))
        data.Events[LegacyTriggers[events.keys[i]]] = events.values[i];
    }
    data.InstalationDate = ConvertDateTime(InstallationPref);
    data.DailySessionTimeStamp = ConvertDateTime(DailySessionPref);
    return data;
  } catch (const Engine::Error& error) {
    // A missing file does not lead here, since the loaders turn it into an empty dictionary and
    // the conversion goes on with what there is.
    Debug::LogException(error);
    return std::nullopt;
  }
}

std::vector<std::pair<ComposedRule, bool>> Converter::ConvertConditions() {
  std::vector<std::pair<ComposedRule, bool>> rules;
  const auto conditions = LoadConditions();
  for (std::size_t i = 0; i < conditions.keys.size(); ++i) {
    ComposedRule rule = Converted(conditions.keys[i]);
    // Old rules that are equal after conversion are merged into one, which counts as fired if any
    // of them had: false and then true gives true.
    auto entry = std::ranges::find(rules, rule, &std::pair<ComposedRule, bool>::first);
    // `insert` returns the place of the new element, so `entry` stays usable even when the vector
    // had to grow.
    if (entry == rules.end()) entry = rules.insert(entry, {std::move(rule), false});
    entry->second = entry->second || conditions.values[i];
  }
  return rules;
}

Engine::DateTime Converter::ConvertDateTime(const std::string& key) {
  // A missing date falls back to the present moment, so a conversion without it starts counting
  // days from now.
  if (!Preferences::Has(key)) return Engine::DateTime::UtcNow();
  return Engine::DateTime::Parse(Preferences::GetString(key)).ToUniversalTime();
}

void Converter::ClearObsoletData() {
  // Deletes the source for good, so it belongs after the converted record has been saved.
  Files::Delete(PathSerializationConditions());
  Files::Delete(PathSerializationEvents());
  for (const char* key :
       {InstallationPref, "PrefsTotalTimePlayed", "PrefsStartSessionTimeStamp", DailySessionPref})
    Preferences::Delete(key);
}

}  // namespace Quillon::CustomEvents
