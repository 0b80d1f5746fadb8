#pragma once

#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

class CarRaceController;

using RaceText = Brisoka::Localization::Components::LocalizedTextMeshPro;

// What the activator and the track both say.
void ShowRaceTier(RaceText& label, const CarRaceController& race);
void ShowRaceGoal(RaceText& label, const CarRaceController& race);

}  // namespace LiveOps
