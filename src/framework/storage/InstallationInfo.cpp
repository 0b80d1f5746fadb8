/*
 * Holds the run's provider of version history and answers questions from it. Initialize builds the
 * provider, which settles the launch type while it is constructed, then reports the launch to
 * crash reporting and the first known version to analytics. The two report texts are built on
 * first request and kept until another provider is set.
 */
#include "framework/storage/InstallationInfo.h"

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/base/EnumName.h"
#include "engine/base/Run.h"
#include "engine/values/Format.h"
#include "framework/firebase/Firebase.h"
#include "framework/storage/DataCache.h"
#include "framework/storage/InfoProvider.h"
#include "framework/storage/JoinedTexts.h"

namespace Quillon {

using Engine::Text::Format;

namespace {

struct State {
  std::shared_ptr<IInfoProvider> provider;
  std::string infoString, historyString;  // empty until somebody asks
};

State& Current() {
  static Engine::RunLocal<State> state;
  return *state;
}

std::string MakeHistoryString() {
  const auto& versions = InstallationInfo::VersionHistory();
  const auto& times = InstallationInfo::FirstRunHistory();
  std::string text;
  if (versions.size() == times.size()) {
    for (std::size_t i = 0; i < versions.size(); ++i) {
      text += Format("#{0}. v{1} at {2}\n", i + 1, versions[i].ToString(), times[i].ToLocalTime());
    }
    return text;
  }
  text = Format("VersionHistory({0}) and FirstRunHistory({1}) lengths do not match.\n", versions.size(),
                times.size()) +
         "History: " + Joined(versions) + "\nFirstRun: " + Joined(times) + "\n";
  Firebase::Crashlytics().LogAsync(text);
  Firebase::Crashlytics().LogExceptionAsync(
      std::make_exception_ptr(Engine::Error("Version and FirstRun history lengths do not match")));
  return text;
}

// Crash reporting comes up after this step and hears nothing that was said before: it is told again.
Engine::Task<void> ReportLaunch() {
  const QuillonCore::CustomKey key{InstallationInfo::LaunchTypeKey,
                                   Engine::EnumName(InstallationInfo::LaunchType())};
  const Engine::Task<void> logged = Firebase::Crashlytics().LogAsync(InstallationInfo::InfoString());
  QuillonCore::MediatorLocator::CoreMediator()->Raise(key);
  // A log call that is complete at once means crash reporting was already up and heard the first
  // Raise. Otherwise the key goes out again after the wait.
  if (logged.Done()) co_return;
  co_await logged;
  QuillonCore::MediatorLocator::CoreMediator()->Raise(key);
}

}  // namespace

void InstallationInfo::Initialize() {
  const AppVersion emulatedFirstVersion(0, 0, 1);
  SetProvider(std::make_shared<InfoProvider>(
      emulatedFirstVersion, &DataCache::HasData, &DataCache::LoadString,
      [](const std::string& id, const std::string& value) { DataCache::SaveString(id, value, true); }));
  // Must follow SetProvider: the report reads the launch type through Provider(), which throws
  // while none is set. It is detached, so start-up doesn't wait for the log call.
  ReportLaunch().Detach();
  if (!VersionHistory().empty()) {
    Firebase::Analytics().SetUserPropertyAsync(FirstInstallVersionKey, VersionHistory().front().ToString());
  }
}

IInfoProvider& InstallationInfo::Provider() {
  if (!Current().provider) throw Engine::InvalidOperationError("The installation info is not initialized.");
  return *Current().provider;
}

void InstallationInfo::SetProvider(std::shared_ptr<IInfoProvider> provider) {
  // Empties both texts too, since they describe the former provider's history.
  Current() = {std::move(provider), {}, {}};
}

AppVersion InstallationInfo::PreviousVersion() {
  const auto& history = VersionHistory();
  // A history of 1.0, 1.1 and 1.2 has size 3, so index 1 gives 1.1. With a single entry there is
  // none before it, and 0.0 is returned.
  return history.size() > 1 ? history[history.size() - 2] : AppVersion(0, 0);
}

Engine::DateTime InstallationInfo::FirstInstallationDateTime() {
  const auto& history = FirstRunHistory();
  return history.empty() ? Engine::DateTime::UnixEpoch() : history.front().ToUniversalTime();
}

const std::string& InstallationInfo::InfoString() {
  std::string& text = Current().infoString;
  // The returned reference points into the run's state, so a later SetProvider changes the text
  // behind it.
  if (text.empty()) text = Format("Launch Type: {0}\n\n", Engine::EnumName(LaunchType())) + HistoryString();
  return text;
}

const std::string& InstallationInfo::HistoryString() {
  std::string& text = Current().historyString;
  if (text.empty()) text = MakeHistoryString();
  return text;
}

}  // namespace Quillon
