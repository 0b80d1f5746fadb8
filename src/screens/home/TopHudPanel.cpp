/*
 * Builds the top bar's counters for the features that the game has and keeps them up to date.
 * Initialize creates each counter, fills it and then listens to its inventory item; the handlers
 * pass changes on. A counter whose feature is off stays unset, which is why the handlers check for
 * it.
 */
#include "screens/home/TopHudPanel.h"

#include "analytics/Analytics.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/events/Listen.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryManager.h"
#include "screens/flights/CoinsAnimationController.h"

namespace Screens {

using namespace Metagame;

void TopHudPanel::OnCreate() {
  settingsButton->onClick.Add(this, &TopHudPanel::OpenSettings);
}

// Meant for one call per panel, since another would instantiate further counters.
void TopHudPanel::Initialize(Presentation::RewardsScreenOrigin rewardsScreenOrigin) {
  const InventoryManager& inventory = DataManager::Get()->GetInventoryManager();
  if (GameFeatures::LivesEnabled()) {
    _topHudLives = Engine::Instantiate<TopHudLives>(topHudLivesPrefab, &horizontalLayoutGroup->Object());
    _topHudLives->Initialize();
    GameInventoryItem& lives = inventory.Item(ConstantsLWK::LIVES_KEY);
    Listen(lives.OnItemAmountChanged, this, &TopHudPanel::OnLivesChanged);
    // Listened to apart from the amount, as unlimited lives can begin or end while the number
    // stays the same.
    Listen(lives.OnItemUnlimitedStateChanged, this, &TopHudPanel::OnChangeUnlimitedLivesState);
  }
  if (GameFeatures::HasCoins()) {
    _topHudCoins = Engine::Instantiate<TopHudCoins>(topHudCoinsPrefab, &horizontalLayoutGroup->Object());
    _topHudCoins->Initialize(Store::StoreOpenOrigin::Menu);
    // Makes this counter the target of coin flights for the given origin. That origin is separate
    // from the store's, which is Menu here.
    CoinsAnimationController::Instance()->AddAnimationOrigin(rewardsScreenOrigin,
                                                             _topHudCoins->CoinsTargetAnimation());
    Listen(inventory.Item(ConstantsLWK::COINS_KEY).OnItemAmountChanged, this, &TopHudPanel::OnCoinsChanged);
  }
}

void TopHudPanel::UpdateView() {
  // Needs no check here, unlike the coins, whose amount would otherwise be fetched for nothing.
  OnLivesChanged();
  if (_topHudCoins) OnCoinsChanged(DataManager::Get()->GetInventoryAmountOf(ConstantsLWK::COINS_KEY));
}

void TopHudPanel::OnLivesChanged() {
  if (_topHudLives) _topHudLives->UpdateAmount();
}

void TopHudPanel::OnChangeUnlimitedLivesState() {
  if (_topHudLives) _topHudLives->SwitchBetweenUnlimitedAndLives();
}

void TopHudPanel::OnCoinsChanged(int value) {
  if (_topHudCoins) _topHudCoins->UpdateAmount(value);
}

void TopHudPanel::OnClickMoreLivesPopup() {
  if (_topHudLives) _topHudLives->OnClickMoreLivesPopup();
}

void TopHudPanel::OpenSettings() {
  Analytics::Analytics::ShowScreen(Analytics::AppScreen::Settings);
  LoomwickEventsManager::Get()->OnShowSettings(this);
}

}  // namespace Screens
