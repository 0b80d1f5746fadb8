/*
 * Builds a debug menu page whose buttons set the Android status bar's visibility and text colour,
 * each through a fresh Applier that changes one property and applies it. The two lines at the end
 * read back the last values set, so a tester can compare them with what is on screen.
 */
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"
#include "framework/screen/StatusBarAndroid.h"

namespace DebugMenu {

namespace {

class StatusBarDebugPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "StatusBar"; }

  void OnStart() override {
    using Bar = Quillon::StatusBarAndroid;
    // The empty text makes this line a heading for the buttons below it.
    AddLongText("Status bar visibility", "");
    AddButton("Visible", [] { Bar::Applier().SetStatusBarVisibility(true).Apply(); });
    AddButton("Invisible", [] { Bar::Applier().SetStatusBarVisibility(false).Apply(); });
    AddLongText("Status bar color", "");
    AddButton("Black", [] { Bar::Applier().SetStatusBarTextColorBlack(true).Apply(); });
    AddButton("White", [] { Bar::Applier().SetStatusBarTextColorBlack(false).Apply(); });
    AddText("Last visibility set:", [] { return std::to_string(Bar::LastSetUiVisibilityValue()); });
    AddText("Last window Flags set:", [] { return std::to_string(Bar::LastWindowSetFlags()); });
  }
};

}  // namespace

void AddStatusBarDebugPage() {
  DebugPages::Add<StatusBarDebugPage>();
}

}  // namespace DebugMenu
