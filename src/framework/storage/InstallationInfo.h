#pragma once

#include <memory>
#include <string>

#include "framework/storage/IInfoProvider.h"

namespace Quillon {

// Which versions of the app ran here, since when, and whether this launch is the first of its version.
class InstallationInfo {
 public:
  static constexpr const char* LaunchTypeKey = "qn-launch";
  static constexpr const char* FirstInstallVersionKey = "first_install_version";

  // Start-up step: before the first scene. Decides the launch type and reports it.
  static void Initialize();

  static IInfoProvider& Provider();  // throws InvalidOperationError before Initialize
  static void SetProvider(std::shared_ptr<IInfoProvider> provider);

  static LaunchTypes LaunchType() { return Provider().LaunchType(); }
  static const std::vector<AppVersion>& VersionHistory() { return Provider().VersionHistory(); }
  static const std::vector<Engine::DateTime>& FirstRunHistory() { return Provider().FirstRunHistory(); }
  static AppVersion PreviousVersion();                  // 0.0 when this is the first
  static Engine::DateTime FirstInstallationDateTime();  // UTC; 1970 without a history

  // For reports and the debug page.
  static const std::string& InfoString();
  static const std::string& HistoryString();
};

}  // namespace Quillon
