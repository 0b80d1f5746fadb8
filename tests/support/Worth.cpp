/*
 * Adds up what goods cost in coins, looking up a price for whatever isn't coins already.
 */
#include "support/Worth.h"

#include "engine/storage/Records.h"
#include "metagame/inventory/PowerUpPriceSettings.h"

double WorthOf(const Metagame::BaseReward& goods) {
  double worth = 0;
  for (const auto& [id, amount] : goods.RewardContents) {
    if (id->ItemId == "coins") {
      worth += amount;
      continue;
    }
    const auto price =
        Engine::Records::Get<Metagame::PowerUpPriceSettings>(id->IsUnlimited ? "lives" : id->ItemId);
    // Unlimited goods are counted in minutes, so 90 cost 1.5 times the lives' price. Others cost
    // their share of a pack, and the cast keeps the fraction.
    worth += price->coinsCost * (id->IsUnlimited ? amount / 60.0 : double(amount) / price->packAmount);
  }
  return worth;
}

double WorthOf(const Metagame::Rewards& goods) {
  double worth = 0;
  for (const Metagame::BaseReward& reward : goods)
    worth += WorthOf(reward);
  return worth;
}
