/*
 * Fills a debug menu with buttons for the edges of the lives bank: adding within and beyond the
 * limit, an entry worth nothing, emptying it, and taking lives away. They call the same methods as
 * the game does.
 */
#include "screens/lives/LivesBankDevMenu.h"

#include "metagame/DataManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryManager.h"
#include "screens/lives/LivesBankLifePrefab.h"

namespace Screens {

void LivesBankDevMenu::OnInitialize() {
  using Metagame::DataManager;
  const ReceivedLifeInfo life{"FREE DEBUG LIFE", 1};
  // The lambdas copy the life, because they run long after this method has returned.
  AddButton("Add 1 life", [this, life] { controller->GiveOneLifeToBank(life, false); });
  AddButton("Add 1 life, ignoring the limit", [this, life] { controller->GiveOneLifeToBank(life, true); });
  AddButton("Add an entry of 0 lives", [this] { controller->GiveOneLifeToBank({"DEBUG 0 LIFE", 0}, true); });
  AddButton("Delete all held lives", [this] { DeleteAllLives(); });
  // A negative amount turns the claim into a loss.
  AddButton("Lose 1 life", [] { DataManager::Get()->GetLifeFromLivesBank(-1); });
  AddButton("Lose 5 lives", [] { DataManager::Get()->GetLifeFromLivesBank(-5); });
  AddButton("Lose an hour of unlimited lives", [] {
    DataManager::Get()->GetInventoryManager().AddTimeSpanForUnlimited(
        Metagame::ConstantsLWK::LIVES_KEY, Engine::TimeSpan::FromMinutes(-60), true);
  });
}

void LivesBankDevMenu::DeleteAllLives() {
  // The loop needs a copy: each call removes its entry from the controller's list at once, which
  // would invalidate the iteration over the original.
  for (const auto& entry : std::vector(controller->GetActivePrefabs()))
    entry->DestroyMeWithAnimation();
}

}  // namespace Screens
