#pragma once

#include <string>

#include "engine/ui/Button.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

// The button of an offer. Once the market is ready it shows the price, or that the offer is free: it is when
// the market doesn't know its product.
class OfferButton final : public Engine::Component {
 public:
  // The market must be ready. `onTaken` grants before it returns; when the sender is gone by then, the player
  // is paid by the store instead. A failure is shown to the player.
  static void Take(const std::string& productId, const std::string& storeType, Engine::Component& sender,
                   Engine::Callback<> onTaken);

  Engine::Ref<Engine::Button> button;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> priceText;
  Engine::Ref<Engine::SceneObject> waitingIcon;
  std::string freeKey = "lwk_sale_puzzle_free";

  // A tap takes the offer; without a market it does nothing.
  void Sell(const std::string& productId, const std::string& storeType, Engine::Callback<> onTaken);
  // For an owner that listens to the button itself.
  void ShowPriceOf(const std::string& productId);

  void OnCreate() override { button->onClick.Add(this, &OfferButton::OnTap); }
  void Update() override;

 private:
  void OnTap();

  std::string _productId, _storeType;
  Engine::Callback<> _onTaken;
  bool _waitsForPrice = false;
};

}  // namespace LiveOps
