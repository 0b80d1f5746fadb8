#include "cloudsave/game/CloudSections.h"

#include <algorithm>

#include "metagame/inventory/ConstantsLWK.h"

namespace Loomwick::CloudSave {

using Metagame::ConstantsLWK;

Amounts EconomyDtoV1::AmountsOfFields(bool hasCoins) const {
  Amounts amounts;
  if (hasCoins) amounts[ConstantsLWK::COINS_KEY] = coins;
  amounts[ConstantsLWK::POWERUP1_KEY] = powerUp1;
  amounts[ConstantsLWK::POWERUP2_KEY] = powerUp2;
  amounts[ConstantsLWK::POWERUP3_KEY] = powerUp3;
  amounts[ConstantsLWK::FREEZE_KEY] = powerUp4;
  return amounts;
}

int EconomyDtoV2::Coins() const {
  const int* coins = Economy.Find(ConstantsLWK::COINS_KEY);
  return coins ? *coins : 0;
}

bool TutorialDtoV1::Has(const std::string& name) const {
  return std::ranges::count(tutorialStepSaves, name, &TutorialStepSave::name) > 0;
}

}  // namespace Loomwick::CloudSave
