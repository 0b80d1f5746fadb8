/*
 * Puts one sale offer on a button and carries out its taking. Sell or ShowPriceOf stores the offer
 * and starts a wait that Update ends in the first frame with a ready market. A tap then goes
 * through Take, which other code can also call directly. Gift and purchase both end in the same
 * onTaken callback.
 */
#include "liveops/sales/OfferButton.h"

#include "engine/base/EnumName.h"
#include "liveops/sales/SaleController.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "presentation/audio/LwkAudioManager.h"
#include "store/StoreOpenOrigin.h"
#include "store/market/MarketManager.h"

namespace LiveOps {

using Engine::Callback;
using Store::MarketManager;

void OfferButton::Take(const Metagame::SaleItem& offer, const std::string& storeType, Component& sender,
                       Callback<> onTaken) {
  const auto player = Metagame::DataManager::Get();
  // Noted before any payment begins, so that a delivery arriving late can be traced to its window
  // by SaleController::WindowOfOrder.
  SaleController::NoteOrder(offer.productId);  // also for a gift, which may have been sold in another week
  if (!MarketManager::ReadyMarket()->FindQnProductInfo(offer.productId)) {
    player->UpdateUserInventoryFromRewards(offer.items);
    return onTaken();
  }
  const auto fail = [&sender](const std::string&) {
    Metagame::LoomwickEventsManager::Get()->OnProductPurchaseSucceedOrFailedPopup(false, &sender);
  };
  // Both callbacks carry the sender beside their lambda, and fail also holds it by reference,
  // while onTaken is copied into the success lambda.
  player->PurchaseProduct(offer.productId, Engine::EnumName(Store::StoreOpenOrigin::Menu), storeType,
                          {&sender, [onTaken](const std::string&) { onTaken(); }}, {&sender, fail},
                          offer.items);
}

void OfferButton::Sell(const Metagame::SaleItem& offer, const std::string& storeType, Callback<> onTaken) {
  _storeType = storeType;
  _onTaken = std::move(onTaken);
  ShowPriceOf(offer);
}

void OfferButton::ShowPriceOf(const Metagame::SaleItem& offer) {
  _offer = offer;
  _waitsForPrice = true;
  priceText->Object().SetActive(false);
  waitingIcon->SetActive(true);
  // Run at once, so a market that is already ready shows its price without a frame of spinner.
  Update();
}

void OfferButton::Update() {
  const Store::IMarket* market = _waitsForPrice ? MarketManager::ReadyMarket() : nullptr;
  if (!market) return;
  _waitsForPrice = false;
  waitingIcon->SetActive(false);
  priceText->Object().SetActive(true);
  if (!market->FindQnProductInfo(_offer.productId)) return priceText->SetLocalizationKey(freeKey, "");
  // What the store doesn't offer has no price, and a 0 would promise a gift.
  const auto* product = market->FindAvailableProduct(_offer.productId);
  priceText->SetLocalizationKey("", product ? product->Formatter.FormatPriceAsLocalizedString() : "–");
}

void OfferButton::OnTap() {
  // _storeType is set by Sell alone, so after a mere ShowPriceOf the tap is left to the owner's
  // own listener.
  if (_storeType.empty() || !MarketManager::ReadyMarket()) return;
  Presentation::LwkAudioManager::Get()->ActionButtonPressed();
  Take(_offer, _storeType, *this, _onTaken);
}

}  // namespace LiveOps
