/*
 * Translates item amounts between single fields and maps by item key, and gives the other sections
 * their small lookups and updates. AmountsOfFields settles which items there are: UpdateFrom walks
 * its keys, and a new version 2 economy starts from them.
 */
#include "cloudsave/game/CloudSections.h"

#include <algorithm>

#include "metagame/challenges/ChestChallengeData.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryManager.h"

namespace Loomwick::CloudSave {

using Metagame::ConstantsLWK;

Amounts EconomyDtoV1::AmountsOfFields(bool hasCoins) const {
  Amounts amounts;
  if (hasCoins) amounts[ConstantsLWK::COINS_KEY] = coins;
  amounts[ConstantsLWK::POWERUP1_KEY] = powerUp1;
  amounts[ConstantsLWK::POWERUP2_KEY] = powerUp2;
  amounts[ConstantsLWK::POWERUP3_KEY] = powerUp3;
  // The fourth field belongs to the freeze key. UpdateItem has to keep the same pairs, or amounts
  // would change places.
  amounts[ConstantsLWK::FREEZE_KEY] = powerUp4;
  return amounts;
}

void EconomyDtoV1::UpdateItem(const std::string& key, int amount) {
  if (key == ConstantsLWK::COINS_KEY) coins = amount;
  if (key == ConstantsLWK::POWERUP1_KEY) powerUp1 = amount;
  if (key == ConstantsLWK::POWERUP2_KEY) powerUp2 = amount;
  if (key == ConstantsLWK::POWERUP3_KEY) powerUp3 = amount;
  if (key == ConstantsLWK::FREEZE_KEY) powerUp4 = amount;
}

void EconomyDtoV1::UpdateFrom(const Metagame::InventoryManager& inventory) {
  // The map is a copy that serves for its keys alone, so the loop can write the fields meanwhile.
  for (const auto& field : AmountsOfFields(true))
    UpdateItem(field.first, inventory.GetAmountOf(field.first));
}

void EconomyDtoV2::UpdateItem(const std::string& key, int amount) {
  // Adds no entry: if coins aren't listed, an update of the coins changes nothing.
  if (int* listed = Economy.Find(key)) *listed = amount;
}

int EconomyDtoV2::Coins() const {
  const int* coins = Economy.Find(ConstantsLWK::COINS_KEY);
  return coins ? *coins : 0;
}

bool TutorialDtoV1::Has(const std::string& name) const {
  // Compares by name only, which lets the controller avoid storing a step twice.
  return std::ranges::count(tutorialStepSaves, name, &TutorialStepSave::name) > 0;
}

LevelChestCloudDataV1::LevelChestCloudDataV1(const Metagame::ChestChallengeData& chest) {
  UpdateLevelChestData(chest.currentChestLevels, chest.lastLevelWhichOpenedLevelChest);
}

void LevelChestCloudDataV1::UpdateLevelChestData(int levels, int lastOpenedAt) {
  currentChestLevels = levels;
  lastLevelWhichOpenedLevelChest = lastOpenedAt;
}

}  // namespace Loomwick::CloudSave
