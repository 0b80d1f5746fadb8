/*
 * Runs the pick-one sale from filling its offer views to recording the purchase. A tap on a view
 * reaches OnPurchase, which starts PurchaseWhenReady; that waits for the market, hands the item to
 * OfferButton::Take and leaves the rest to OnSaleItemSuccessfullyPurchased. Two flags guard the
 * path: _loaded against filling the views again, _awaitsMarket against a second wait while one is
 * running.
 */
#include "liveops/pickone/PickOneSaleController.h"

#include <algorithm>

#include "engine/flow/Waits.h"
#include "liveops/pickone/PickOneOfferView.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "store/market/MarketManager.h"

namespace LiveOps {

Presentation::IPopup* PickOneSaleController::FirstPopup() const {
  return GetMainPanel();
}

bool PickOneSaleController::Sells(const std::string& productId) const {
  return std::ranges::count(PickOneSaleProperties::offers().SaleItems, productId,
                            &Metagame::SaleItem::productId) > 0;
}

void PickOneSaleController::DevelopmentReset() {
  // Lets the next LoadPickOneSaleData fill the views again.
  _loaded = false;
  SaleController::DevelopmentReset();
}

void PickOneSaleController::OnComplete() {
  // Marked before the panels close, so OnPurchase turns away a tap that still arrives.
  Data().SetIsCompleted(true);
  DisableButtonsOnScreen();
  CloseAllPanels(false);
}

void PickOneSaleController::LoadPickOneSaleData() {
  if (_loaded) return;
  const auto& items = PickOneSaleProperties::offers().SaleItems;
  Offer(*buyAllView, items.at(items.size() - 1));
  // With four items and three views, items 0 to 2 fill the row and item 3 has gone to buyAllView;
  // a view past the end of the list is hidden.
  for (std::size_t index = 0; index < offerViews.size(); ++index) {
    offerViews[index]->Object().SetActive(index < items.size());
    if (index < items.size()) Offer(*offerViews[index], items[index]);
  }
  _loaded = true;
}

void PickOneSaleController::Offer(PickOneOfferView& view, const Metagame::PickOneSaleSaleItem& item) {
  // The lambda holds a copy of the item, so a later tap does not depend on the reference passed in
  // here.
  view.Setup(item, {this, [this, item] { OnPurchase(item); }});
}

void PickOneSaleController::OnPurchase(const Metagame::SaleItem& item) {
  if (_awaitsMarket || Data().isCompleted) return;
  _awaitsMarket = true;
  StartRoutine(PurchaseWhenReady(item));
}

// Who has left the sale meanwhile must not be asked to pay in the middle of a level.
Engine::Routine PickOneSaleController::PurchaseWhenReady(Metagame::SaleItem item) {
  co_await Engine::Until([this] { return !IsVisible() || Store::MarketManager::ReadyMarket(); });
  // Cleared before the visibility check, or leaving during the wait would block all later
  // purchases.
  _awaitsMarket = false;
  if (!IsVisible()) co_return;
  OfferButton::Take(item, StoreType, *this, {this, [this, item] { OnSaleItemSuccessfullyPurchased(item); }});
}

void PickOneSaleController::OnSaleItemSuccessfullyPurchased(const Metagame::SaleItem& item) {
  ShowPurchase(item.items);
  Count(item.productId);
  // Read after Count, so a completion recorded there closes the panels at once.
  if (Data().isCompleted) CloseAllPanels(false);
}

}  // namespace LiveOps
