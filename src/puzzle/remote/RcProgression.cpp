/*
 * Holds the levels from remote configuration, still packed, by the place they take, and unpacks
 * one when it is asked for. Each fetched value is split into hash and list; the hash is remembered
 * in the preferences and the list replaces the levels. A value that is too short or can't be read
 * leaves neither levels nor hash. Write produces the text that the reading side takes apart.
 */
#include "puzzle/remote/RcProgression.h"

#include "engine/base/Describe.h"
#include "engine/data/Encoding.h"
#include "engine/data/Hash.h"
#include "engine/storage/Json.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Text.h"
#include "framework/Debug.h"
#include "framework/HandledException.h"
#include "framework/RemoteConfig.h"
#include "platform/crashes/CrashReports.h"
#include "puzzle/remote/RcLevelCompressionDecompression.h"

namespace Puzzle {
namespace {

// An entry as it stands in the value: the bytes are Base64 text.
struct Entry {
  int i = 0;
  std::string c;
};
BOOST_DESCRIBE_STRUCT(Entry, (), (i, c))

// The value is a JSON text in quotes: the hash, a comma and the list, whose own quotes are escaped.
std::string HashIn(const std::string& value) {
  // In "AB12,[]" with its quotes the comma is at 5, so four characters from 1 on give AB12.
  // Without a comma the whole rest is returned, and LevelsIn then throws.
  return value.substr(1, value.find(',') - 1);
}

std::string LevelsIn(const std::string& value) {
  const std::size_t comma = value.find(',');
  if (comma == std::string::npos) {
    throw Engine::FormatError("The remote progression has no comma after its hash.");
  }
  std::string levels = value.substr(comma + 1);
  if (!levels.empty()) {
    // Drops the quote that closes the whole text.
    levels.pop_back();
  }
  return Engine::Text::Replace(levels, "\\\"", "\"");
}

}  // namespace

RcProgression::RcProgression(bool initialize) {
  if (initialize) {
    Framework::RemoteConfig::Instance().Follow({this, &RcProgression::OnConfigFetched});
  }
}

// Null when there is no such level or it can't be unpacked. Each call unpacks anew, so callers
// don't share a record.
std::shared_ptr<LevelDataScriptable> RcProgression::GetLevel(int globalLevelIndex) const {
  auto found = _levels.find(globalLevelIndex);
  return found == _levels.end() ? nullptr : RcLevelCompressionDecompression::DecompressLevel(found->second);
}

Engine::Task<std::shared_ptr<LevelDataScriptable>> RcProgression::GetLevelAsync(int globalLevelIndex) const {
  auto found = _levels.find(globalLevelIndex);
  return found == _levels.end() ? Engine::Task<std::shared_ptr<LevelDataScriptable>>::FromResult(nullptr)
                                : RcLevelCompressionDecompression::DecompressLevelAsync(found->second);
}

std::string RcProgression::Write(const std::vector<RcLevel>& levels) {
  std::vector<Entry> entries;
  for (const RcLevel& level : levels)
    entries.push_back({level.i, Engine::ToBase64(level.c)});
  const std::string list = Engine::Json::Write(entries);
  // The second Json::Write adds the outer quotes and escapes the inner ones. The hash is taken
  // before that, over the plain list.
  return Engine::Json::Write(Engine::ToHex(Engine::Md5(list)) + "," + list);
}

void RcProgression::OnConfigFetched() {
  const std::string value = Framework::RemoteConfig::Instance().GetString(RemoteConfigKey);
  // Two quotes alone hold nothing.
  if (value.size() < 3) {
    ClearLevelsAndHash();
    return;
  }
  try {
    UseHash(HashIn(value));
    Deserialize(value);
  } catch (const std::exception& error) {
    ClearLevelsAndHash();
    Platform::CrashReports::Current().LogException(
        Framework::HandledException(std::current_exception(), error.what()));
  }
}

void RcProgression::Deserialize(const std::string& value) {
  _hash = HashIn(value);
  const std::string list = LevelsIn(value);
  try {
    const auto entries = Engine::Json::Read<std::optional<std::vector<Entry>>>(list);
    if (!entries) {
      return;  // null: the levels stay as they are
    }
    // Filled aside and moved in whole, so places that the new list lacks disappear. Of two entries
    // for one place the first stays.
    std::map<int, RcLevel> levels;
    for (const Entry& entry : *entries) {
      levels.try_emplace(entry.i, RcLevel{entry.i, Engine::FromBase64(entry.c)});
    }
    _levels = std::move(levels);
  } catch (const std::exception& error) {
    // An unreadable list is dealt with here and only logged; a missing comma throws before this
    // try and reaches crash reporting.
    ClearLevelsAndHash();
    Framework::Debug::LogError(error.what());
  }
}

void RcProgression::UseHash(const std::string& hash) {
  if (hash != _lastProgressionHashUsed) {
    _lastProgressionHashUsed = hash;
    Engine::Preferences::SetString(LastHashUsedDataCacheKey, hash);
  }
}

void RcProgression::ClearLevelsAndHash() {
  _lastProgressionHashUsed = "";
  // Cleared together with the member, since UseHash compares with the member alone before it
  // writes.
  Engine::Preferences::SetString(LastHashUsedDataCacheKey, "");
  _hash.clear();
  _levels.clear();
}

}  // namespace Puzzle
