#pragma once

#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"

namespace Screens {

// Offers more lives.
class LivesPanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  Engine::Ref<Engine::Button> refillLivesButton, closeButton;

  void OnCreate() override;
  void Show(Engine::Callback<> onLivesRefilled, Engine::Callback<> onPopupClosed);
  void EnablePanel(bool popupModeLevelFailed);

 private:
  Engine::Callback<> _onLivesRefilled, _onPopupClosed;
};

}  // namespace Screens
