/*
 * Decides which promoted games are shown and in what order. The list first loses its blank
 * entries; with remote configuration, the configured games are then picked in the configured
 * order. After that this game is removed and installed games move to the end.
 */
#include "services/crosspromotion/SortingProviders.h"

#include <algorithm>

#include "engine/base/Application.h"
#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/apps/DeviceApps.h"

namespace Quillon::CrossPromotion {

namespace {

// Works on its own copy, so the provider's list stays whole. Code that takes the result may use
// entry->Id without a null check.
GameEntries WithoutBlanks(GameEntries entries, const char* noEntry, const char* noId) {
  std::erase_if(entries, [&](const SharedEntry& entry) {
    const bool blank = !entry || entry->IsEmpty();
    if (blank) Debug::LogWarning(entry ? noId : noEntry);
    return blank;
  });
  return entries;
}

}  // namespace

GameEntries InstalledAppsSortingProvider::Sort(const GameEntries& entries) const {
  GameEntries sorted = WithoutBlanks(entries, "Null game entry was found when sorting.",
                                     "Null game entry id was found when sorting.");
  std::erase_if(sorted, [](const SharedEntry& entry) {
    return entry->Id == Engine::Application::Current().identifier;
  });
  // Stable, so both groups keep their order: with A and C installed, A B C D becomes B D A C.
  std::stable_partition(sorted.begin(), sorted.end(),
                        [](const SharedEntry& entry) { return !DeviceApps::IsInstalled(entry->Id); });
  return sorted;
}

RemoteConfigSortingProvider::RemoteConfigSortingProvider(const IRemoteConfig& remoteConfig)
    : _config(DeserializedRemoteConfigExtensions::Deserialize<ConfigData>(remoteConfig, "cp_sorting_provider",
                                                                          "CP_SORT")
                  .value_or(ConfigData())) {}

GameEntries RemoteConfigSortingProvider::Sort(const GameEntries& entries) const {
  return InstalledAppsSortingProvider::Sort(PrepareGameEntries(entries));
}

GameEntries RemoteConfigSortingProvider::PrepareGameEntries(const GameEntries& entries) const {
  const GameEntries local = WithoutBlanks(entries, "Null game entry was found in local database",
                                          "Null game entry Id was found in local database");
  // Having no configuration leaves the local list in use. One that sets its games to false isn't
  // empty, and gives an empty list.
  if (_config.empty()) {
    Debug::LogWarning("Remote config sorting providers aren't set, use local values");
    return local;
  }
  GameEntries chosen;
  for (const auto& [id, promoted] : _config) {
    if (id.empty()) Debug::LogWarning("Null game entry was found in remote config");
    if (id.empty() || !promoted) continue;
    if (const SharedEntry entry = FindEntry(local, id)) {
      chosen.push_back(entry);
    } else {
      Debug::LogWarningFormat("App id {0} from remote config was not found in local database entries", {id});
    }
  }
  // This loop just reports: a game that is missing from the configuration, or false there, stays
  // out of the result.
  for (const SharedEntry& entry : local) {
    if (!FindEntry(chosen, entry->Id))
      Debug::LogWarningFormat("App id {0} from local database was not found in remote config entries",
                              {entry->Id});
  }
  return chosen;
}

}  // namespace Quillon::CrossPromotion
