#pragma once

#include <cstdint>
#include <limits>
#include <string>
#include <vector>

#include "core/singletons/Singleton.h"
#include "engine/base/Describe.h"
#include "engine/flow/Task.h"
#include "framework/IRemoteConfig.h"

namespace Quillon {

// Remote record: whether the size of the preferences is watched, and when it is too much.
struct PrefsSizeCheckerDiagnosticsConfig {
  bool IsEnabled = false;
  std::int32_t MaxKeyCount = std::numeric_limits<std::int32_t>::max();
  std::int32_t MaxTotalSizeInBytes = std::numeric_limits<std::int32_t>::max();
  std::int32_t MaxLoggedKeys = 0;
};
BOOST_DESCRIBE_STRUCT(PrefsSizeCheckerDiagnosticsConfig, (),
                      (IsEnabled, MaxKeyCount, MaxTotalSizeInBytes, MaxLoggedKeys))

// Remote record: preferences that nobody needs any more.
struct RemoteConfigPrefsRemoveKeysData {
  static constexpr const char* RemoteConfigKey = "prefs_remover";

  std::vector<std::string> KeysToRemove;
};
BOOST_DESCRIBE_STRUCT(RemoteConfigPrefsRemoveKeysData, (), (KeysToRemove))

// What was measured last, for the debug page; empty until then.
struct SizeCheckerResults {
  std::string FileSizeInBytesString, KeyNumberString;
};

// Looks after the preferences on the makers' behalf: it removes keys that they name and, a while after the
// start, reports preferences that have grown too large.
class PlayerPrefUtilities : public QuillonCore::Utilities::Singletons::Singleton<PlayerPrefUtilities> {
 public:
  static constexpr const char* DIAGNOSTICS_KEY = "prefs_diagnostics_config";

  void Initialize(IRemoteConfig& remoteConfig);
  const SizeCheckerResults& PrefsCheckerResults() const { return _prefsCheckerResults; }

 private:
  Engine::Task<void> ApplyRemoteConfigForKeyRemoval();
  Engine::Task<void> DoPlayerPrefsCheckerWaitRoutine();
  void CheckPlayerPrefs(const PrefsSizeCheckerDiagnosticsConfig& config);
  std::int64_t MeasureFile();
  bool CountKeys(const std::string& contents, std::int32_t most);  // true: there are more

  IRemoteConfig* _remoteConfig = nullptr;
  SizeCheckerResults _prefsCheckerResults;
};

}  // namespace Quillon
