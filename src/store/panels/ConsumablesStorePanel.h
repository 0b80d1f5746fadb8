#pragma once

#include <string>
#include <vector>

#include "engine/storage/Record.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "metagame/inventory/PowerUpPriceSettings.h"
#include "presentation/common/PanelWithBackground.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "store/panels/BannerBan.h"

namespace Store {

// Sells a pack of the power-up or booster that has run out, for coins.
class ConsumablesStorePanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  static constexpr float AnimationDuration = 0.15f;
  static constexpr const char* PriceTextFormat = "<sprite=0> {0}";

  std::vector<Engine::Record<Metagame::PowerUpPriceSettings>> itemsPrices;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> storeTitle, storeDescription;
  Engine::Ref<Engine::Picture> itemImage;
  Engine::Ref<Engine::Label> itemAmount, itemPrice;
  Engine::Ref<Engine::Button> closeButton, noThanksButton, buyButton;

  void OnCreate() override;
  void OnBackButtonPressed() override { Hide(); }

  // `onClose` runs at once when nothing is sold under the key.
  void Show(const std::string& consumableKey, Engine::Callback<> onClose);

 private:
  void ShowOffer();
  void Buy();
  void Hide();

  BannerBan _ban{"Consumables Store"};
  Engine::Record<Metagame::PowerUpPriceSettings> _offer;
  Engine::Callback<> _onClose;
};

}  // namespace Store
