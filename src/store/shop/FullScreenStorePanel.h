#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "presentation/common/PanelWithBackground.h"
#include "store/StoreOpenOrigin.h"
#include "store/panels/BannerBan.h"
#include "store/shop/IStorePopupHandler.h"

namespace Store {

class StorePopup;

// The store of a game without the footer. Who leaves it without buying is offered coins for a video.
class FullScreenStorePanel final : public LoomwickCommon::Panels::PanelWithBackground,
                                   public IStorePopupHandler {
 public:
  Engine::Ref<StorePopup> storePopup;
  Engine::Ref<Engine::Button> closeButton;
  Engine::Ref<Engine::Label> coinsTMP;

  void OnCreate() override;
  void OnBackButtonPressed() override { Leave(); }

  void ShowFullScreenStorePanel(StoreOpenOrigin origin);
  void CloseStorePopup(Engine::Callback<> animateRewardsCallback) override;

 private:
  void ShowCoins();
  void Leave();

  BannerBan _ban{"FullScreenStorePanel"};
  StoreOpenOrigin _storeOpenOrigin = StoreOpenOrigin::Menu;
};

}  // namespace Store
