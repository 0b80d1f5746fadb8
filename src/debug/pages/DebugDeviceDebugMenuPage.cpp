/*
 * Shows the device's id, logs or copies it, and stores the choice to switch the debug menu off.
 * The stored key is the one that OpenMenuWithProductionSecurity sets back to 0.
 */
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"
#include "engine/base/Device.h"
#include "engine/draw/Clipboard.h"
#include "engine/storage/Preferences.h"
#include "framework/Debug.h"
#include "framework/TestDevice.h"

namespace DebugMenu {

namespace {

// Where a tester finds the device's id, and makes it a player's device from the next start on.
class DebugDeviceDebugMenuPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "QA Device"; }

  void OnStart() override {
    AddLongText("Unique Device Id", DeviceId());
    AddButton<&DebugDeviceDebugMenuPage::PrintId>("Print Id in logs");
    AddButton<&DebugDeviceDebugMenuPage::CopyClipboard>("Copy Id to Clipboard");
    // Starts off whatever is stored, since adding the row does not read the preference; the key is
    // written when the toggle changes.
    AddToggle("Disable Debug", false, DisableDebug);
    AddText(Colors::ToRed("To re-enable the debug menu, tap on the version text 20 times."), "");
  }

 private:
  static const std::string& DeviceId() { return Engine::Device::Current().uniqueIdentifier; }
  static void PrintId() { Quillon::Debug::Log("Device Unique Id: " + DeviceId()); }
  static void CopyClipboard() { Engine::Clipboard::SetText(DeviceId()); }

  static void DisableDebug(bool value) {
    // The bool is stored as a number: 1 for disabled, 0 for enabled.
    Engine::Preferences::SetInt(Quillon::TestDevice::DebugDisabledKey, value);
    Engine::Preferences::Flush();
  }
};

}  // namespace

void AddDebugDeviceDebugMenuPage() {
  DebugPages::Add<DebugDeviceDebugMenuPage>();
}

}  // namespace DebugMenu
