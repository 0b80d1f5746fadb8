/*
 * Declares the pick-one sale's controller, which gives the shared sale base its properties and
 * data types and overrides what is particular to this sale. The views are filled by
 * LoadPickOneSaleData, and their taps come back through OnPurchase.
 */
#pragma once

#include <vector>

#include "liveops/pickone/PickOneDataManager.h"
#include "liveops/pickone/PickOneSaleProperties.h"
#include "liveops/sales/SaleController.h"

namespace LiveOps {

class PickOneOfferView;

// A row of offers and one of all together; the first purchase completes the sale.
class PickOneSaleController final
    : public SaleControllerOf<PickOneSaleController, PickOneSaleProperties, PickOneDataManager> {
 public:
  static constexpr const char* PropertiesMissing = "Pick One Sale Properties is null";
  static constexpr const char* AdBanReason = "Pick One Sale";
  static constexpr const char* StoreType = "pick_one";

  // Matched by index to the front of the item list.
  std::vector<Engine::Ref<PickOneOfferView>> offerViews;
  // Gets the last item of the list.
  Engine::Ref<PickOneOfferView> buyAllView;

  std::string AdBansName() const override { return AdBanReason; }
  void OnComplete() override;
  void DevelopmentReset() override;

  void LoadPickOneSaleData();  // once a window
  void OnPurchase(const Metagame::SaleItem& item);

 protected:
  Presentation::IPopup* FirstPopup() const override;
  bool Sells(const std::string& productId) const override;
  // The product id is ignored, because a purchase of any offer completes the sale.
  void CountAsTaken(const std::string&) override { Data().SetIsCompleted(true); }

 private:
  void Offer(PickOneOfferView& view, const Metagame::PickOneSaleSaleItem& item);
  // Takes the item by value: the coroutine is suspended while it waits, and a reference could
  // outlive its object.
  Engine::Routine PurchaseWhenReady(Metagame::SaleItem item);
  void OnSaleItemSuccessfullyPurchased(const Metagame::SaleItem& item);

  bool _loaded = false, _awaitsMarket = false;
};

}  // namespace LiveOps
