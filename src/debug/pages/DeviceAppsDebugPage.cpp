/*
 * Asks for an app id in a native popup and then launches that app, opens its store page or checks
 * whether it is installed. Launching and the store page leave nothing behind on the page. Install
 * checks go into _pollMap, from which the live row at the bottom builds its text.
 */
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"
#include "engine/base/Application.h"
#include "engine/base/OrderedMap.h"
#include "framework/apps/DeviceApps.h"
#include "framework/native/Native.h"

namespace DebugMenu {

namespace {

using Quillon::DeviceApps;

// Launches other apps, opens their store pages, and asks whether they are installed.
class DeviceAppsDebugPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Device Apps"; }

  void OnStart() override {
    AddButton<&DeviceAppsDebugPage::LaunchApplication>("Launch Application");
    AddButton<&DeviceAppsDebugPage::OpenStorePage>("Open Store Page");
    AddButton<&DeviceAppsDebugPage::PollApplication>("Poll Application");
    // Passed as a function, so the row is refreshed about once a second while seen; polling an app
    // just has to fill the map.
    AddLongText("Polled Applications", [this] { return PolledApplications(); });
  }

 private:
  static constexpr const char* ExampleId = "com.example.app";

  static void LaunchApplication() {
    const auto launch = [](const std::string& id) {
      // An empty id is ignored without a message; only a launch that was tried and failed is
      // reported.
      if (!id.empty() && !DeviceApps::Run(id)) NativePopups::Notify("Application could not be launched.");
    };
    NativePopups::Input("Launch Application", "Enter the application's bundle id/package to try to launch.",
                        ExampleId, "Launch", launch, "Cancel", nullptr);
  }

  static void OpenStorePage() {
    const bool android = Quillon::Native::IsAndroid();
    // On Android the suggestion is this game's own identifier, elsewhere a sample number.
    const std::string hint = android ? Engine::Application::Current().identifier : "1234567";
    const auto open = [hint](const std::string& id) {
      // Unlike the other two popups, an empty answer counts here: it opens the suggested id, which
      // on Android is this game's own page.
      DeviceApps::OpenInNativeStore(id.empty() ? hint : id);
    };
    NativePopups::Input(
        "Open Store Page",
        Format("Enter the application's {0} id to open its store page.", android ? "bundle" : "Apple"), hint,
        "Open Store", open, "Cancel", nullptr);
  }

  void PollApplication() {
    const auto poll = [page = Engine::Ref(this)](const std::string& id) {
      // Keyed by id, so polling an app again replaces its earlier answer instead of adding a line.
      if (!id.empty()) page->_pollMap[id] = DeviceApps::IsInstalled(id);
    };
    NativePopups::Input("Poll Application",
                        "Enter the application's bundle id/package to check if it's installed or not.",
                        ExampleId, "Poll", poll, "Cancel", nullptr);
  }

  std::string PolledApplications() const {
    std::string text;
    for (const auto& [id, installed] : _pollMap) {
      // One line per app, such as "com.example.app installed", with the state in green or red.
      text += id + " " + (installed ? Colors::ToGreen("installed") : Colors::ToRed("not installed")) + "\n";
    }
    return text;
  }

  Engine::OrderedMap<std::string, bool> _pollMap;
};

}  // namespace

void AddDeviceAppsDebugPage() {
  DebugPages::Add<DeviceAppsDebugPage>();
}

}  // namespace DebugMenu
