/*
 * Writes the tier and the goal of the race on localized labels, each with a key, an English text
 * and the number for its {0}.
 */
#include "liveops/race/RaceText.h"

#include "liveops/race/CarRaceController.h"

namespace LiveOps {

void ShowRaceTier(RaceText& label, const CarRaceController& race) {
  label.SetLocalizationKey("lwk_race_level", "Level {0}", {std::to_string(race.Tier())});
}

// With a requiredWins of 7 the label asks for 7 consecutive levels.
void ShowRaceGoal(RaceText& label, const CarRaceController& race) {
  label.SetLocalizationKey("lwk_race_activator_beat",
                           "Beat {0} consecutive levels on your first\ntry before others to win the race",
                           {std::to_string(race.GetCurrentTierSettings().requiredWins)});
}

}  // namespace LiveOps
