/*
 * Keeps the trackers' record in memory and loads it at the first Get. That first call takes over a
 * file in the older format if there is one, and otherwise reads the DataCache or starts from
 * defaults. Both counts are clamped on loading, and Save writes the record back.
 */
#include "analytics/trackers/Data.h"

#include <algorithm>

#include "analytics/core/Config.h"
#include "engine/storage/Preferences.h"
#include "framework/Debug.h"
#include "framework/storage/DataCache.h"
#include "framework/storage/UnreadableRecords.h"

namespace Analytics::AutoTrackers {

using Engine::Files;
using Quillon::DataCache;

namespace {

// Beyond a lifetime, and far from where a damaged count would run over.
constexpr int MostLaunches = 1'000'000'000;
constexpr std::int64_t MostSeconds = 1'000'000'000'000;

Engine::RunLocal<std::optional<Data>> cachedData;

// The file of older versions goes only when its counts are on the disk elsewhere.
void TakeOverLegacyFile() {
  const std::string path = Config::DataSavingPath();
  // A missing file and an empty one both mean that there is nothing to take over.
  if (Files::Size(path).value_or(0) == 0) return;
  try {
    *cachedData = Engine::Json::Read<Data>(Files::ReadAll(path));
  } catch (const Engine::JsonError& error) {
    Quillon::Debug::LogException(error);
    // Moved aside, so the next start doesn't trip over it again. The cache stays empty, and Get
    // goes on to the DataCache.
    return Files::Move(path, Quillon::UnreadableRecords::SideKey(path));
  }
  // Save calls Get, which returns at once because the cache is already filled; with an empty cache
  // it would come back here.
  Data::Save();
  Engine::Preferences::Flush();
  Files::Delete(path);
}

}  // namespace

Data& Data::Get() {
  if (*cachedData) return **cachedData;
  try {
    TakeOverLegacyFile();
  } catch (const Engine::IoError& error) {
    Quillon::Debug::LogException(error);
  }
  if (!*cachedData) *cachedData = DataCache::LoadData<Data>(Config::DataPrefsName).value_or(Data{});
  Data& data = **cachedData;
  // A damaged count of -5 becomes 0, and the upper bound leaves room for the next increment.
  data.LaunchNumber = std::clamp(data.LaunchNumber, 0, MostLaunches);
  data.PlayedSeconds = std::clamp<std::int64_t>(data.PlayedSeconds, 0, MostSeconds);
  return data;
}

void Data::Set(const Data& data) {
  *cachedData = data;
}

void Data::Save() {
  try {
    DataCache::SaveData(Config::DataPrefsName, Get(), true);
  } catch (const Engine::Error& error) {
    Quillon::Debug::LogException(error);
  }
}

}  // namespace Analytics::AutoTrackers
