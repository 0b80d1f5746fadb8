/*
 * Turns a version 1 record into version 2: the economy is converted, everything else is copied.
 */
#include "cloudsave/game/CloudDataAds.h"

#include "metagame/config/GameFeatures.h"

namespace Loomwick::CloudSave {

SharedRecord CloudDataAdsV1::ConvertToNextVersion() const {
  auto next = std::make_shared<CloudDataAdsV2>();
  next->wisdomPoints = wisdomPoints;
  next->levelDto = levelDto;
  // An empty map means that the amounts are still in the single fields, so they become entries by
  // item key.
  next->economyDtoV2.Economy = economyDtoV1.Economy.empty()
                                   ? economyDtoV1.AmountsOfFields(Metagame::GameFeatures::HasCoins())
                                   : economyDtoV1.Economy;
  next->tutorialDtoV1 = tutorialDtoV1;
  next->playerProfileDtoV1 = playerProfileDtoV1;
  next->skillCategorizationDtoV1 = skillCategorizationDtoV1;
  next->settingsDtoV1 = settingsDtoV1;
  return next;
}

}  // namespace Loomwick::CloudSave
