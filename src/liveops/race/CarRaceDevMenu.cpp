/*
 * Puts a race into a chosen state by hand, through the same record and machine that play uses. The
 * score buttons set a score within the tier's range, and the tier buttons build a new set of bots.
 * Neither path reports an attempt or its end.
 */
#include "liveops/race/CarRaceDevMenu.h"

#include <algorithm>

#include "liveops/race/CarRaceController.h"
#include "liveops/race/CarRaceMachine.h"

namespace LiveOps {

CarRaceController& CarRaceDevMenu::Race() const {
  return *GetController<CarRaceController>();
}

void CarRaceDevMenu::OnInitialize() {
  AddButton("Make cars move", [this] {
    Race().OnShowButtonClick();
    Close();
  });
  AddButton("Score +1", [this] { SetScore(Race().Data().currentScore + 1); });
  AddButton("Score -1", [this] { SetScore(Race().Data().currentScore - 1); });
  AddButton("Score max", [this] { SetScore(Race().GetCurrentTierSettings().requiredWins); });
  AddButton("Score 0", [this] { SetScore(0); });
  AddButton("Tier +1", [this] { ChangeTier(1); });
  AddButton("Tier -1", [this] { ChangeTier(-1); });
  AddResetButton();
}

// No panel opens by itself for a winner that was made here.
void CarRaceDevMenu::SetScore(int score) const {
  // With five wins required, +1 at 5 stays 5 and -1 at 0 stays 0.
  Race().Data().SetCurrentScore(std::clamp(score, 0, Race().GetCurrentTierSettings().requiredWins));
  Race().machine->LoadData(true);
  // Has to follow LoadData, which would otherwise leave its own outcome in the record.
  Race().Data().SetOutcome(false, false);
}

void CarRaceDevMenu::ChangeTier(int by) const {
  const int tier = Race().Tier() + by;
  if (tier < 1 || tier > Race().GetCastProperties().TierCount()) return;
  // Set first, because CreateNewEntries reads the required wins and the bots' settings of the
  // current tier.
  Race().Data().SetCurrentLevel(tier);
  Race().machine->CreateNewEntries();
  Race().ShowMainPanel();
}

}  // namespace LiveOps
