/*
 * Works out during construction whether this launch is the first, an ordinary one, an update or a
 * downgrade, and records a change of version. The histories are loaded first, then an installation
 * older than the histories gets a substitute first entry, and only then is the stored version
 * compared with the build's. Damaged records are copied to side keys before they are replaced, and
 * newly saved histories are read back as a check.
 */
#include "framework/storage/InfoProvider.h"

#include "engine/base/Application.h"
#include "engine/storage/Json.h"
#include "engine/values/Format.h"
#include "framework/extensions/TimeHelper.h"
#include "framework/firebase/Firebase.h"
#include "framework/storage/FirstInstallationTimeMigrator.h"
#include "framework/storage/JoinedTexts.h"
#include "framework/storage/UnreadableRecords.h"

namespace Quillon {

using Engine::DateTime;
using Engine::JsonValue;
using Engine::Text::Format;

namespace {

// Of a release candidate, "1.1.0-rc1", the numbers count.
AppVersion VersionOfBuild() {
  const std::string& version = Engine::Application::Current().version;
  // Cuts at the first character that is neither digit nor dot: index 5 in "1.1.0-rc1", which
  // leaves "1.1.0". Without one the search gives npos and substr keeps everything.
  return AppVersion::Parse(version.substr(0, version.find_first_not_of(".0123456789")));
}

// LoadVersionHistory reads these entries back as texts. Change both together, or saved histories
// no longer load and LoadHistories starts them anew.
std::string WriteVersions(const std::vector<AppVersion>& versions) {
  JsonValue::List texts;
  for (const AppVersion& version : versions)
    texts.push_back(version.ToString());
  return JsonValue(std::move(texts)).ToText();
}

std::string WriteSeconds(const std::vector<DateTime>& times) {
  JsonValue::List seconds;
  for (DateTime time : times)
    seconds.push_back(TimeHelper::ToUnixTime(time));
  return JsonValue(std::move(seconds)).ToText();
}

}  // namespace

InfoProvider::InfoProvider(AppVersion emulatedFirstVersion, HasKeyFunc hasKeyFunc,
                           LoadStringFunc loadStringFunc, SaveStringFunc saveStringFunc)
    : _currentVersion(VersionOfBuild()),
      _hasKeyFunc(std::move(hasKeyFunc)),
      _loadStringFunc(std::move(loadStringFunc)),
      _saveStringFunc(std::move(saveStringFunc)) {
  // Comes first: InstalledVersion falls back on the last loaded entry, and
  // CheckForExistingInstallation puts its own entries in place of what was loaded.
  LoadHistories();
  if (!_hasKeyFunc(InstalledVersionKey)) CheckForExistingInstallation(emulatedFirstVersion);
  _launchType = DecideLaunchType();
  Firebase::Crashlytics().LogAsync("InstallationInfo Provider initialized.");
}

// The two lists belong together: when one is lost, both begin anew.
void InfoProvider::LoadHistories() {
  try {
    _versionHistory = LoadVersionHistory();
    _firstRunHistory = LoadFirstRunHistory();
    if (_versionHistory.size() != _firstRunHistory.size()) {
      throw Engine::FormatError("Version and FirstRun history lengths do not match");
    }
  } catch (const Engine::Error&) {
    // Entries are matched by position, so three versions with two times could not be paired, and
    // both keys are reset. Texts that aren't empty go to side keys before "[]" replaces them.
    for (const char* key : {VersionHistoryKey, FirstRunHistoryKey}) {
      const std::string text = _loadStringFunc(key).value_or("");
      if (!text.empty()) SetAside(key, text);
      _saveStringFunc(key, "[]");
    }
    _versionHistory.clear();
    _firstRunHistory.clear();
  }
}

void InfoProvider::CheckForExistingInstallation(const AppVersion& emulatedFirstVersion) {
  auto installed = FirstInstallationTimeMigrator::MigrateInstallationTime();
  if (!installed) return;
  // The update that follows saves both lists.
  _versionHistory = {emulatedFirstVersion};
  _firstRunHistory = {*installed};
  // With 0.0.1 handed in and a build of 1.4.0, DecideLaunchType finds 0.0.1 stored, appends 1.4.0
  // and returns Updated instead of FirstLaunch.
  _saveStringFunc(InstalledVersionKey, emulatedFirstVersion.ToString());
}

LaunchTypes InfoProvider::DecideLaunchType() {
  // Read before UpdateVersionInfo overwrites the key, or a new version would look Normal. An
  // absent version differs from the current one, so a first launch is written down too.
  const auto installed = InstalledVersion();
  // Empty lists, as after a reset, get the current version again even if the launch itself counts
  // as Normal.
  if (installed != _currentVersion || _versionHistory.empty()) UpdateVersionInfo();
  if (installed == _currentVersion) return LaunchTypes::Normal;
  if (!installed) return LaunchTypes::FirstLaunch;
  return _currentVersion > *installed ? LaunchTypes::Updated : LaunchTypes::Downgraded;
}

std::optional<AppVersion> InfoProvider::InstalledVersion() {
  if (!_hasKeyFunc(InstalledVersionKey)) return std::nullopt;
  const std::string text = _loadStringFunc(InstalledVersionKey).value_or("");
  if (auto version = AppVersion::TryParse(text)) return version;
  if (!text.empty()) SetAside(InstalledVersionKey, text);
  if (_versionHistory.empty()) return std::nullopt;
  const AppVersion& latest = _versionHistory.back();  // says the same
  _saveStringFunc(InstalledVersionKey, latest.ToString());
  return latest;
}

void InfoProvider::UpdateVersionInfo() {
  _saveStringFunc(InstalledVersionKey, _currentVersion.ToString());

  _versionHistory.push_back(_currentVersion);
  const std::string versions = WriteVersions(_versionHistory);
  // The lists are saved one after the other. If the run ends between them, their lengths differ at
  // the next start and LoadHistories resets both.
  _saveStringFunc(VersionHistoryKey, versions);
  Firebase::Crashlytics().LogAsync(
      Format("Serialized VersionHistory `{0}`, count of {1}", versions, _versionHistory.size()));

  _firstRunHistory.push_back(DateTime::Now());
  const std::string times = WriteSeconds(_firstRunHistory);
  _saveStringFunc(FirstRunHistoryKey, times);
  Firebase::Crashlytics().LogAsync(
      Format("Serialized FirstRunHistory `{0}`, count of {1}", times, _firstRunHistory.size()));

  CheckWhatWasSaved();
}

void InfoProvider::CheckWhatWasSaved() {
  // Reads both lists back through the storage functions and compares their lengths, not their
  // entries. A difference is logged and reported, and the launch goes on with the lists in memory.
  const auto savedVersions = LoadVersionHistory();
  const auto savedTimes = LoadFirstRunHistory();
  if (savedVersions.size() == _versionHistory.size() && savedTimes.size() == _firstRunHistory.size()) return;
  Firebase::Crashlytics().LogAsync(Format("VersionHistory({0}) and SavedVersionHistory({1})\n",
                                          _versionHistory.size(), savedVersions.size()) +
                                   Format("FirstRunHistory({0}) and SavedFirstRunHistory({1})\n",
                                          _firstRunHistory.size(), savedTimes.size()) +
                                   "VersionHistory: " + Joined(_versionHistory) +
                                   " | SavedHistoryHistory: " + Joined(savedVersions) + "\n" +
                                   "FirstRunHistory: " + Joined(_firstRunHistory) +
                                   " | SavedFirstRunHistory: " + Joined(savedTimes) + "\n");
  Firebase::Crashlytics().LogExceptionAsync(std::make_exception_ptr(Engine::Error(
      "Version and FirstRun history have discrepancies between their list data and the saved data")));
}

std::vector<AppVersion> InfoProvider::LoadVersionHistory() {
  return LoadHistory<AppVersion>("VersionHistory", VersionHistoryKey, [](const JsonValue& version) {
    return AppVersion::Parse(version.AsText());
  });
}

std::vector<DateTime> InfoProvider::LoadFirstRunHistory() {
  return LoadHistory<DateTime>("FirstRunHistory", FirstRunHistoryKey, [](const JsonValue& seconds) {
    return TimeHelper::ToDateTime(seconds.AsInteger());
  });
}

template <class Entry>
std::vector<Entry> InfoProvider::LoadHistory(const std::string& name, const std::string& key,
                                             Entry (*read)(const JsonValue&)) {
  const std::string text = _loadStringFunc(key).value_or("");
  Firebase::Crashlytics().LogAsync(Format("Loaded {0}: `{1}` | hasKey: {2}", name, text, _hasKeyFunc(key)));
  // An absent key and an empty text both mean no entries and are no error. Errors from the parsing
  // below go to the caller, and LoadHistories answers them with a reset.
  if (text.empty()) return {};
  std::vector<Entry> entries;
  const JsonValue saved = JsonValue::Parse(text);
  for (const JsonValue& entry : saved.AsList()) {
    entries.push_back(read(entry));
  }
  return entries;
}

void InfoProvider::SetAside(const std::string& key, const std::string& text) {
  // The key itself is left alone here; LoadHistories, InstalledVersion or UpdateVersionInfo writes
  // over it afterwards.
  _saveStringFunc(UnreadableRecords::SideKey(key), text);
  UnreadableRecords::Report(key, std::current_exception());
}

}  // namespace Quillon
