/*
 * Opens the store over the whole screen and closes it again, with banners banned in between.
 * Showing it fills in the coins and the list before the panel appears. The player's own way out is
 * Leave, by close button or back key; it asks for the coin offer and then closes. The coin label
 * follows the inventory all the while.
 */
#include "store/shop/FullScreenStorePanel.h"

#include "metagame/DataManager.h"
#include "metagame/events/Listen.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryManager.h"
#include "store/shop/StorePopup.h"

namespace Store {

using Metagame::ConstantsLWK;
using Metagame::DataManager;

void FullScreenStorePanel::OnCreate() {
  PanelWithBackground::OnCreate();
  closeButton->onClick.Add(this, &FullScreenStorePanel::Leave);
  // The coins of the no-ads pack arrive while the store stays open.
  Metagame::Listen(
      DataManager::Get()->GetInventoryManager().Item(ConstantsLWK::COINS_KEY).OnItemAmountChanged, this,
      &FullScreenStorePanel::ShowCoins);
  storePopup->Initialize(this);
}

void FullScreenStorePanel::ShowFullScreenStorePanel(StoreOpenOrigin origin) {
  _ban.Add();
  // Kept for Leave, which passes it on with the coin offer.
  _storeOpenOrigin = origin;
  ShowCoins();
  // Neither compact nor expanded: the full list is shown from the start.
  storePopup->SetupView(origin, false, false);
  ShowPanel();
}

// Makes no coin offer itself, so whoever closes the store through IStorePopupHandler skips it.
void FullScreenStorePanel::CloseStorePopup(Engine::Callback<> animateRewardsCallback) {
  _ban.Remove();
  HidePanel(std::move(animateRewardsCallback));
}

void FullScreenStorePanel::ShowCoins() {
  coinsTMP->SetText(std::to_string(DataManager::Get()->GetInventoryAmountOf(ConstantsLWK::COINS_KEY)));
}

void FullScreenStorePanel::Leave() {
  // First, so that no banner shows for a moment between the two.
  Metagame::LoomwickEventsManager::Get()->TryShowNeedMoreCoinsPopup(_storeOpenOrigin, this);
  CloseStorePopup({});
}

}  // namespace Store
