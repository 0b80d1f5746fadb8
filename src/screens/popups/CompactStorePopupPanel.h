#pragma once

#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"
#include "store/StoreOpenOrigin.h"
#include "store/panels/BannerBan.h"
#include "store/shop/IStorePopupHandler.h"

namespace Store {
class StorePopup;
}

namespace Screens {

// The small store that opens over whatever the player lacks coins for.
class CompactStorePopupPanel final : public LoomwickCommon::Panels::PanelWithBackground,
                                     public Store::IStorePopupHandler {
 public:
  Engine::Ref<Store::StorePopup> storePopup;
  Engine::Ref<Engine::Button> closeButton;
  Engine::Ref<Engine::Rectangle> storeRect;  // narrower on tablets
  float tabletViewLeftRightOffset = 175;

  static Engine::Ref<CompactStorePopupPanel> Instance();  // the one made last

  void OnCreate() override;
  void OnBackButtonPressed() override { CloseStorePopup(); }

  void Show(Store::StoreOpenOrigin origin, bool isExpand, Engine::Callback<> onCloseCallback);
  void CloseStorePopup(Engine::Callback<> onHidden = {}) override;

 private:
  const Store::BannerBan _onScreenBan{"Compact Store View On Screen"};
  Engine::Callback<> _onClose;
};

}  // namespace Screens
