/*
 * Fills the coin counter from the inventory and opens the store on a click. Initialize has to come
 * first, as it connects the button; later amounts come in through UpdateAmount.
 */
#include "screens/home/TopHudCoins.h"

#include "metagame/DataManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "screens/LoomwickView.h"

namespace Screens {

void TopHudCoins::Initialize(Store::StoreOpenOrigin storeOpenOrigin) {
  // Kept for OpenStore, which tells the store where the player came from.
  _storeOpenOrigin = storeOpenOrigin;
  button->onClick.AddOnce(this, &TopHudCoins::OpenStore);
  UpdateAmount(Metagame::DataManager::Get()->GetInventoryAmountOf(Metagame::ConstantsLWK::COINS_KEY));
}

void TopHudCoins::OpenStore() {
  LoomwickView::Get()->OpenStore(_storeOpenOrigin);
}

}  // namespace Screens
