#pragma once

#include <string>

#include "engine/ui/Button.h"
#include "metagame/config/SaleItems.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

// The button of an offer. Once the market is ready it shows the price, or that the offer is free: it is when
// the market doesn't know its product.
class OfferButton final : public Engine::Component {
 public:
  // The market must be ready. By the time of `onTaken` the player has the offer's items; it records that the
  // offer is taken, and shows them. A failure is shown to the player.
  static void Take(const Metagame::SaleItem& offer, const std::string& storeType, Engine::Component& sender,
                   Engine::Callback<> onTaken);

  Engine::Ref<Engine::Button> button;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> priceText;
  Engine::Ref<Engine::SceneObject> waitingIcon;
  std::string freeKey = "lwk_sale_puzzle_free";

  // A tap takes the offer; without a market it does nothing.
  void Sell(const Metagame::SaleItem& offer, const std::string& storeType, Engine::Callback<> onTaken);
  // For an owner that listens to the button itself.
  void ShowPriceOf(const Metagame::SaleItem& offer);

  void OnCreate() override { button->onClick.Add(this, &OfferButton::OnTap); }
  void Update() override;

 private:
  void OnTap();

  Metagame::SaleItem _offer;
  std::string _storeType;
  Engine::Callback<> _onTaken;
  bool _waitsForPrice = false;
};

}  // namespace LiveOps
