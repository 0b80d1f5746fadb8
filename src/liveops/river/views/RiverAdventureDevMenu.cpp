/*
 * Test buttons that push a running adventure ahead or end it. They go through the controller, so
 * the usual scoring and panels take part; only the snap speaks to the machine directly.
 */
#include "liveops/river/views/RiverAdventureDevMenu.h"

#include "liveops/river/RiverAdventureController.h"
#include "liveops/river/RiverAdventureMachine.h"

namespace LiveOps {

RiverAdventureController& RiverAdventureDevMenu::River() const {
  return *GetController<RiverAdventureController>();
}

void RiverAdventureDevMenu::OnInitialize() {
  AddButton("+1 with the move", [this] {
    Close();
    AddPoint();
    River().ShowMainPanel();
  });
  AddButton("+1 at once", [this] {
    AddPoint();
    River().machine->DebugSnapToSection(River().Data().currentScore);
  });
  AddButton("End the adventure", [this] {
    Close();
    River().CloseMainPanel(true);
    River().ShowEndedPanel();
  });
  AddResetButton();
}

void RiverAdventureDevMenu::AddPoint() {
  // Tested before GetPoint, hence the + 1: at score 3 it asks about stage 4. If that is a stop,
  // the menu gets out of the way first.
  if (IsRiverStop(River().Data().currentScore + 1)) Close();
  River().GetPoint();
}

}  // namespace LiveOps
