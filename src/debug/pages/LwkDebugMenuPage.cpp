/*
 * Shows the stored welcome back bonus as the raw text of its preference. It is read at each tap of
 * the button, not when the page opens, so until then the row says "none yet".
 */
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"
#include "engine/storage/Preferences.h"

namespace DebugMenu {

namespace {

// The meta-game's page.
class LwkDebugMenuPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "LWK"; }

  void OnStart() override {
    AddButton<&LwkDebugMenuPage::ShowWelcomeBackData>("Show Welcome Back Bonus Data");
    _dataTextControl = AddLongText("Data requested:", "none yet");
  }

 private:
  void ShowWelcomeBackData() {
    _dataTextControl->ValueText->text = Engine::Preferences::GetString("welcome_back_bonus");
  }

  Engine::Ref<TextControl> _dataTextControl;
};

}  // namespace

void AddLwkDebugMenuPage() {
  DebugPages::Add<LwkDebugMenuPage>();
}

}  // namespace DebugMenu
