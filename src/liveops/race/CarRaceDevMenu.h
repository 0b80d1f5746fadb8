/*
 * Adds buttons to the challenge test menu that change the score and the tier of the race.
 */
#pragma once

#include "liveops/views/ChallengeDevMenu.h"

namespace LiveOps {

class CarRaceController;

class CarRaceDevMenu final : public ChallengeDevMenu {
 protected:
  void OnInitialize() override;

 private:
  CarRaceController& Race() const;
  void SetScore(int score) const;
  void ChangeTier(int by) const;
};

}  // namespace LiveOps
