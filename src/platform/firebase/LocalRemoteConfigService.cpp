/*
 * Plays a remote configuration server and its client cache. Fetch puts values into `_fetched`,
 * where readers don't see them; Activate moves them to `_active` and writes them to the cache
 * folder, from which the constructor of a later run reads them. GetValue looks in `_active`, then
 * in `_defaults`, and lays a profile's change over the result. One mutex guards these members. It
 * isn't recursive, so methods that lock must not be called with it held, and it is taken after a
 * co_await, not across one.
 */
#include "platform/firebase/LocalRemoteConfigService.h"

#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "engine/storage/Profile.h"

namespace Platform {

using Engine::JsonValue;
using Engine::Task;

namespace {

// A text is the value itself, a record its compact text.
std::string AsRemoteText(const JsonValue& value) {
  return value.Is<std::string>() ? value.AsText() : value.ToText();
}

std::string KeptValuesPath() {
  return Engine::Files::CacheFolder() + "/remote-values.json";
}

// Text that is no JSON gives an empty value, so a profile's change can still be laid over a plain
// word.
JsonValue AsRecord(const std::string& text) {
  try {
    return JsonValue::Parse(text);
  } catch (const Engine::JsonError&) {
    return {};  // no record, so nothing to merge with
  }
}

}  // namespace

RemoteConfigService& RemoteConfigService::Current() {
  return LocalRemoteConfigService::Instance();
}

LocalRemoteConfigService& LocalRemoteConfigService::Instance() {
  static Engine::RunLocal<LocalRemoteConfigService> instance;
  return *instance;
}

LocalRemoteConfigService::LocalRemoteConfigService() : StandIn("RemoteConfig") {
  // Read before the kept values, so that a damaged file can't keep this setting from being
  // applied.
  if (const auto* given = Setting("activationFails")) activationFails = given->AsBool();
  try {
    ReadKept();
  } catch (const Engine::Error& error) {
    // Reading may have stopped halfway; a mix of kept and absent values must not stay in force.
    _active.clear();
    Engine::Log::Warning(std::string("The kept remote values are fetched anew: ") + error.what());
  }
}

void LocalRemoteConfigService::ReadKept() {
  if (!Engine::Files::Exists(KeptValuesPath())) return;
  JsonValue kept = JsonValue::Parse(Engine::Files::ReadAll(KeptValuesPath()));
  for (const auto& [key, value] : kept["values"].AsObject())
    _active[key] = value.AsText();
  // Set last: if anything above throws, there is no fetch time, and the next Fetch can't take the
  // cache for fresh. The lower bound of 0 also keeps the subtraction in IsFresh from overflowing.
  _fetchedAt = std::max<std::int64_t>(kept["fetchedAt"].AsInteger(), 0);
}

// The values are in force even when the disk refuses them.
void LocalRemoteConfigService::Keep() const {
  JsonValue kept;
  kept["fetchedAt"] = *_fetchedAt;
  kept["values"] = JsonValue::Object();
  for (const auto& [key, value] : _active)
    kept["values"][key] = value;
  try {
    Engine::Files::WriteAtomically(KeptValuesPath(), kept.ToText());
  } catch (const Engine::IoError& error) {
    Engine::Log::Exception(error, "Remote values");
  }
}

void LocalRemoteConfigService::Serve(Values values) {
  std::lock_guard lock(_mutex);
  _served = std::move(values);
}

// Neither the fetch time nor the file changes, so these values last for this run, or until an
// Activate replaces them.
void LocalRemoteConfigService::PutInForce(Values values) {
  std::lock_guard lock(_mutex);
  _active = std::move(values);
}

std::set<std::string> LocalRemoteConfigService::KeysAskedFor() const {
  std::lock_guard lock(_mutex);
  return _asked;
}

Task<void> LocalRemoteConfigService::SetDefaults(Values defaults) {
  co_await Answer("SetDefaults");
  // A change without a default is often a misspelt key, so it is reported, but it still takes
  // effect in GetValue.
  if (const JsonValue* changes = Engine::Profile::Find({"remote"})) {
    for (const auto& [key, change] : changes->AsObject()) {
      if (!defaults.contains(key))
        Engine::Log::Warning("A profile changes the remote value \"" + key + "\", which has no default.");
    }
  }
  std::lock_guard lock(_mutex);
  _defaults = std::move(defaults);
}

// A fetch that lies in the future, because the clock was set back, doesn't count.
bool LocalRemoteConfigService::IsFresh(std::int64_t now, Engine::TimeSpan cacheExpiration) const {
  std::lock_guard lock(_mutex);
  return _fetchedAt && now >= *_fetchedAt && now - *_fetchedAt < cacheExpiration.Ticks();
}

Task<void> LocalRemoteConfigService::Fetch(Engine::TimeSpan cacheExpiration) {
  NoteFetch(FetchStatus::Pending, cacheExpiration);
  try {
    co_await FetchUnlessFresh(cacheExpiration);
  } catch (const std::exception&) {
    // Just the status changes: values fetched earlier and their time stay, and can still be
    // activated.
    NoteFetch(FetchStatus::Failure, cacheExpiration);
    throw;
  }
  NoteFetch(FetchStatus::Success, cacheExpiration);
}

void LocalRemoteConfigService::NoteFetch(FetchStatus status, Engine::TimeSpan cacheExpiration) {
  std::lock_guard lock(_mutex);
  _fetchStatus = status;
  _settings.minimumFetchInterval = cacheExpiration;
}

// The time is that of the last successful fetch, perhaps one of an earlier run, even when the
// status tells of a failure; it is 0 ticks when there was none.
std::optional<FetchInfo> LocalRemoteConfigService::Info() const {
  std::lock_guard lock(_mutex);
  if (!_fetchStatus) return std::nullopt;
  const bool failed = _fetchStatus == FetchStatus::Failure;
  return FetchInfo{.lastFetchStatus = *_fetchStatus,
                   .lastFetchFailureReason = failed ? FetchFailureReason::Error : FetchFailureReason::Invalid,
                   .fetchTime = Engine::DateTime(_fetchedAt.value_or(0), Engine::DateTimeKind::Utc)};
}

FetchSettings LocalRemoteConfigService::Settings() const {
  std::lock_guard lock(_mutex);
  return _settings;
}

Task<void> LocalRemoteConfigService::FetchUnlessFresh(Engine::TimeSpan cacheExpiration) {
  // Taken before the wait, so the age of the values counts from the request and not from the
  // answer.
  const std::int64_t now = Engine::Clock::Current().UtcTicks();
  if (IsFresh(now, cacheExpiration)) {
    co_await Answer("Fetch");
    co_return;
  }
  co_await AnswerOnline("Fetch");
  std::lock_guard lock(_mutex);
  _fetched = _served ? *_served : ReadFiles();
  _fetchedAt = now;
}

Task<bool> LocalRemoteConfigService::Activate() {
  co_await Answer("Activate");
  // Thrown before `_fetched` is touched, so the same values can be activated once the flag is off.
  if (activationFails) throw Engine::IoError("The service failed: Activate");
  std::lock_guard lock(_mutex);
  if (!_fetched) co_return false;
  // Emptying `_fetched` makes a second Activate without a new fetch return false.
  _active = *std::exchange(_fetched, std::nullopt);
  Keep();
  co_return true;
}

std::vector<std::string> LocalRemoteConfigService::Keys() const {
  std::lock_guard lock(_mutex);
  Values all = _active;
  // Neither insert nor try_emplace replaces an entry, and the values are dropped anyway. The map
  // leaves each key once, in sorted order.
  all.insert(_defaults.begin(), _defaults.end());
  if (const JsonValue* changes = Engine::Profile::Find({"remote"})) {
    for (const auto& [key, change] : changes->AsObject())
      all.try_emplace(key);
  }
  std::vector<std::string> keys;
  for (const auto& [key, value] : all)
    keys.push_back(key);
  return keys;
}

RemoteConfigValue LocalRemoteConfigService::GetValue(const std::string& key) const {
  const JsonValue* change = Engine::Profile::Find({"remote", key});
  // Both paths go through InForce, which also notes the key for KeysAskedFor.
  if (!change) return InForce(key);
  JsonValue value = AsRecord(InForce(key).StringValue());
  Engine::Profile::Lay(*change, value);
  // A changed value counts as remote even when a default lies beneath it.
  return {AsRemoteText(value), RemoteConfigValue::Source::Remote};
}

bool LocalRemoteConfigService::HasFetchedValues() const {
  std::lock_guard lock(_mutex);
  return !_active.empty();
}

RemoteConfigValue LocalRemoteConfigService::InForce(const std::string& key) const {
  std::lock_guard lock(_mutex);
  _asked.insert(key);
  if (auto found = _active.find(key); found != _active.end()) {
    return {found->second, RemoteConfigValue::Source::Remote};
  }
  if (auto found = _defaults.find(key); found != _defaults.end()) {
    return {found->second, RemoteConfigValue::Source::Default};
  }
  return {};
}

LocalRemoteConfigService::Values LocalRemoteConfigService::ReadFiles() {
  constexpr std::string_view ending = ".json";
  Values values;
  for (const std::string& name : Engine::Files::List(Engine::Assets::Path("remote"))) {
    // "speed.json" has 10 letters, less 5 for the ending, which gives the key "speed". Files with
    // other endings are passed over.
    if (name.ends_with(ending))
      values[name.substr(0, name.size() - ending.size())] =
          AsRemoteText(JsonValue::ReadFile(Engine::Assets::Path("remote/" + name)));
  }
  return values;
}

}  // namespace Platform
