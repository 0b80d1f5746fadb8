/*
 * Deletes preferences that the remote configuration names, and checks the size of the preferences
 * file once, some seconds after Initialize and not in the editor. The check measures the file,
 * counts its keys, and compares both with the remote limits. Each step stores its figure as a text
 * for the debug page and raises it as a custom key. A report is sent only when a limit is passed,
 * and failures are reported as handled exceptions instead of reaching the caller.
 */
#include "framework/storage/PlayerPrefUtilities.h"

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Preferences.h"
#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/firebase/Firebase.h"
#include "framework/native/Native.h"
#include "framework/storage/PlayerPrefsFile.h"

namespace Quillon {

using Engine::Preferences;
using Engine::Task;
using QuillonCore::CustomKey;
using QuillonCore::MediatorLocator;

namespace {

constexpr double SecondsBeforeCheck = 15;
constexpr const char* Undefined = "undefined";

void ReportHandled(std::exception_ptr error, const std::string& message = {}) {
  Debug::LogHandledException(HandledException(std::move(error), message));
}

}  // namespace

void PlayerPrefUtilities::Initialize(IRemoteConfig& remoteConfig) {
  // Must be set before the two tasks below, which read the configuration through this pointer.
  _remoteConfig = &remoteConfig;
  remoteConfig.Follow([this] { ApplyRemoteConfigForKeyRemoval(); });
  if (!Native::IsEditor()) DoPlayerPrefsCheckerWaitRoutine();
}

Task<void> PlayerPrefUtilities::ApplyRemoteConfigForKeyRemoval() {
  const auto data =
      co_await DeserializedRemoteConfigExtensions::DeserializeAsync<RemoteConfigPrefsRemoveKeysData>(
          *_remoteConfig, RemoteConfigPrefsRemoveKeysData::RemoteConfigKey, "DiagnosticsConfig");
  if (!data) co_return;
  for (const std::string& key : data->KeysToRemove) {
    // Keys that are already gone are passed over, so a configuration that arrives again logs only
    // real removals.
    if (!Preferences::Has(key)) continue;
    Preferences::Delete(key);
    Firebase::Crashlytics().LogAsync("[PlayerPrefs] Removed PlayerPrefs key: " + key);
  }
}

Task<void> PlayerPrefUtilities::DoPlayerPrefsCheckerWaitRoutine() {
  co_await Engine::RealSeconds(SecondsBeforeCheck);
  // Read after the wait, so that values which arrive in the meantime count. Without a readable
  // record the defaults apply, and these leave the check off.
  const auto config = DeserializedRemoteConfigExtensions::Deserialize<PrefsSizeCheckerDiagnosticsConfig>(
      *_remoteConfig, DIAGNOSTICS_KEY, "NOTAG");
  CheckPlayerPrefs(config.value_or(PrefsSizeCheckerDiagnosticsConfig()));
}

void PlayerPrefUtilities::CheckPlayerPrefs(const PrefsSizeCheckerDiagnosticsConfig& config) {
  if (!config.IsEnabled) return;
  // Size and key count are both taken before the limits are looked at, so the debug page has them
  // even when nothing is too large.
  const std::int64_t size = MeasureFile();
  const std::string contents = PlayerPrefsFile::Contents();
  const bool tooManyKeys = CountKeys(contents, config.MaxKeyCount);
  // Reaching a limit exactly is still fine. An unknown size is negative and so doesn't exceed a
  // limit of 0 or more; then the key count alone decides.
  if (!tooManyKeys && size <= config.MaxTotalSizeInBytes) return;

  const std::string sizeText = size < 0 ? Undefined : std::to_string(size);
  const std::string& keys = _prefsCheckerResults.KeyNumberString;
  // The report parses the contents again and throws if they are no XML. This happens when counting
  // failed as well but the size alone was over its limit.
  try {
    Firebase::Crashlytics().LogAsync(
        PlayerPrefsFile::OversizeReport(contents, keys, sizeText, config.MaxLoggedKeys));
    ReportHandled(nullptr,
                  "NonFatal (PlayerPrefs): Oversized PlayerPrefs – Keys:" + keys + " Size:" + sizeText);
  } catch (const std::exception&) {
    ReportHandled(nullptr,
                  "Failed during json serialization with contents size " + sizeText + " and keys " + keys);
    ReportHandled(std::current_exception());
  }
}

std::int64_t PlayerPrefUtilities::MeasureFile() {
  const std::int64_t size = PlayerPrefsFile::Size();
  if (size < 0) {
    ReportHandled(nullptr, "Could not locate playerprefs file at path: " + PlayerPrefsFile::Path() + ".");
    return size;
  }
  _prefsCheckerResults.FileSizeInBytesString = std::to_string(size);
  MediatorLocator::CoreMediator()->Raise(
      CustomKey{"player_prefs_file_size", _prefsCheckerResults.FileSizeInBytesString});
  return size;
}

bool PlayerPrefUtilities::CountKeys(const std::string& contents, std::int32_t most) {
  std::string& text = _prefsCheckerResults.KeyNumberString;
  // Set first, so that a failed count leaves this word and not an older number.
  text = Undefined;
  try {
    const int count = PlayerPrefsFile::CountKeys(contents);
    text = std::to_string(count);
    MediatorLocator::CoreMediator()->Raise(CustomKey{"player_prefs_key_num", text});
    return count > most;
  } catch (const std::exception&) {
    ReportHandled(std::current_exception());
    // Contents that can't be counted don't pass as too many keys; the size can still bring about a
    // report.
    return false;
  }
}

}  // namespace Quillon
