/*
 * Does its storage work while it is constructed, through three functions handed in, so its own
 * keys aren't tied to one store. Later calls just return the launch type and the two lists settled
 * then. The lists are returned by reference, valid as long as the provider lives.
 */
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "framework/storage/IInfoProvider.h"

namespace Engine {
// A declaration is enough for the signature of LoadHistory, whose body is in the source file.
class JsonValue;
}

namespace Quillon {

// Keeps the history of versions. Its constructor decides what kind of launch this is and writes a new version
// down.
class InfoProvider final : public IInfoProvider {
 public:
  // Renaming a key cuts existing installations off from what they saved under it.
  static constexpr const char* InstalledVersionKey = "inst_info_installed_version";
  static constexpr const char* VersionHistoryKey = "inst_info_version_history";
  static constexpr const char* FirstRunHistoryKey = "inst_info_first_run_history";

  using HasKeyFunc = std::function<bool(const std::string& key)>;
  using LoadStringFunc = std::function<std::optional<std::string>(const std::string& key)>;
  using SaveStringFunc = std::function<void(const std::string& key, const std::string& text)>;

  // `emulatedFirstVersion` stands for whatever ran before there was a history.
  InfoProvider(AppVersion emulatedFirstVersion, HasKeyFunc hasKeyFunc, LoadStringFunc loadStringFunc,
               SaveStringFunc saveStringFunc);

  LaunchTypes LaunchType() const override { return _launchType; }
  const std::vector<AppVersion>& VersionHistory() override { return _versionHistory; }
  const std::vector<Engine::DateTime>& FirstRunHistory() override { return _firstRunHistory; }

 private:
  void LoadHistories();
  void CheckForExistingInstallation(const AppVersion& emulatedFirstVersion);
  LaunchTypes DecideLaunchType();
  std::optional<AppVersion> InstalledVersion();
  void UpdateVersionInfo();
  void CheckWhatWasSaved();
  std::vector<AppVersion> LoadVersionHistory();
  std::vector<Engine::DateTime> LoadFirstRunHistory();
  template <class Entry>
  std::vector<Entry> LoadHistory(const std::string& name, const std::string& key,
                                 Entry (*read)(const Engine::JsonValue&));
  void SetAside(const std::string& key, const std::string& text);

  AppVersion _currentVersion;
  HasKeyFunc _hasKeyFunc;
  LoadStringFunc _loadStringFunc;
  SaveStringFunc _saveStringFunc;
  // Parallel to _firstRunHistory: an entry here belongs to the time at the same index there, so
  // both grow and are cleared together.
  std::vector<AppVersion> _versionHistory;
  std::vector<Engine::DateTime> _firstRunHistory;
  // Set in the constructor's body, once the histories are loaded.
  LaunchTypes _launchType;
};

}  // namespace Quillon
