/*
 * Plays the rewards in two stages, coins first and then the chosen items, each awaited before the
 * next. It changes no inventory; it picks the amounts out of the list and hands them to the two
 * animation controllers.
 */
#include "screens/flights/RewardFlight.h"

#include "metagame/DataManager.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/inventory/InventoryManager.h"
#include "screens/flights/CoinsAnimationController.h"
#include "screens/flights/RewardsAnimationController.h"

namespace Screens {

using namespace Engine;
using namespace Metagame;

Task<void> FlyRewards(Rewards rewards, RewardFlight flight) {
  const auto coinsId = InventoryItemId::Named(flight.coinItemId);
  const int coins = GameFeatures::HasCoins()
                        ? InventoryManager::GetTotalAmountOfItemsInABaseRewardsList(coinsId, rewards)
                        : 0;
  if (coins != 0) {
    // Runs when the first coin arrives, so the counter changes at that moment and not at the
    // start.
    const Callback<> showCoins([coinsId] { DataManager::Get()->InvokeItemChangedEvent(coinsId->ItemId); });
    co_await CoinsAnimationController::Instance()->AnimateCoinsEarned(
        flight.origin, flight.coinsSpawn->Position(), coins, showCoins);
  }

  std::vector<InventoryManager::ItemId> flying;
  for (const std::string& name : flight.flyingItemIds)
    flying.push_back(InventoryItemId::Named(name));
  const Rewards items = InventoryManager::GroupItemsInABaseRewardsList(flying, rewards);
  // Without items to fly, the play button isn't touched.
  if (items.empty()) co_return;
  // One flag sets both options: items that leave the button also fade out.
  co_await RewardsAnimationController::Instance()->TravelRewardsToDestination(
      *flight.playButton, items, flight.risesAndFades, flight.risesAndFades);
}

}  // namespace Screens
