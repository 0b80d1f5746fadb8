/*
 * Gives testers buttons that act on the live wheel and on the event's data. A spin from here
 * passes by the button's checks and the video, but it pays and counts like any other.
 */
#include "liveops/wheel/FortuneWheelDevMenu.h"

#include "liveops/wheel/FortuneWheelController.h"
#include "liveops/wheel/FortuneWheelViewMain.h"

namespace LiveOps {

void FortuneWheelDevMenu::OnInitialize() {
  AddText([this] { return _fast ? "Fast spins are on" : "Fast spins are off"; });
  AddButton("Fast spin", [this] { ToggleFastSpin(); });
  AddButton("Spin without video", [this] { Spin(FortuneWheel::DrawnSlot); });
  // The chest's index is looked up once, as the menu is built, so a configuration without exactly
  // one chest throws here.
  AddButton("Spin to chest",
            [this, chest = GetProperties<FortuneWheelProperties>()->GetChestIndex()] { Spin(chest); });
  AddButton("Reset", [this] {
    Controller->DevelopmentReset();
    Close();
  });
}

void FortuneWheelDevMenu::ToggleFastSpin() {
  _fast = !_fast;
  GetController<FortuneWheelController>()->View().generator->DebugSetSpinSpeed(_fast ? FastSpeed
                                                                                     : DefaultSpeed);
}

void FortuneWheelDevMenu::Spin(int slot) {
  GetController<FortuneWheelController>()->View().generator->DebugSpin(slot);
  Close();
}

}  // namespace LiveOps
