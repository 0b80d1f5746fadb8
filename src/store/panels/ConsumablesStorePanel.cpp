/*
 * Runs a panel that sells one pack for coins. Show finds the offer by its key, fills in the texts
 * and keeps the closing callback; Buy then works on that same offer. A purchase, both closing
 * buttons and the back button end in Hide, which lifts the ad ban and runs the callback once the
 * panel is hidden.
 */
#include "store/panels/ConsumablesStorePanel.h"

#include <algorithm>
#include <utility>

#include "analytics/Analytics.h"
#include "engine/values/Format.h"
#include "metagame/DataManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "store/StoreOpenOrigin.h"

namespace Store {

using Metagame::ConstantsLWK;

namespace {

// Maps the item that is short to the origin given to the compact store; a key without a match
// gives None.
StoreOpenOrigin OriginOfItem(const std::string& key) {
  if (key == ConstantsLWK::POWERUP1_KEY) return StoreOpenOrigin::PowerUp1;
  if (key == ConstantsLWK::POWERUP2_KEY) return StoreOpenOrigin::PowerUp2;
  if (key == ConstantsLWK::POWERUP3_KEY) return StoreOpenOrigin::PowerUp3;
  if (key == ConstantsLWK::FREEZE_KEY) return StoreOpenOrigin::Freeze;
  if (key == ConstantsLWK::BOOSTER1_KEY) return StoreOpenOrigin::Booster1;
  if (key == ConstantsLWK::BOOSTER2_KEY) return StoreOpenOrigin::Booster2;
  if (key == ConstantsLWK::LIVES_KEY) return StoreOpenOrigin::Lives;
  return StoreOpenOrigin::None;
}

}  // namespace

void ConsumablesStorePanel::OnCreate() {
  PanelWithBackground::OnCreate();
  closeButton->onClick.Add(this, &ConsumablesStorePanel::Hide);
  noThanksButton->onClick.Add(this, &ConsumablesStorePanel::Hide);
  buyButton->onClick.Add(this, &ConsumablesStorePanel::Buy);
}

void ConsumablesStorePanel::Show(const std::string& consumableKey, Engine::Callback<> onClose) {
  Analytics::Analytics::ShowScreen(Analytics::AppScreen::NeedAnotherPowerUp);
  const auto entry =
      std::ranges::find_if(itemsPrices, [&](const auto& one) { return one->key == consumableKey; });
  if (entry == itemsPrices.end()) return onClose();  // a level may be waiting for it

  _offer = *entry;
  ShowOffer();
  ShowPanel(AnimationDuration);  // ends a closing that is still under way, with its callback
  // Stored only now, because ShowPanel may finish an earlier closing, and that takes and runs
  // whatever `_onClose` holds. Set sooner, the new callback would run at once and be lost. The ban
  // below also has to follow, or the same closing would lift it.
  _onClose = std::move(onClose);
  _ban.AddForMediumRectangleOnly();
}

void ConsumablesStorePanel::ShowOffer() {
  storeTitle->SetLocalizationKey(_offer->titleKey);
  storeDescription->SetLocalizationKey(_offer->descriptionKey);
  itemImage->image = _offer->sprite;
  itemAmount->SetText("x" + std::to_string(_offer->packAmount));
  itemPrice->SetText(Engine::Text::Format(PriceTextFormat, int(_offer->coinsCost)));
}

void ConsumablesStorePanel::Buy() {
  const auto data = Metagame::DataManager::Get();
  // A balance equal to the cost is enough: at a cost of 100, 100 coins buy the pack and 99 open
  // the compact store. In that case Hide isn't called and the closing callback keeps waiting.
  if (data->GetInventoryAmountOf(ConstantsLWK::COINS_KEY) < _offer->coinsCost)
    return data->OpenCompactStore(OriginOfItem(_offer->key), false, false);
  data->BuyItem(*_offer);
  Hide();
}

void ConsumablesStorePanel::Hide() {
  const Engine::Callback<> whenHidden(this, [this] {
    _ban.Remove();
    // The member is emptied before the callback runs, so it runs once per Show, and a callback
    // that shows the panel again can store a new one. With the ban already lifted above, the ban
    // of that new Show stays on too.
    std::exchange(_onClose, {})();
  });
  HidePanel(whenHidden, AnimationDuration);
}

}  // namespace Store
