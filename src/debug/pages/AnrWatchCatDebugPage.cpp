/*
 * Offers two buttons that call the watchdog's TestAnr, with 0 and with 5, and leaves them
 * pressable only if the watchdog was running when the page was last shown.
 */
#include "debug/diagnostics/AnrWatchCatController.h"
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"

namespace DebugMenu {

namespace {

// Makes the game hang, to see that the watchdog reports it.
class AnrWatchCatDebugPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "ANR WatchCat"; }

  void OnStart() override {
    AddText("Is the WatchCat currently running?",
            [running = WatchCat().IsRunning()] { return Engine::Text::Of(running); });
    _buttons = {AddButton("Crash instantly", [] { WatchCat().TestAnr(0); }).Button,
                AddButton("Crash after 5 seconds", [] { WatchCat().TestAnr(5); }).Button};
    // The buttons exist only from here on, so their first state is set by hand; later showings
    // reach it through OnEnable.
    OnEnable();
  }

  void OnEnable() override {
    for (Engine::Button* button : _buttons) {
      button->interactable = WatchCat().IsRunning();
    }
  }

 private:
  static Quillon::AnrWatchCatController& WatchCat() { return Quillon::AnrWatchCatController::Instance(); }

  std::vector<Engine::Ref<Engine::Button>> _buttons;
};

}  // namespace

void AddAnrWatchCatDebugPage() {
  DebugPages::Add<AnrWatchCatDebugPage>();
}

}  // namespace DebugMenu
