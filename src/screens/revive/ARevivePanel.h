#pragma once

#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"

namespace Play {
class LevelRuntimeData;
}

namespace Screens {

// After a loss: play on for coins, or give up.
// LATER(panels): becomes the abstract base of the two revive offers
class ARevivePanel : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  static constexpr int Price = 100;

  Engine::Ref<Engine::Button> reviveCoinsButton, closeButton;

  void OnCreate() override;
  void Show(const Play::LevelRuntimeData& levelData, Engine::Callback<bool, bool> onRevive,
            Engine::Callback<> onAbandon);

 protected:
  Engine::Callback<bool, bool> OnRevive;
  Engine::Callback<> OnAbandon;
};

}  // namespace Screens
