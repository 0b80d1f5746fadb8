/*
 * Keeps the label in step with the inventory and asks DataManager to use the power-up on a click.
 * PowerUpTag must be set before Setup, which looks up the item by it.
 */
#include "play/sample/FooPowerUpButton.h"

#include "engine/values/Format.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/events/Listen.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/inventory/UnlockProperties.h"

namespace Foo::Core {

using Metagame::DataManager;

void FooPowerUpButton::Setup() {
  Metagame::GameInventoryItem& item = DataManager::Get()->GetInventoryManager().Item(PowerUpTag);
  SetRemainingAmount(item.Amount());
  Metagame::Listen(item.OnItemAmountChanged, this, &FooPowerUpButton::SetRemainingAmount);
  onClick.Add(this, [this] { DataManager::Get()->UsePowerUp(PowerUpTag); });
}

void FooPowerUpButton::OnLevelOpened(int levelIndex) {
  // Reaching the unlock level is enough: if it is 5, level 5 shows the amount and level 4 the
  // lock.
  const bool unlocked =
      levelIndex >= Metagame::GameConfiguration::Get().unlockProperties->GetUnlockLevel(PowerUpTag);
  txt->Object().SetActive(unlocked);
  imgLocked->SetActive(!unlocked);
  SetRemainingAmount(DataManager::Get()->GetInventoryAmountOf(PowerUpTag));
}

void FooPowerUpButton::SetRemainingAmount(int amount) {
  txt->SetText(Engine::Text::Format("{0}\n{1}", PowerUpTag, amount));
}

}  // namespace Foo::Core
