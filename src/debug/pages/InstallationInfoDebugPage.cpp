/*
 * Puts the launch type, the previous version and the installation history on a debug page. All
 * three are read once, when the page starts, and handed over as finished strings, so later changes
 * don't reach the rows.
 */
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"
#include "framework/storage/InstallationInfo.h"

namespace DebugMenu {

namespace {

class InstallationInfoDebugPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Installation Info"; }

  void OnStart() override {
    using Quillon::InstallationInfo;
    AddText("Launch Type", Engine::EnumName(InstallationInfo::LaunchType()));
    AddText("Previous Version", InstallationInfo::PreviousVersion().ToString());
    AddLongText("Installation History", InstallationInfo::HistoryString());
  }
};

}  // namespace

void AddInstallationInfoDebugPage() {
  DebugPages::Add<InstallationInfoDebugPage>();
}

}  // namespace DebugMenu
