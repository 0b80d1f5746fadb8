/*
 * Adds a page with one button that brings up the console's log popup if it is hidden.
 */
#include "debug/console/DebugConsoleManager.h"
#include "debug/console/InGameDebugPopupCustom.h"
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"

namespace DebugMenu {

namespace {

class DebugConsoleDebugMenuPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "In Game Console"; }

  void OnStart() override { AddButton<&DebugConsoleDebugMenuPage::ShowPopup>("Show Console Popup"); }

 private:
  static void ShowPopup() {
    // There may be no popup to show, in which case a press does nothing.
    if (const auto popup = Quillon::DebugConsoleManager::LogPopup()) popup->ShowIfHidden();
  }
};

}  // namespace

void AddDebugConsoleDebugMenuPage() {
  DebugPages::Add<DebugConsoleDebugMenuPage>();
}

}  // namespace DebugMenu
