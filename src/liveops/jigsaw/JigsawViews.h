/*
 * Supplies the texts of the puzzle's offer on top of the shared cycle panels, and uses the shared
 * ended panel unchanged.
 */
#pragma once

#include "liveops/cycle/CyclePanels.h"

namespace LiveOps {

class JigsawViewActivator final : public CycleActivatorPanel {
 protected:
  // The empty list says that the description has no values to fill in.
  void ShowOffer() override {
    startLabel->SetLocalizationKey("lwk_race_start", "START");
    levelLabelUnder->SetLocalizationKey(
        "lwk_jigsaw_description", "Complete the puzzle to reveal\na mythical place and\nwin amazing prizes!",
        {});
  }
};

using JigsawViewEnded = CycleEndedPanel;

}  // namespace LiveOps
