#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "store/shop/StoreItemInfo.h"

namespace Store {

// One pack on the store's shelf.
class StoreItem : public Engine::Component {
 public:
  using BuyAction = Engine::Callback<const StoreItemInfo&>;

  static constexpr const char* XChar = "x";

  bool isCoins = false;  // shows coins and price only
  bool includeXOnAmounts = true;
  StoreItemInfo itemInfo;
  Engine::Ref<Engine::Label> cointText;  // may be absent
  Engine::Ref<Engine::Label> price;
  // Each in an object of its own, which is hidden when the pack has none of it.
  Engine::Ref<Engine::Label> powerup1Text, powerup2Text, powerup3Text, powerup4Text, booster1Text,
      booster2Text;
  Engine::Ref<Engine::Label> unlimitedBooster1Text, unlimitedBooster2Text, livesText;
  Engine::Ref<Engine::Button> button;  // absent: the one on the same object

  static std::string FormatMinutesToHoursAndMinutes(int minutes);

  virtual void SetupView(BuyAction onTryToPurchaseProduct);

 private:
  void ShowAmounts();
  void BuyItem();

  BuyAction _onTryToPurchaseProduct;
};

}  // namespace Store
