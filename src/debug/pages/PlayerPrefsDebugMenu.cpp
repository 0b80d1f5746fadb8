/*
 * Fills the preferences with many keys or one huge value, and shows the key count and file size
 * found by the framework's checker. Outside a device there is only a note. The page is built on
 * the first enabling and again only through its own button, and both ways go through Build.
 */
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"
#include "engine/storage/Preferences.h"
#include "framework/Debug.h"
#include "framework/native/Native.h"
#include "framework/storage/PlayerPrefUtilities.h"

namespace DebugMenu {

namespace {

// Makes the preferences too large, to see that their size is reported.
class PlayerPrefsDebugMenu final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "PlayerPrefs"; }

  void OnEnable() override {
    // The exchange returns the old value: false on the first enabling, which builds the page, and
    // true on later ones, which leave it as it is.
    if (!std::exchange(created, true)) Build();
  }

 private:
  static constexpr int NUMBER_TO_ADD = 1005;

  void Build() {
    if (Quillon::Native::IsEditor()) {
      AddText(R"(Nothing to see here, device only stuff ¯\\_(ツ)_/¯)", "");
      return;
    }
    AddButton<&PlayerPrefsDebugMenu::AddKeys>(Format("Add {0} keys PlayerPrefs", NUMBER_TO_ADD));
    AddButton<&PlayerPrefsDebugMenu::AddHugeValue>("Add huge playerpref");
    AddButton<&PlayerPrefsDebugMenu::Rebuild>("Rebuild page");
    const auto& results = Quillon::PlayerPrefUtilities::Instance().PrefsCheckerResults();
    AddText("Number Of Keys", [&results] { return results.KeyNumberString; });
    AddText("Size of player prefs (bytes)", [&results] { return results.FileSizeInBytesString; });
  }

  void Rebuild() {
    // Build only adds controls, so the old ones must go first or each would stand there twice.
    ClearPage();
    Build();
  }

  static void AddKeys() {
    for (int number = 0; number < NUMBER_TO_ADD; ++number) {
      // The numbers are padded to four digits, from Key_0000 to Key_1004. A second tap writes the
      // same keys again and adds none.
      Engine::Preferences::SetInt(Format("Key_{0:D4}", number), number);
    }
    Engine::Preferences::Flush();
    Quillon::Debug::Log(Format("[PlayerPrefs] Added {0} PlayerPref keys (Key_0000 … Key_{1:D4})",
                               NUMBER_TO_ADD, NUMBER_TO_ADD - 1));
  }

  static void AddHugeValue() {
    constexpr int Length = 60'000;
    Engine::Preferences::SetString("HugeValueKey", std::string(Length, 'X'));
    // Flushed at once, so that the value doesn't wait for a later save.
    Engine::Preferences::Flush();
    Quillon::Debug::Log(
        Format("[PlayerPrefs] Added huge PlayerPref (“HugeValueKey”) with ~{0} chars", Length));
  }

  bool created = false;
};

}  // namespace

void AddPlayerPrefsDebugMenu() {
  DebugPages::Add<PlayerPrefsDebugMenu>();
}

}  // namespace DebugMenu
