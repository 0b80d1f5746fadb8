/*
 * Pays the player's share of the prize and then celebrates it. ShowAndReward settles the payment
 * first, fills in the texts and tokens, and lets Appear open the panel after a short wait. The
 * close button starts Collect, which plays the reward's visual, closes the other panels and clears
 * up.
 */
#include "liveops/river/views/RiverAdventureViewWinner.h"

#include "engine/flow/Waits.h"
#include "engine/values/Rounding.h"
#include "liveops/river/RiverAdventureController.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/common/PoolManager.h"

namespace LiveOps {

// Needs at least one finalist, the player included. Three get 333 each and six get 167, so the
// shares need not add up to exactly 1000.
int RiverAdventureViewWinner::ShareOf(int finalists) {
  return Engine::RoundToWhole(static_cast<float>(PrizeCoins) / static_cast<float>(finalists));
}

void RiverAdventureViewWinner::OnCreate() {
  PanelWithBackground::OnCreate();
  closeButton->onClick.Add(this, [this] { StartRoutine(Collect()); });
}

void RiverAdventureViewWinner::ShowAndReward(const RiverTokens& bots) {
  const int finalists = static_cast<int>(bots.size()), coins = ShareOf(finalists);
  _prize = {coinsReward};
  // The kind of reward comes from coinsReward, which needs at least one content; only the amount
  // is set here.
  _prize.front().RewardContents.at(0).RewardAmount = coins;
  // Paid before anything is shown, so the player has the coins even if the panel is never closed.
  controller->Finish(_prize);

  // Locked until the panel has fully appeared; Appear unlocks it.
  closeButton->interactable = false;
  Presentation::LwkAudioManager::Get()->RiverAdventureWon();
  coinsText->text = std::to_string(coins);
  // The player is not among the others: four finalists get 250 each, and the text says 3.
  shareAmountText->SetLocalizationKey("lwk_river_you_share_wit",
                                      "You are sharing this reward with {0} other\nwinners!",
                                      {std::to_string(finalists - 1)});
  ShowFinalists(bots);
  StartRoutine(Appear());
}

void RiverAdventureViewWinner::ShowFinalists(const RiverTokens& bots) {
  // Returns the tokens of an earlier finish before new ones are taken from the pool.
  ClearBots();
  playerToken->SetData(bots.at(0)->GetData());
  for (const auto& finalist : bots) {
    // The player already has the fixed playerToken, filled from the first entry above.
    if (finalist->GetData().isPlayer) continue;
    auto& token = Loomwick::LWKPoolManager::Scripts::PoolManager::InstantiatePooledObject<RiverAdventureBot>(
        playerTokenPrefab, tokenHolder.Get());
    token.SetData(finalist->GetData());
    _spawnedBots.emplace_back(token);
  }
}

void RiverAdventureViewWinner::ClearBots() {
  // The list is emptied before the tokens go back, so a second call finds nothing and no token is
  // returned twice.
  for (const auto& token : std::exchange(_spawnedBots, {}))
    token->PoolThis();
}

Engine::Routine RiverAdventureViewWinner::Appear() {
  co_await Engine::RealSeconds(0.3);
  ShowPanel(-1, true, {this, [this] { closeButton->interactable = true; }});
}

Engine::Routine RiverAdventureViewWinner::Collect() {
  // Locked at once, so a second tap can't start another Collect while the visual plays.
  closeButton->interactable = false;
  co_await controller->ShowVisualReward(_prize);
  controller->CloseAllPanels(false);
  // The tokens go back only after the panel is hidden, so they don't vanish before the player's
  // eyes.
  HidePanel({this, [this] {
               ClearBots();
               controller->UpdateDateData();
             }});
}

}  // namespace LiveOps
