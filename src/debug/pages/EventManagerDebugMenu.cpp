/*
 * Sends game events by hand through the framework's event hub and shows the hub's log of upcoming
 * distractions. The first three buttons just emit an event, while the distraction button also
 * closes the menu. The list is a snapshot, taken when the rows are built and again at each press
 * of the refresh button.
 */
#include "debug/menu/DebugMenuSystem.h"
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"
#include "framework/EventManager.h"

namespace DebugMenu {

namespace {

// Plays the game's part on the framework's event hub, and lists the pop-ups that wait there.
class EventManagerDebugMenu final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Event Manager"; }

  void OnStart() override {
    AddButton("Game Round Started", [] { Hub().EmitGameRoundStarted("debug page"); });
    AddButton("Game Round Finished", [] { Hub().EmitGameRoundFinished("debug page", 0); });
    AddButton("End Game", [] { Hub().EmitGameEnded(); });
    AddButton<&EventManagerDebugMenu::DistractUser>("Can Distract User");
    AddText("---------------", "---------------");
    // Added with a fixed text, so it is not polled; RefreshList writes into it through the kept
    // reference.
    _distractionsText = AddLongText("Upcoming Distractions", "");
    AddButton<&EventManagerDebugMenu::RefreshList>("Refresh list");
    RefreshList();
  }

 private:
  static Quillon::EventManager& Hub() { return Quillon::EventManager::Instance(); }

  void DistractUser() {
    // Closed before the event goes out, so that whatever answers it does not have to compete with
    // the open menu.
    MenuSystem->CloseMenu();
    Hub().EmitOnCanDistractUser();
  }

  void RefreshList() { _distractionsText->ValueText->text = Hub().Distractions().LogOfDistractions(); }

  Engine::Ref<TextControl> _distractionsText;
};

}  // namespace

void AddEventManagerDebugMenu() {
  DebugPages::Add<EventManagerDebugMenu>();
}

}  // namespace DebugMenu
